import { Injectable } from '@angular/core';
import { dayText, localDay } from '@common/localDay';
import { popup } from '@common/popup';
import { spoken } from '@common/spoken';
import { NUV } from '@nuv';
import { DatePickerPlugin } from '@platform/device/shell';

const OK = 2;

/** The device's date picker. Where the shell offers none, the browser's own date input asks in a pop-up. */
@Injectable({ providedIn: 'root' })
export class DatePicker {
  private isOpen = false;

  /**
   * Opens on today; or on the earliest day that may be chosen, if there is one.
   * No date: the member cancelled, the picker failed, or it was open already.
   */
  async pick(earliest?: Date): Promise<Date | undefined> {
    if (this.isOpen) return undefined;
    this.isOpen = true;
    try {
      const { datePicker } = window;
      const answer = await (datePicker ? askDevice(datePicker, earliest) : askBrowser(earliest));
      return answer instanceof Date && !Number.isNaN(answer.getTime()) ? answer : undefined;
    } finally {
      this.isOpen = false;
    }
  }

  /** On iOS the picker stays when its screen goes. One that is closed this way may never answer. */
  close(): void {
    if (!NUV.isIos) return;
    window.datePicker?.cancel?.();
    this.isOpen = false;
  }
}

function askDevice(plugin: DatePickerPlugin, earliest?: Date): Promise<unknown> {
  const date = earliest ?? new Date();
  const minDate = NUV.Device.platform === 'Android' ? earliest?.getTime() : earliest;
  const limit = earliest ? { minDate, allowOldDates: false } : { allowOldDates: true };
  return new Promise((answered) => plugin.show({ mode: 'date', date, ...limit }, answered, () => answered(undefined)));
}

async function askBrowser(earliest?: Date): Promise<Date | undefined> {
  const title = spoken('Choose a date');
  const field = Object.assign(document.createElement('input'), {
    type: 'date',
    ariaLabel: title,
    required: true,
    value: dayText(earliest ?? new Date()),
    min: earliest ? dayText(earliest) : '',
  });
  const message = Object.assign(document.createElement('div'), { className: 'field' });
  message.append(field);
  let answer: number;
  do answer = await popup({ title, message, buttons: [spoken('Cancel'), 'OK'] });
  while (answer === OK && !field.checkValidity());
  return answer === OK ? localDay(field.value) : undefined;
}
