/*
 * Shows the receipt of the cast ballot, or starts the election over when there is none.
 */
import { Component } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { NuvReview } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { Colon } from '@core/filters/colon';
import { ZqRelativeUrl } from '@core/filters/zqRelativeUrl';
import { VotingScreen } from './votingScreen';

/** The member sees what the host has accepted. */
@Component({
  selector: 'nuv-voting-complete',
  templateUrl: '../html/votingStep5Complete.html',
  imports: [Colon, NuvBar, NuvOutcome, NuvReview, RichText, ZqRelativeUrl],
})
export class VotingStep5CompleteController extends VotingScreen {
  /**
   * Taken once, while the screen is built, and kept here so that the template and the check below
   * look at the same receipt.
   */
  readonly receipt = this.VotingService.takeReceipt();

  constructor() {
    super();
    this.needs(() => this.receipt);
  }
}
