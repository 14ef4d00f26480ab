import { Injectable, computed } from '@angular/core';
import { memberValue } from '@common/signInPeriod';
import { EMPTY_FORM, PayBillForm, PayBillRequest, Timing, payBillRequest, withPossibleEnd } from './payment';

/** The one unfinished payment of the app. It outlasts the trips to the lists and to the confirmation, but no sign-out. */
@Injectable({ providedIn: 'root' })
export class ServicePayBillsFormData {
  private readonly data = memberValue(EMPTY_FORM);

  readonly getFormData = this.data.asReadonly();
  readonly getFrequencyTypeOptions = computed(() => this.data().timing);

  setFormData(changes: Partial<PayBillForm>): void {
    this.data.update((data) => withPossibleEnd({ ...data, ...changes }));
  }

  setFrequencyTypeOptions(timing: Timing): void {
    this.setFormData({ timing });
  }

  resetForm(): void {
    this.data.set(EMPTY_FORM);
  }

  buildPayBillData(): PayBillRequest | undefined {
    return payBillRequest(this.data(), new Date());
  }
}
