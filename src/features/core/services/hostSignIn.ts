import { Injectable, inject } from '@angular/core';
import { Navigation } from '@navigation/navigation';
import { LaunchItem } from '../launchItem';
import { Webvjump } from './webvjump';

/** The shell reloads home after a sign-in there; any other screen is shown again as it was. */
const HOME: LaunchItem = {
  feature: 'home',
  icon: 'icon-sm-home',
  path: '/home',
  serverPath: '/',
  featurePathType: 0,
  authenticate: false,
};
const CURRENT_VIEW: LaunchItem = { feature: 'currentView' };

/** Signing in on the host's own page, which the shell shows. */
@Injectable({ providedIn: 'root' })
export class HostSignIn {
  private readonly navigation = inject(Navigation);
  private readonly $webvjump = inject(Webvjump);

  show(item?: LaunchItem): void {
    try {
      const signIn: LaunchItem = {
        ...(this.navigation.currentState() === 'app.home' ? HOME : CURRENT_VIEW),
        devicePrint: window.add_deviceprint?.(),
      };
      if (item) signIn.loginKey = item.loginKey ?? '';
      this.$webvjump.executeLogin(signIn);
    } catch {
      // Without a device print there is no sign-in here; the member can try again.
    }
  }
}
