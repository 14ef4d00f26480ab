import { Component, computed } from '@angular/core';
import { dayText, localDay } from '@common/localDay';
import { NuvIcon } from '@core/directives/nuvIcon';
import { DateField } from '@core/forms/dateField';

/** A day held as "YYYY-MM-DD", and shown in the medium form of the device's language. */
@Component({
  selector: 'pay-bills-date-picker',
  templateUrl: '../../core/forms/html/date-field.html',
  imports: [NuvIcon],
})
export class PayBillsDatePicker extends DateField<string> {
  readonly text = computed(() => {
    const day = localDay(this.current() ?? '');
    return day?.toLocaleDateString(navigator.language, { dateStyle: 'medium' }) ?? '';
  });

  protected held(picked: Date): string {
    return dayText(picked);
  }
}
