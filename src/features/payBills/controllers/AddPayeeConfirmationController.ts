import { Component, inject, signal } from '@angular/core';
import { onBack } from '@common/onBack';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { REVIEW } from '@core/directives/nuvReview';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { NuvBar } from '@core/services/appBar';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { NewPayee } from '../services/billRecords';
import { ServiceBillPayment } from '../services/serviceBillPayment';
import { MISSING_PAYEE, startAnew } from '../services/startAnew';

const PAYEE_LIST = 'app.payBills.managePayee';

/** The member confirms a new payee, and the screen turns into the receipt. */
@Component({
  selector: 'nuv-add-payee-confirmation',
  templateUrl: '../html/add-payee-confirmation.html',
  imports: [NuvSpinner, REVIEW, NuvBar, NuvOutcome],
})
export class AddPayeeConfirmationController {
  private readonly $serviceBillPayment = inject(ServiceBillPayment);
  private readonly navigation = inject(Navigation);
  private readonly history = inject(NavigationHistory);

  readonly texts = resolved<Properties>('TextProperties');
  readonly data = resolved<NewPayee | null>('data');
  readonly outcome = signal<'added' | 'failed' | undefined>(undefined);

  readonly confirm = oneAtATime(async (payee: NewPayee) => {
    try {
      await this.$serviceBillPayment.addPayee(payee);
      this.outcome.set('added');
      if (this.navigation.currentState() === `${PAYEE_LIST}.addPayeeConfirmation`)
        this.history.makeBackTarget(PAYEE_LIST);
    } catch {
      this.outcome.set('failed');
    }
  });

  constructor() {
    needs(() => this.data, startAnew(MISSING_PAYEE));
    onBack(() => undefined, this.confirm.running);
  }

  goToPayees(): void {
    void this.navigation.goBackTo(PAYEE_LIST);
  }

  tryAgain(): void {
    void this.navigation.goBack();
  }
}
