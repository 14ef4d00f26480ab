/*
 * Supplies the texts for the notice that the wait has run out, and arranges for the status to be
 * asked for again.
 */
import { Component } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { LendingNotice } from '../../directives/lendingNotice';
import { lendingMoves } from '../../services/lendingMoves';
import { lendingProperties } from '../../services/lendingProperties';

/** The host has not decided in time, and goes on without the member waiting. */
@Component({
  selector: 'nuv-lending-offer-timeout',
  templateUrl: '../../html/offer/lending-offer-pending.html',
  imports: [LendingNotice, NuvBar, RichText],
})
export class LendingOfferTimeoutController {
  readonly texts = lendingProperties('Lending.Offer');
  readonly whatComesNext = this.texts.get('Default.Timeout.Error.Message');

  constructor() {
    // lendingMoves is called during construction, the same condition that lendingHandleNav sets
    // for its callers.
    lendingMoves().askAgainWhenShown();
  }
}
