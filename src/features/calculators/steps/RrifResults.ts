/*
 * Words the outcome of a RRIF calculation from the controller's result. The heading and the answer
 * both follow the calculation type that was given with that result, not the one now in the form,
 * so the two agree with the figures shown.
 */
import { Component, computed, inject } from '@angular/core';
import { currencyText } from '@common/money';
import { plainText } from '@common/plainText';
import { RrifController } from '../controllers/RrifController';
import { RESULTS } from '../directives/pieces';
import { RaisedPayments } from '../services/rrifSchedule';
import { said } from '../services/words';

@Component({ selector: 'nuv-rrif-results', templateUrl: '../html/rrif-results.html', imports: [RESULTS] })
export class RrifResults {
  readonly rrif = inject(RrifController);
  readonly texts = this.rrif.TextProperties;

  readonly heading = computed(() => {
    // Without a result all three are undefined, and the heading falls through to the one for
    // minimum payments.
    const { calcType, yearsToDraw, annualPayment } = this.rrif.result()?.given ?? {};
    if (calcType === 'specificPayment')
      return this.texts.get('fixPaymentResultDetail.Label', [currencyText(annualPayment)]);
    if (calcType !== 'specificPeriod') return this.texts.get('minPaymentResultDetail.Label');
    // One year has a text of its own: 1 takes fixYearResultDetail, 20 takes fixTimeResultDetail.
    const key = yearsToDraw === 1 ? 'fixYearResultDetail.Label' : 'fixTimeResultDetail.Label';
    return this.texts.get(key, [yearsToDraw]);
  });

  /**
   * For a specific payment the answer is how many years it lasts; otherwise it is the amount in
   * the result text. "$500.00 (5%)" splits into "$500.00" and "(5%)", as the pattern consumes only
   * the space. When payments were raised, their range takes the place of the share as the note.
   */
  readonly answer = computed(() => {
    const { given, resultDetail = '', numberOfPayments = 0, raised } = this.rrif.result() ?? {};
    // The minimum withdrawal is followed by its share of the fund, in parentheses: that goes on a line of its own.
    const [figure, share] = plainText(resultDetail).split(/ (?=\()/);
    const years = said(numberOfPayments === 1 ? '%1 year' : '%1 years', numberOfPayments);
    return { figure: given?.calcType === 'specificPayment' ? years : figure, note: raised ? rangeOf(raised) : share };
  });
}

/**
 * With payments from 5,000 to 6,200, a last one of 7,000 gets the second sentence, while one of
 * 800 leaves just the range.
 */
function rangeOf({ lowest, highest, last }: RaisedPayments): string {
  const range = said(
    'Some payments are higher, since the yearly minimum asks for it: from %1 to %2.',
    currencyText(lowest),
    currencyText(highest),
  );
  return last > highest ? `${range} ${said('The last one takes what is left: %1.', currencyText(last))}` : range;
}
