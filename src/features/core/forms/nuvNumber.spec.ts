import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { displayLocale } from '@common/displayLocale';
import { rendered } from '@testing/rendered';
import { FORM } from '.';
import { NumberFormat, amountAsText } from './numberFormats';

@Component({ imports: [FORM], template: '<input [formControl]="control" [nuvNumber]="format()" />' })
class Entry {
  readonly format = input.required<NumberFormat>();
  readonly control = new FormControl<unknown>(null);
}

async function entryWith(format: string | NumberFormat) {
  const view = await rendered(Entry, { format });
  const box = view.find<HTMLInputElement>('input');
  const type = (text: string, { caret = text.length, inputType = 'insertText' } = {}): void => {
    box.value = text;
    box.setSelectionRange(caret, caret);
    box.dispatchEvent(new InputEvent('input', { inputType }));
  };
  return { box, type, control: view.fixture.componentInstance.control };
}

afterEach(() => {
  displayLocale.set('en-us');
  vi.restoreAllMocks();
});

it.each([
  ['wholeNumber', '1.5', '15', 15],
  ['wholeNumber', '007', '007', 7],
  ['wholeNumber', '-', '', null],
  ['digits', '00 4a', '004', '004'],
  ['threeDecimals', '3.14159', '3.141', 3.141],
  ['threeDecimals', '1.2.3', '1.23', 1.23],
  ['threeDecimals', '5,25', '525', 525],
  ['threeDecimals', '.', '.', NaN],
  ['twoDecimals', '$1,00.567', '100.56', 100.56],
  ['amount', '$1,200.559', '1,200.55', 1200.55],
  ['amount', '12,34', '12,34', null],
  [amountAsText('.'), '1.2.3', '1.2', '1.2'],
  [amountAsText(','), '12,345 $', '12,34', '12,34'],
  ['percentage', '7.555%', '7.55', 0.0755],
  ['percentage', '-', '-', null],
  ['leadingNumber', '-12 hours', '-12 hours', -12],
  ['leadingNumber', 'some', 'some', null],
])('%s: typing %s leaves %s and holds %s', async (format, typed, left, held) => {
  const { box, type, control } = await entryWith(format);
  type(typed);
  expect([box.value, control.value]).toEqual([left, held]);
});

it.each([
  ['wholeNumber', 250000.5, '250001'],
  ['threeDecimals', 5.25, '5.250'],
  ['threeDecimals', 0, '0'],
  ['threeDecimals', NaN, ''],
  ['twoDecimals', 1.005, '1.01'],
  [amountAsText('.'), 5, '5.00'],
  ['percentage', 0.07, '7'],
])('%s: shows %s as %s, and leaves the value alone', async (format, value, shown) => {
  const { box, control } = await entryWith(format);
  control.setValue(value);
  expect([box.value, control.value]).toEqual([shown, value]);
});

it('keeps the caret where the member types', async () => {
  const { box, type } = await entryWith('twoDecimals');
  type('12x34.50', { caret: 3 });
  expect([box.value, box.selectionStart]).toEqual(['1234.50', 2]);
});

it('rounds a pasted amount down to whole dollars', async () => {
  const { type, control } = await entryWith('wholeDollars');
  type('$1,200.90', { inputType: 'insertFromPaste' });
  expect(control.value).toBe(1200);
});

it('on a French device takes the comma where the display does, and else asks for a keyboard with a point', async () => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('fr-CA');
  displayLocale.set('fr-ca');
  const { box, type, control } = await entryWith('percentage');
  type('9,975');
  expect([box.value, control.value, box.getAttribute('inputmode')]).toEqual(['9,97', 0.0997, 'decimal']);
  expect((await entryWith('threeDecimals')).box.getAttribute('inputmode')).toBe('text');
});

it.each([
  ['en-CA', 'decimal'],
  ['en-DE', 'text'],
  ['de', 'text'],
])('asks on a device in %s for a keyboard with a point: %s', async (language, keyboard) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(language);
  for (const format of ['threeDecimals', 'amount', amountAsText('.')] as const) {
    expect((await entryWith(format)).box.getAttribute('inputmode')).toBe(keyboard);
  }
});
