import { inject, signal } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { NUV } from '@nuv';
import { LastLoginNickname } from '../services/lastLoginNickname';

/** The title of one home screen: the name of the member who signed in last, where there is one. */
export class HomeGreeting {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly lastLoginNickname = inject(LastLoginNickname);

  readonly homePageTitle = signal('');

  constructor(private readonly withoutName: () => string) {
    // Only now does the host tell whom the device remembers.
    whileAlive('NUV:logoutConfirmed', () => void this.loadNickName());
  }

  async loadNickName(): Promise<void> {
    // Whose name it is is known in a moment, and then a new screen asks.
    if (this.$sdkLoginStatusService.isSigningIn()) return;
    const nickname = this.nameFromShell() ?? (await this.lastLoginNickname.getNickname(this.withoutName()));
    // The member may have signed in while the host was asked.
    this.homePageTitle.set(this.nameFromShell() ?? nickname);
  }

  /** With a sign-in through OAuth the shell knows what the member is called; nothing when it is the host's to say. */
  private nameFromShell(): string | undefined {
    const shell = window.AppConfig;
    if (shell?.getIsOktaOAuthEnabled?.() === 'true') return this.withoutName();
    const isByOAuth = NUV.AppConfig.isOAuthEnabled === 'true' && this.$sdkLoginStatusService.isLoggedIn();
    return shell && isByOAuth ? shell.getOAuthNickName?.() || this.withoutName() : undefined;
  }
}
