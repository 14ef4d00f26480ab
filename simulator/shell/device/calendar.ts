/*
 * Shows a calendar on a sheet and hands the chosen day to the app's callbacks. `show` works out
 * the earliest day and waits for `askForDay`, which settles on a day or, after a cancel, on
 * undefined; `show` then turns that into what the platform would report. `Calendar` keeps the
 * month in view and the chosen day, and redraws its buttons when the month turns.
 */
import type { DatePickerPlugin } from '@platform/device/shell';
import { element } from '../dom';
import type { Device } from './device';
import { later } from './later';

/**
 * The date picker. The platforms differ as their real ones do: Android answers the start of the day and reports a
 * cancel as a failure; iOS keeps the time of day at which it was opened, and answers a cancel with nothing.
 */
export function datePickerPlugin(device: Device): DatePickerPlugin {
  // Links `cancel` to whichever sheet is open, as the two share nothing else.
  const cancels = new EventTarget();
  return {
    cancel: device.isAndroid ? undefined : () => cancels.dispatchEvent(new Event('cancel')),
    show({ date, minDate, allowOldDates }, picked, failed) {
      if (device.settings.datePicker === 'fails') return later(failed, 'The date picker is not available.');
      // `minDate` wins over `allowOldDates`; with neither, the limit is now. It is cut to the
      // start of the day below, or today's own button, which stands for midnight, would be
      // disabled.
      const limit = minDate ?? (allowOldDates ? undefined : new Date());
      void askForDay(device, cancels, date, limit === undefined ? undefined : startOfDay(new Date(limit))).then(
        (day) => {
          // With this setting a cancel calls neither callback.
          if (!day && device.settings.datePicker === 'silent') return;
          // Opened with a date at 14:35, the picker answers the chosen day at 14:35.
          if (day && !device.isAndroid) day.setHours(date.getHours(), date.getMinutes());
          if (day || !device.isAndroid) later(picked, day);
          else later(failed, 'cancel');
        },
      );
    },
  };
}

function askForDay(device: Device, cancels: EventTarget, start: Date, earliest?: Date): Promise<Date | undefined> {
  return new Promise((resolve) => {
    const calendar = new Calendar(device, startOfDay(start), earliest);
    // Every way out passes through here. `sheet` is declared further down, which works because
    // this runs only after a click or a cancel.
    const answer = (day?: Date): void => {
      sheet.remove();
      resolve(day);
    };
    const footer = element(
      'footer',
      {},
      element('button', { type: 'button', onclick: () => answer() }, device.say('Cancel', 'Annuler')),
      element('button', { type: 'button', onclick: () => answer(calendar.chosen) }, 'OK'),
    );
    const label = device.say('Select date', 'Sélectionner une date');
    const sheet = device.views.cover('say calendar', label, () => answer(), ...calendar.parts, footer);
    cancels.addEventListener('cancel', () => answer(), { once: true });
  });
}

/** One month at a time, with the chosen day above it. */
class Calendar {
  private readonly heading = element('h2');
  private readonly monthName = element('span', { ariaLive: 'polite' });
  private readonly before = element('button', { type: 'button', onclick: () => this.turn(-1) }, '‹');
  private readonly after = element('button', { type: 'button', onclick: () => this.turn(1) }, '›');
  private readonly days = element('div', { className: 'days' });
  /**
   * These elements are built once and stay on the sheet; drawing changes only what is in them.
   */
  readonly parts = [this.heading, element('nav', {}, this.monthName, this.before, this.after), this.days];
  private month: Date;

  constructor(
    device: Device,
    public chosen: Date,
    private readonly earliest?: Date,
  ) {
    this.before.ariaLabel = device.say('Previous month', 'Mois précédent');
    this.after.ariaLabel = device.say('Next month', 'Mois suivant');
    // The first day of the month at midnight, which `draw` relies on for the weekday and for the
    // limit.
    this.month = new Date(chosen.getFullYear(), chosen.getMonth());
    this.draw();
  }

  private turn(months: number): void {
    // `Date` carries the month over: one before January is December of the year before.
    this.month = new Date(this.month.getFullYear(), this.month.getMonth() + months);
    this.draw();
  }

  private draw(): void {
    const { month, earliest } = this;
    const dayOfMonth = (day: number): Date => new Date(month.getFullYear(), month.getMonth(), day);
    // The Sunday on or before the 1st, and the six days after it. If the 1st is a Wednesday,
    // `getDay()` is 3, the row starts at day -2, and three blanks go before the first button.
    const week = Array.from({ length: 7 }, (_, index) => dayOfMonth(1 - month.getDay() + index));
    // Always 31 candidates: in April the last one runs over to 1 May, and the filter on the month
    // drops it.
    const dates = Array.from({ length: 31 }, (_, index) => dayOfMonth(index + 1));
    this.monthName.textContent = written(month, { month: 'long', year: 'numeric' });
    // With 10 May as the earliest day, 1 May lies before it, so there is no way back to April;
    // from June there is.
    this.before.disabled = earliest !== undefined && month <= earliest;
    this.days.replaceChildren(
      ...week.map((day) => element('small', { ariaHidden: 'true' }, written(day, { weekday: 'narrow' }))),
      ...week.slice(0, month.getDay()).map(() => element('span')),
      ...dates.filter((day) => day.getMonth() === month.getMonth()).map((day) => this.buttonFor(day)),
    );
    // The buttons are new, so the chosen one has to be marked again. If it lies in another month
    // none is marked, and the heading still names it.
    this.choose(this.chosen);
  }

  private buttonFor(day: Date): HTMLButtonElement {
    const button = element('button', { type: 'button', onclick: () => this.choose(day) }, String(day.getDate()));
    // The day as text, by which `choose` finds its button whatever the time of day.
    button.value = day.toDateString();
    button.ariaLabel = written(day, { dateStyle: 'long' });
    button.ariaCurrent = button.value === new Date().toDateString() ? 'date' : null;
    button.disabled = this.earliest !== undefined && day < this.earliest;
    return button;
  }

  private choose(day: Date): void {
    this.chosen = day;
    this.heading.textContent = written(day, { weekday: 'short', month: 'short', day: 'numeric' });
    for (const button of this.days.querySelectorAll('button'))
      button.ariaPressed = String(button.value === day.toDateString());
  }
}

function written(day: Date, form: Intl.DateTimeFormatOptions): string {
  return day.toLocaleDateString(navigator.language, form);
}

/**
 * Midnight in local time, as for the calendar's own days, so that the two can be compared.
 */
function startOfDay(moment: Date): Date {
  return new Date(moment.getFullYear(), moment.getMonth(), moment.getDate());
}
