/*
 * Shows the result of adding an address, with the e-mail that the route carries. One move, back to
 * the list of addresses, serves both the back action and the check for a missing e-mail.
 */
import { Component, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { NuvTransition } from '@core/services/nuvTransition';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { backToSettings } from '../services/backToSettings';

@Component({
  selector: 'nuv-autodeposit-receipt',
  templateUrl: '../html/add-email-receipt.html',
  imports: [NuvBar, NuvOutcome],
})
export class AutodepositReceipt implements ScreenLifecycle {
  private readonly nuvTransition = inject(NuvTransition);

  readonly texts = resolved<Properties>('TextProperties');
  readonly email = resolved<string | null>('email');
  /**
   * backToSettings calls inject, so it has to run while the component is being constructed.
   */
  readonly done = backToSettings();

  constructor() {
    // The email parameter of the route defaults to null, so the screen can be entered without one.
    needs(() => this.email, this.done);
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
  }
}
