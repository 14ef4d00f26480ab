/*
 * Offers each entry of TIME_FRAMES as a radio choice. The pick stays in a local signal and reaches
 * the remembered selection only when go runs, so leaving in another way changes nothing.
 */
import { Component, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvRadioList } from '@core/directives/nuvRadioList';
import { RememberedSelection } from '../services/rememberedSelection';
import { returnAfresh } from '../services/returnAfresh';
import { spendingTexts } from '../services/spendingTexts';
import { TIME_FRAMES, getTimeFrameLabelbyKey } from '../services/timeFrameHelper';

/** The member chooses the time frame of the spending summary. */
@Component({
  selector: 'nuv-spending-change-month',
  templateUrl: '../html/spending-change-month.html',
  imports: [NuvBar, NuvRadioList],
})
export class SpendingChangeMonthController {
  private readonly selection = inject(RememberedSelection);
  private readonly returnToSummary = returnAfresh('app.spending.spendingSummary');

  readonly texts = spendingTexts();
  /**
   * The key is what go stores; a key without a label gets an empty one.
   */
  readonly timeFrames = TIME_FRAMES.map((key) => ({
    value: key,
    label: getTimeFrameLabelbyKey(key, this.texts) ?? '',
  }));
  readonly chosen = signal(this.selection.timeFrame() ?? 'this-month');

  readonly go = oneAtATime(async () => {
    // Stored before the return, because the summary reads the time frame while it is being
    // created.
    this.selection.chooseTimeFrame(this.chosen());
    await this.returnToSummary();
  });
}
