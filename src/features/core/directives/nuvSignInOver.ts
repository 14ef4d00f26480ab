import { Component, computed, effect, inject, output, untracked } from '@angular/core';
import { withFrench } from '@common/spoken';
import { Navigation } from '@navigation/navigation';
import { NuvTransition } from '../services/nuvTransition';
import { SdkLoginStatusService } from '../services/sdkLoginStatusService';
import { NuvBar } from './nuvBar';
import { NuvSpinner } from './nuvSpinner';

const words = withFrench({
  'Your session has ended. Please log in to go on.':
    'Votre session a pris fin. Veuillez vous connecter pour continuer.',
  'Log In': 'Connexion',
});

/** Stands in place of a screen whose member's sign-in has ended. A sign-in from here leads back to that screen. */
@Component({
  selector: 'nuv-sign-in-over',
  template: `<nuv-bar [title]="words('Log In')" />
    <div class="content">
      @if (isSigningIn()) {
        <nuv-spinner />
      } @else {
        <p class="empty">{{ words('Your session has ended. Please log in to go on.') }}</p>
        <button type="button" class="main" (click)="logIn.emit()">{{ words('Log In') }}</button>
      }
    </div>`,
  imports: [NuvBar, NuvSpinner],
})
export class NuvSignInOver {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);

  readonly logIn = output();

  readonly words = words;
  /** The screen comes once the member's profile is known. */
  readonly isSigningIn = computed(
    () => this.$sdkLoginStatusService.isSigningIn() || this.$sdkLoginStatusService.isLoggedIn(),
  );

  constructor() {
    const navigation = inject(Navigation);
    const nuvTransition = inject(NuvTransition);
    // No screen is built that would take the shell's overlay away.
    effect(() => {
      navigation.shown();
      untracked(() => nuvTransition.transitionEnd());
    });
  }
}
