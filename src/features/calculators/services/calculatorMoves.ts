import { Injectable, inject } from '@angular/core';
import { NuvTransition } from '@core/services/nuvTransition';
import { Navigation } from '@navigation/navigation';
import { optionsOf } from '@navigation/preparation';
import { RawParams, StateOrName, StateRule } from '@uirouter/core';

const OWN_MOVE = 'isOfCalculators';

/** The ways between the calculators' screens. The shell knows nothing of them, and covers none with its overlay. */
@Injectable({ providedIn: 'root' })
export class CalculatorMoves {
  private readonly navigation = inject(Navigation);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly router = this.navigation.router;

  go(state: StateOrName, params?: RawParams): void {
    this.router.stateService.go(state, params, { custom: { [OWN_MOVE]: true } });
  }

  goBackTo(state: string): void {
    void this.navigation.goBackTo(state);
  }

  /** Opens an address such as "#/app/calculators/loan". One that names no screen of the app opens nothing. */
  follow(link: string): void {
    const found = this.router.urlService.match({ path: link.replace(/^#\/?/, '/') });
    if (found?.rule.type === 'STATE') this.go((found.rule as StateRule).state, found.match as RawParams);
  }

  /** A launch item of the host may lead straight to a calculator, and its overlay then waits for that screen. */
  endLaunch(): void {
    const arrival = this.router.globals.successfulTransitions.peekTail();
    const options = optionsOf(arrival);
    const isFromWithin = OWN_MOVE in options || options.stepsBack || options.backwards;
    if (!isFromWithin) this.nuvTransition.transitionEnd();
  }
}
