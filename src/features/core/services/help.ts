import { Injectable, inject } from '@angular/core';
import { Navigation } from '@navigation/navigation';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { LocalStorage } from './localStorage';
import { NuvTransition } from './nuvTransition';

/** Names the page whose help is shown. The shell writes it too. */
export const HELP_TOPIC_KEY = 'featurePage';

/** The help topic of a state: "app.alerts_add_contact" gives "Alerts". */
export function helpTopic(stateName: string): string {
  const topic = stateName.split(/[._\s]/)[1] ?? '';
  return topic.charAt(0).toUpperCase() + topic.slice(1);
}

@Injectable({ providedIn: 'root' })
export class Help {
  private readonly navigation = inject(Navigation);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $localStorage = inject(LocalStorage);
  private readonly $state = inject(StateService);

  /** Opens help, on the topic of the screen on view unless another one is given. */
  launchHelp(topic = helpTopic(this.navigation.currentState())): void {
    this.nuvTransition.transitionStart();
    this.$localStorage.set(HELP_TOPIC_KEY, topic);
    NUV.fireLoadHelpPageEvent();
    this.$state.go('app.help').catch(() => this.nuvTransition.transitionEnd());
  }
}
