import { Component, computed } from '@angular/core';
import { dateText } from '@common/dateText';
import { dayToSend, localDay } from '@common/localDay';
import { NuvIcon } from '../directives/nuvIcon';
import { DateField } from './dateField';

/** A screen may put in milliseconds or an ISO text as well; what the member picks is always a date. */
export type DateValue = Date | number | string;

/** A date in its long form. A tap opens the device's picker on today, whatever the field holds. */
@Component({ selector: 'zq-m-date-picker', templateUrl: './html/date-field.html', imports: [NuvIcon] })
export class ZqMDatePicker extends DateField<DateValue> {
  readonly text = computed(() => {
    const date = dateOf(this.current() ?? '');
    return date && !Number.isNaN(date.getTime()) ? dateText(date, 'longDate') : '';
  });

  /** The picker of iOS adds the present time, with which an evening in Canada would already be the next day for the host. */
  protected held(picked: Date): Date {
    return dayToSend(picked);
  }
}

function dateOf(value: DateValue): Date | undefined {
  return typeof value === 'string' && !value.includes('T') ? localDay(value) : new Date(value);
}
