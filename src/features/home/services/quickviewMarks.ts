import { Injectable, inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { LocalStorage } from '@core/services/localStorage';
import { NUV } from '@nuv';

const TOKEN_REFRESHED = 'TokenRefreshFinished';
const HAS_SIGNED_IN = 'LastLoginSuccess';

/** What the device remembers of its sign-ins for the balance preview. Every sign-in counts, whatever is on view. */
@Injectable({ providedIn: 'root' })
export class QuickviewMarks {
  private readonly $localStorage = inject(LocalStorage);

  constructor() {
    whileAlive('NUV:login', () => {
      NUV.AppConfig.quickViewTokenRefreshRequired = 'false';
      this.setTokenRefreshed('true');
      this.setLastLoginSuccess();
    });
  }

  /** "false" from the time when the shell asks for a new token until the next sign-in. */
  getTokenRefreshed(): string | undefined {
    return this.$localStorage.get(TOKEN_REFRESHED);
  }

  setTokenRefreshed(refreshed: 'true' | 'false'): void {
    this.$localStorage.set(TOKEN_REFRESHED, refreshed);
  }

  /** "true" once a member has signed in on this device. */
  getLastLoginSuccess(): string | undefined {
    return this.$localStorage.get(HAS_SIGNED_IN);
  }

  private setLastLoginSuccess(): void {
    this.$localStorage.set(HAS_SIGNED_IN, 'true');
  }
}
