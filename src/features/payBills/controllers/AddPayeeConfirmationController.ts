/*
 * Sends the payee received from the account number screen to the bill payment service and keeps
 * the result in one outcome signal. Until confirm has run there is nothing to report; afterwards
 * the outcome is added, failed or unanswered. From there the member either goes on to the payee
 * list or goes back a screen to try again. Without a payee the constructor turns to startAnew.
 */
import { Component, inject } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { outcomesOf } from '@common/outcomesOf';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { REVIEW } from '@core/directives/nuvReview';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { NewPayee } from '../services/billRecords';
import { ServiceBillPayment } from '../services/serviceBillPayment';
import { MISSING_PAYEE, startAnew } from '../services/startAnew';

const PAYEE_LIST = 'app.payBills.managePayee';

const outcomeOf = outcomesOf<NewPayee, 'added' | 'failed' | 'unanswered'>();

/** The member confirms a new payee, and the screen turns into the receipt. */
@Component({
  selector: 'nuv-add-payee-confirmation',
  templateUrl: '../html/add-payee-confirmation.html',
  imports: [REVIEW, NuvBar, NuvOutcome, NuvUnanswered],
})
export class AddPayeeConfirmationController {
  private readonly $serviceBillPayment = inject(ServiceBillPayment);
  private readonly navigation = inject(Navigation);
  private readonly history = inject(NavigationHistory);

  readonly texts = resolved<Properties>('TextProperties');
  readonly data = resolved<NewPayee | null>('data');
  readonly outcome = outcomeOf(this.data);

  readonly confirm = oneAtATime(async (payee: NewPayee) => {
    try {
      await this.$serviceBillPayment.addPayee(payee);
      this.outcome.set('added');
      // Reached only once addPayee has resolved, so a failed or unanswered attempt leaves the
      // history as tryAgain needs it.
      this.history.makeBackTarget(PAYEE_LIST);
    } catch (error) {
      // An error that may hide a completed request is kept apart from a plain failure, since
      // repeating the request could add the payee a second time.
      this.outcome.set(mayHaveActed(error) ? 'unanswered' : 'failed');
    }
  });

  constructor() {
    needs(() => this.data, startAnew(MISSING_PAYEE));
  }

  goToPayees(): void {
    void this.navigation.goBackTo(PAYEE_LIST);
  }

  tryAgain(): void {
    void this.navigation.goBack();
  }
}
