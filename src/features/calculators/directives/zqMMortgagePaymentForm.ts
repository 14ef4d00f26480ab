/*
 * Draws the inputs of a mortgage and shows only those prepayment fields that suit the chosen kind
 * of prepayment. The choice is read from the form data passed in, while the lists and actions come
 * from the shared mortgage controller.
 */
import { Component, computed, inject, input } from '@angular/core';
import { MortgageController } from '../controllers/MortgageController';
import { PREPAYMENT } from '../services/amortizationSchedule';
import { MortgageFormData } from '../services/mortgageForm';
import { MortgageRateFields } from './mortgageRateFields';
import { ZqMModalSelect } from './zqMModalSelect';
import { ZqMNumberField } from './zqMNumberField';

/**
 * The kinds of prepayment given as an amount. Typed as unknown so that `includes` accepts whatever
 * value the form holds.
 */
const IN_DOLLARS: readonly unknown[] = [PREPAYMENT.everyPeriod, PREPAYMENT.everyYear, PREPAYMENT.once];

/** The fields of a mortgage and its repayment, within a form. */
@Component({
  selector: 'zq-m-mortgage-payment-form',
  templateUrl: './html/zq-m-mortgage-payment-form.html',
  host: { class: 'stack' },
  imports: [MortgageRateFields, ZqMModalSelect, ZqMNumberField],
})
export class ZqMMortgagePaymentForm {
  readonly mortgage = inject(MortgageController);

  readonly mortgageForm = input.required<MortgageFormData>();
  /** The member gives the other of the two. */
  readonly seeks = input<'payment' | 'amortization'>('payment');

  private readonly prepayment = computed(() => this.mortgageForm().prepayment.value);
  readonly showPrepayment = computed(() => IN_DOLLARS.includes(this.prepayment()));
  /**
   * A single prepayment is also among those in dollars, so its period appears together with the
   * amount and not in place of it.
   */
  readonly showPeriod = computed(() => this.prepayment() === PREPAYMENT.once);
  readonly showPercentage = computed(() => this.prepayment() === PREPAYMENT.percentage);
}
