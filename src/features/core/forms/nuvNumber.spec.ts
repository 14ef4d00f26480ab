/*
 * Types, pastes and sets values in a real input bound to a control, and compares what the box
 * shows with what the control holds. An `input` event cleans the text, moves the caret and tells
 * the control; a `change` event may rewrite the text; a value set by the screen goes the other way
 * and only fills the box. Language and device are chosen before the input is drawn.
 */
import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { DisplayLocale, displayLocale } from '@common/displayLocale';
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
  // The caret stands at the end unless given, and other event settings override `insertText`.
  const type = (text: string, { caret = text.length, ...event }: InputEventInit & { caret?: number } = {}): void => {
    box.value = text;
    // Text and caret must be in place before the event, since the directive reads both from the
    // box while handling it.
    box.setSelectionRange(caret, caret);
    box.dispatchEvent(new InputEvent('input', { inputType: 'insertText', ...event }));
  };
  return { box, type, control: view.fixture.componentInstance.control };
}

beforeEach(() => void new FakeShell());

// Both the language and the spied `navigator.language` would otherwise reach later tests.
afterEach(() => {
  displayLocale.set('en-us');
  vi.restoreAllMocks();
});

it.each<[NumberFormatName, string, string, unknown]>([
  ['digits', '00 4a', '004', '004'],
  ['amount', '1,200.5', '1,200.5', 1200.5],
  ['amount', '', '', null],
])('%s: typing %s leaves %s and holds %s', async (format, typed, left, held) => {
  const { box, type, control } = await entryWith(format);
  // Starting from 1 shows that an empty text really sets `null`; a new control holds `null`
  // anyway.
  control.setValue(1);
  type(typed);
  expect([box.value, control.value]).toEqual([left, held]);
});

// The bar marks the caret. In `12.5|34` the text is 12.534 with the caret at 4; the third decimal
// goes, and `12.5` before the caret is left whole, so it stays at 4.
it.each<[NumberFormatName, DisplayLocale, string, string, unknown]>([
  ['amount', 'en-us', '12.345|', '12.34|', 12.34],
  ['amount', 'en-us', '12.5|34', '12.5|3', 12.53],
  ['amount', 'en-us', '19|2.34', '19|2.34', 192.34],
  ['amount', 'en-us', '$1,234.567|', '$1,234.56|', 1234.56],
  ['amount', 'fr-ca', '1 234,567| $', '1 234,56| $', 1234.56],
  ['amount', 'fr-ca', '12,345.678|', '12,345.678|', NaN],
  ['amount', 'fr-ca', '12.345|', '12.345|', NaN],
  ['amount', 'en-us', '1.2.345|', '1.2.345|', NaN],
  ['rate', 'en-us', '4.7951 %|', '4.795 %|', 4.795],
  ['rate', 'fr-ca', '4,7951|', '4,795|', 4.795],
  ['tax', 'en-us', '7.555|', '7.55|', 7.55],
  // Without its mark, the next figure would make 455 of it.
  ['wholeNumber', 'en-us', '45.5|', '45.|', 45],
  ['wholeDollars', 'en-us', '1250.756|', '1250.75|', 1250],
  ['percentAsText', 'en-us', '4.401|', '4.40|', '4.40'],
  ['zqMStringToNumber', 'en-us', '-100.505|', '-100.50|', '-100.50'],
  ['discountInDollars', 'en-us', '12.345|', '12.345|', 12.35],
])('%s, %s: of %s stays %s, and the caret with it', async (format, language, typed, left, held) => {
  displayLocale.set(language);
  const { box, type, control } = await entryWith(format);
  // The index of the bar is the caret's place once the bar is taken out.
  type(typed.replace('|', ''), { caret: typed.indexOf('|') });
  const caret = box.selectionStart!;
  expect([`${box.value.slice(0, caret)}|${box.value.slice(caret)}`, control.value]).toEqual([left, held]);
});

it('leaves a pasted text alone that may name thousands in the other language', async () => {
  displayLocale.set('fr-ca');
  const { box, type, control } = await entryWith('wholeDollars');
  // With `data` alone the event stays an `insertText`, but seven characters at once still count as
  // a paste.
  const paste = (text: string, how: InputEventInit = { inputType: 'insertFromPaste' }) => {
    type(text, how);
    return [box.value, control.value];
  };
  // Cutting `250,000` to two decimals would turn it into 250 dollars without a word, so it stays
  // and reads as NaN. `1250,755` cannot be grouped thousands: it is cut to `1250,75`, and the
  // cents are then dropped.
  expect([paste('250,000'), paste('1250,755')]).toEqual([
    ['250,000', NaN],
    ['1250,75', 1250],
  ]);
  // As the clipboard of a phone's keyboard does it.
  expect(paste('250,000', { data: '250,000' })).toEqual(['250,000', NaN]);
});

it('cuts the cents of whole dollars, and shows so once the field is left', async () => {
  const { box, type, control } = await entryWith('wholeDollars');
  type('$264,637.67');
  // The control has the whole amount at once; the box keeps the cents until `change`.
  expect(control.value).toBe(264637);
  box.dispatchEvent(new Event('change'));
  expect(box.value).toBe('264637');
  // A text that is no number must survive `change`: writing NaN back would empty the box and lose
  // what the member typed.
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
    // The text is made when the value is set, so the language has to be chosen first, with a new
    // input for each.
    displayLocale.set(language);
    const { box, control } = await entryWith(format);
    control.setValue(value);
    expect([box.value, control.value]).toEqual([shown, value]);
  }
});

// The caret goes to the length of the cleaned text before it: `12x` becomes `12`, so 3 turns into
// 2.
it('keeps the caret where the member types a code', async () => {
  const { box, type } = await entryWith('digits');
  type('12x34', { caret: 3 });
  expect([box.value, box.selectionStart]).toEqual(['1234', 2]);
});

// English in Germany writes 1.5 with a comma, so its decimal keypad would lack the point that the
// English display needs.
it.each([
  ['en-CA', 'en-us', 'decimal'],
  ['en-DE', 'en-us', 'text'],
  ['fr-CA', 'fr-ca', 'decimal'],
] as const)('on a device in %s, asks in %s for the keyboard %s', async (device, language, keyboard) => {
  // The keyboard is worked out as the input is drawn, so the device's language must be replaced
  // before that.
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(device);
  displayLocale.set(language);
  for (const format of ['rate', 'amount'] as const) {
    expect((await entryWith(format)).box.getAttribute('inputmode')).toBe(keyboard);
  }
});
