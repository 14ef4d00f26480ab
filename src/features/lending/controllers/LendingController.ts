import { Component, inject, signal } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { ScreenLifecycle } from '@navigation/state';
import { lendingProperties } from '../services/lendingProperties';
import { words } from '../services/words';

/** One visit to the loan application, around all of its screens. */
@Component({ selector: 'nuv-lending', templateUrl: '../html/lending.html', imports: [NuvBar, NuvOutlet] })
export class LendingController implements ScreenLifecycle {
  private readonly nuvTransition = inject(NuvTransition);

  readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  readonly texts = lendingProperties();
  readonly signedOutMessage = words('Please log in to apply for a loan.');

  /** What the steps remember of each other. Once on, a flag stays on for the visit. */
  readonly config = {
    enableAddressEdit: signal(false),
    turnOffPreviousAddress: signal(false),
    enableEmploymentEdit: signal(false),
  };

  onEnterWithin(state: string): void {
    // The menu begins a new visit without leaving this screen, and the application is then loaded afresh.
    if (state === 'app.lending.router') Object.values(this.config).forEach((flag) => flag.set(false));
    this.nuvTransition.transitionEnd();
  }
}
