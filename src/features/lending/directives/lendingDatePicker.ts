import { Component } from '@angular/core';
import { NuvIcon } from '@core/directives/nuvIcon';
import { ZqMDatePicker } from '@core/forms/zqMDatePicker';
import dayjs from 'dayjs';

/** Holds the start of the day that is picked; the picker of iOS adds the present time to it. */
@Component({
  selector: 'lending-date-picker',
  templateUrl: '../../core/forms/html/date-field.html',
  imports: [NuvIcon],
})
export class LendingDatePicker extends ZqMDatePicker {
  protected override held(picked: Date): Date {
    return dayjs(picked).startOf('day').toDate();
  }
}
