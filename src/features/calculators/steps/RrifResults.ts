import { Component, computed, inject } from '@angular/core';
import { plainText } from '@common/plainText';
import { RrifController } from '../controllers/RrifController';
import { RESULTS } from '../directives/pieces';

@Component({ selector: 'nuv-rrif-results', templateUrl: '../html/rrif-results.html', imports: [RESULTS] })
export class RrifResults {
  readonly rrif = inject(RrifController);
  readonly texts = this.rrif.TextProperties;

  /** The minimum withdrawal is followed by its share of the fund, in parentheses: that goes on a line of its own. */
  readonly answer = computed(() => {
    const [figure, share] = plainText(this.rrif.result()?.resultDetail ?? '').split(/ (?=\()/);
    return { figure, share };
  });

  getHeading(payment: string): string {
    const { calcType, yearsToDraw } = this.rrif.formData();
    if (calcType === 'minPayment') return this.texts.get('minPaymentResultDetail.Label');
    if (calcType === 'specificPayment') return this.texts.get('fixPaymentResultDetail.Label', [payment]);
    const key = yearsToDraw === 1 ? 'fixYearResultDetail.Label' : 'fixTimeResultDetail.Label';
    return this.texts.get(key, [yearsToDraw ?? '']);
  }
}
