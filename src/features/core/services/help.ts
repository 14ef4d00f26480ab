import { Injectable, inject } from '@angular/core';
import { Navigation } from '@navigation/navigation';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { NuvTransition } from './nuvTransition';

const TOPIC_KEY = 'featurePage';

/** The help topic of a state: "app.alerts_add_contact" gives "Alerts". */
export function helpTopic(stateName: string): string {
  const topic = stateName.split(/[._\s]/)[1] ?? '';
  return topic.charAt(0).toUpperCase() + topic.slice(1);
}

/** Opens help on the topic of the screen on view. */
@Injectable({ providedIn: 'root' })
export class Help {
  private readonly navigation = inject(Navigation);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);

  launchHelp(): void {
    localStorage.removeItem(TOPIC_KEY);
    this.nuvTransition.transitionStart();
    localStorage.setItem(TOPIC_KEY, helpTopic(this.navigation.currentState()));
    NUV.fireLoadHelpPageEvent();
    this.$state.go('app.help').catch(() => this.nuvTransition.transitionEnd());
  }
}
