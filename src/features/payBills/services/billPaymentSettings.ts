/*
 * Turns the text properties of the bill payment control file into typed settings.
 * `billPaymentSettings` reads the keys, and `controlPropBoolean` decides the flags, so that a
 * missing or unfamiliar value leaves a feature off.
 */
import { Properties } from '@common/properties';
import { FrequencyKind } from './frequency';

export interface BillPaymentSettings {
  /** Without one, a recurring payment has no field for its frequency. */
  readonly frequencyKind?: FrequencyKind;
  readonly offersRecurring: boolean;
  readonly showsDateForNow: boolean;
  readonly managesPayees: boolean;
  /** The earliest day that the date pickers offer. */
  readonly minDate: Date;
}

/**
 * Compares strictly and with regard to case: "TRUE" and the number 1 count as off.
 */
export function controlPropBoolean(value: unknown): boolean {
  return value === '1' || value === 'true';
}

/**
 * `minDate` is the moment of this call, so settings that are kept past midnight still hold the
 * earlier day.
 */
export function billPaymentSettings(control: Properties): BillPaymentSettings {
  // With any other kind the field is undefined, and `frequencyText` then gives an empty text.
  const kind = control.get('MobileAppBillPay-Control.FrequencyType');
  return {
    frequencyKind: kind === 'adverb' || kind === 'noun' ? kind : undefined,
    offersRecurring: controlPropBoolean(control.get('MobileAppBillPay-Control.RecurringPayments.Enabled')),
    showsDateForNow: controlPropBoolean(control.getText('MobileAppBillPay-Control.UseDateForNowLabel')),
    managesPayees: controlPropBoolean(control.get('MobileAppTransaction-Control.ManagePayees.Enabled')),
    minDate: new Date(),
  };
}
