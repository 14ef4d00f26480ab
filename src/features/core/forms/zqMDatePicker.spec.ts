/*
 * Runs the date picker field against a fake shell whose picker answers only when a test says so.
 * `picking` renders a form, taps the field and hands back the options the shell was given, along
 * with `answer`, which plays the member's reply. The tests then compare the control's value, the
 * changes told and the text on the button.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { displayLocale } from '@common/displayLocale';
import { DatePickerOptions } from '@platform/device/shell';
import { FakeShell, settled } from '@testing/fakeShell';
import { rendered } from '@testing/rendered';
import { DateValue, ZqMDatePicker } from './zqMDatePicker';

@Component({
  template: `<zq-m-date-picker [formControl]="due" placeholder="Optional" (valueChange)="changes.push($event)" />`,
  imports: [ReactiveFormsModule, ZqMDatePicker],
})
class Screen {
  readonly due = new FormControl<DateValue | null>('2018-01-01');
  readonly changes: DateValue[] = [];
}

/** The screen after a tap on its field. */
async function picking() {
  const show = vi.fn<(options: DatePickerOptions, picked: (answer: unknown) => void) => void>();
  new FakeShell().offers('datePicker', { show });
  const screen = await rendered(Screen);
  await screen.tap('button');
  // The callback is caught here and not called, so a test can do something between the tap and the
  // reply, such as ending the screen.
  const [options, picked] = show.mock.calls[0];
  const answer = async (given: unknown): Promise<void> => {
    picked(given);
    await settled();
    await screen.fixture.whenStable();
  };
  return { ...screen, ...screen.fixture.componentInstance, options, answer };
}

// The language and the time zone outlast a single test, so they are put back for the next one.
afterEach(() => {
  displayLocale.set('en-us');
  vi.restoreAllMocks();
  vi.unstubAllEnvs();
});

// Months count from 0, so 2 is March. The ISO text may name March 6 in UTC, west of Greenwich, and
// must still show the local day.
it.each([
  [new Date(2024, 2, 5, 23, 30), 'March 5, 2024'],
  [new Date(2024, 2, 5).getTime(), 'March 5, 2024'],
  [new Date(2024, 2, 5, 23, 30).toISOString(), 'March 5, 2024'],
  ['2024-03-05', 'March 5, 2024'],
  [null, 'Optional'],
  ['', 'Optional'],
  [NaN, 'Optional'],
])('shows %s as "%s"', async (value, text) => {
  const field = await rendered(ZqMDatePicker, { value, placeholder: 'Optional' });
  expect(field.texts('button')).toEqual([text]);
});

it('writes the date in French where the app does', async () => {
  displayLocale.set('fr-ca');
  const field = await rendered(ZqMDatePicker, { value: '2024-03-05' });
  expect(field.texts('button')).toEqual(['5 mars 2024']);
});

it('opens on today with the past allowed, and tells the screen once of the day picked, whatever the time', async () => {
  const { options, answer, due, changes, texts } = await picking();
  expect(options).toEqual({ mode: 'date', allowOldDates: true, date: expect.any(Date) as Date });
  expect(options.date.toDateString()).toBe(new Date().toDateString());

  await answer(new Date(2024, 2, 5, 21, 30));
  // The 21:30 is gone: the value equals the start of that day.
  expect(due.value).toEqual(new Date(2024, 2, 5));
  expect(changes).toEqual([due.value]);
  expect(texts('button')).toEqual(['March 5, 2024']);
});

// Midnight in Berlin on March 5 is 23:00 UTC on March 4, and 23:30 in Vancouver is 07:30 UTC on
// March 6. Either would name the wrong day in JSON.
it.each([
  ['Pacific/Auckland', 0],
  ['Europe/Berlin', 0],
  ['Europe/Berlin', 23],
  ['America/Vancouver', 23],
])('names the day that was picked to the host, too, in %s at %d o’clock', async (zone, hour) => {
  vi.stubEnv('TZ', zone);
  const { answer, due, texts } = await picking();
  await answer(new Date(2024, 2, 5, hour, 30));
  expect(JSON.stringify(due.value)).toContain('2024-03-05T');
  expect(texts('button')).toEqual(['March 5, 2024']);
});

// Without a usable date the control stays pristine, yet it counts as touched, since the member has
// been in the picker.
it.each([undefined, 'cancel', new Date(NaN)])('keeps its date when the picker answers %s', async (given) => {
  const { answer, due } = await picking();
  await answer(given);
  expect(due).toMatchObject({ value: '2018-01-01', pristine: true, touched: true });
});

it('changes nothing once its screen has ended', async () => {
  const { answer, due, fixture } = await picking();
  fixture.destroy();
  await answer(new Date());
  expect(due.value).toBe('2018-01-01');
});
