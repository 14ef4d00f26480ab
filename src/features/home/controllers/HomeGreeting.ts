import { inject, signal } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { signInTest } from '@common/signInPeriod';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { NUV } from '@nuv';
import { LastLoginNickname } from '../services/lastLoginNickname';

/** The title of one home screen: the name of the member who signed in last, where there is one. */
export class HomeGreeting {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly lastLoginNickname = inject(LastLoginNickname);
  /** Nobody has signed in or out since the greeting came. */
  private isCurrent = signInTest();

  readonly homePageTitle = signal('');

  constructor(private readonly withoutName: () => string) {
    whileAlive('NUV:loginBegun', () => this.forgetName());
    whileAlive('NUV:login', () => void this.loadNickName());
    whileAlive('NUV:logout', () => this.forgetName());
    // Only now does the host tell whom the device remembers.
    whileAlive('NUV:logoutConfirmed', () => void this.loadNickName());
  }

  async loadNickName(): Promise<void> {
    const stillSameSignIn = signInTest();
    const nickname = this.nameFromShell() ?? (await this.lastLoginNickname.getNickname(this.withoutName()));
    // A late answer must not bring back the name of the member before.
    if (!stillSameSignIn()) return;
    this.isCurrent = stillSameSignIn;
    // The member may have signed in while the host was asked.
    this.homePageTitle.set(this.nameFromShell() ?? nickname);
  }

  private forgetName(): void {
    // At start the host reports that nobody is signed in: then the greeting holds.
    if (this.isCurrent()) return;
    this.homePageTitle.set(this.withoutName());
    void this.loadNickName();
  }

  /** With a sign-in through OAuth the shell knows what the member is called; nothing when it is the host's to say. */
  private nameFromShell(): string | undefined {
    const shell = window.AppConfig;
    if (shell?.getIsOktaOAuthEnabled?.() === 'true') return this.withoutName();
    const isByOAuth = NUV.AppConfig.isOAuthEnabled === 'true' && this.$sdkLoginStatusService.isLoggedIn();
    return shell && isByOAuth ? shell.getOAuthNickName?.() || this.withoutName() : undefined;
  }
}
