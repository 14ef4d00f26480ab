import { Injectable } from '@angular/core';
import { dayText, localDay } from '@common/localDay';
import { isAndroid, isIos } from '@common/platform';
import { isAgreed } from '@common/popup';
import { spoken } from '@common/spoken';
import { DatePickerPlugin } from '@platform/device/shell';

const SECOND_TAP_MS = 1000;

class Question {
  giveUp!: () => void;
  readonly givenUp = new Promise<void>((settled) => (this.giveUp = settled));
  isNew = true;

  constructor() {
    setTimeout(() => (this.isNew = false), SECOND_TAP_MS);
  }
}

/** The device's date picker. Where the shell offers none, the browser's own date input asks in a pop-up. */
@Injectable({ providedIn: 'root' })
export class DatePicker {
  /** What the device was asked last. A picker that was cancelled may leave it open. */
  private question?: Question;

  /**
   * Opens on today; or on the earliest day that may be chosen, if there is one.
   * No date: the member cancelled, the picker failed, or a first tap has just opened it.
   */
  async pick(earliest?: Date): Promise<Date | undefined> {
    if (this.question?.isNew) return undefined;
    this.question?.giveUp();
    const question = (this.question = new Question());
    const { datePicker } = window;
    const asked = datePicker ? askDevice(datePicker, earliest) : askBrowser(earliest);
    const answer = await Promise.race([asked, question.givenUp]);
    if (this.question === question) this.question = undefined;
    return answer instanceof Date && !Number.isNaN(answer.getTime()) ? answer : undefined;
  }

  /** On iOS the picker stays when its screen goes. */
  close(): void {
    if (!isIos()) return;
    window.datePicker?.cancel?.();
    this.question?.giveUp();
  }
}

function askDevice(plugin: DatePickerPlugin, earliest?: Date): Promise<unknown> {
  const date = earliest ?? new Date();
  const minDate = isAndroid() ? earliest?.getTime() : earliest;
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
  do if (!(await isAgreed({ title, message, buttons: [spoken('Cancel'), 'OK'] }))) return undefined;
  while (!field.checkValidity());
  return localDay(field.value);
}
