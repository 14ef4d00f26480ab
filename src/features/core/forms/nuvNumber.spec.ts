import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { displayLocale } from '@common/displayLocale';
import { FakeShell } from '@testing/fakeShell';
import { rendered } from '@testing/rendered';
import { FORM } from '.';
import { NumberFormatName } from './numberFormats';

@Component({ imports: [FORM], template: '<input [formControl]="control" [nuvNumber]="format()" />' })
class Entry {
  readonly format = input.required<NumberFormatName>();
  readonly control = new FormControl<unknown>(null);
}

async function entryWith(format: NumberFormatName) {
  const view = await rendered(Entry, { format });
  const box = view.find<HTMLInputElement>('input');
  const type = (text: string, { caret = text.length } = {}): void => {
    box.value = text;
    box.setSelectionRange(caret, caret);
    box.dispatchEvent(new InputEvent('input'));
  };
  return { box, type, control: view.fixture.componentInstance.control };
}

beforeEach(() => void new FakeShell());

afterEach(() => {
  displayLocale.set('en-us');
  vi.restoreAllMocks();
});

it.each<[NumberFormatName, string, string, unknown]>([
  ['digits', '00 4a', '004', '004'],
  ['wholeNumber', '45.5', '45.5', NaN],
  ['amount', '1,200.5', '1,200.5', 1200.5],
  ['amount', '', '', null],
])('%s: typing %s leaves %s and holds %s', async (format, typed, left, held) => {
  const { box, type, control } = await entryWith(format);
  control.setValue(1);
  type(typed);
  expect([box.value, control.value]).toEqual([left, held]);
});

it('cuts the cents of whole dollars, and shows so once the field is left', async () => {
  const { box, type, control } = await entryWith('wholeDollars');
  type('$264,637.67');
  expect(control.value).toBe(264637);
  box.dispatchEvent(new Event('change'));
  expect(box.value).toBe('264637');
  type('264,63');
  box.dispatchEvent(new Event('change'));
  expect([box.value, control.value]).toEqual(['264,63', NaN]);
});

it.each<[NumberFormatName, unknown, string, string]>([
  ['wholeNumber', 250000, '250000', '250000'],
  ['wholeDollars', 1250.75, '1250.75', '1250,75'],
  ['amount', 5, '5.00', '5,00'],
  ['amount', 0, '0', '0'],
  ['rate', 5.25, '5.250', '5,250'],
  ['rate', NaN, '', ''],
  ['tax', 9.975, '9.975', '9,975'],
  ['zqMStringToNumber', '100.50', '100.50', '100,50'],
])('%s: shows %s as %s and in French as %s, and leaves the value alone', async (format, value, english, french) => {
  for (const [language, shown] of [
    ['en-us', english],
    ['fr-ca', french],
  ] as const) {
    displayLocale.set(language);
    const { box, control } = await entryWith(format);
    control.setValue(value);
    expect([box.value, control.value]).toEqual([shown, value]);
  }
});

it('keeps the caret where the member types a code', async () => {
  const { box, type } = await entryWith('digits');
  type('12x34', { caret: 3 });
  expect([box.value, box.selectionStart]).toEqual(['1234', 2]);
});

it.each([
  ['en-CA', 'en-us', 'decimal'],
  ['en-DE', 'en-us', 'text'],
  ['fr-CA', 'fr-ca', 'decimal'],
] as const)('on a device in %s, asks in %s for the keyboard %s', async (device, language, keyboard) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(device);
  displayLocale.set(language);
  for (const format of ['rate', 'amount'] as const) {
    expect((await entryWith(format)).box.getAttribute('inputmode')).toBe(keyboard);
  }
});
