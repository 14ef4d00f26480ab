/*
 * Checks how a comma-separated setting becomes typed choices with labels, how a label is found
 * again from a value, how tokens in a text are filled, and how one record is copied into another
 * and then cleared. The choices and token tests share one `DynamicProperties`, which keeps nothing
 * between calls, so their order does not matter.
 */
import { DynamicProperties, OptionSettings } from './dynamicProperties';
import { NuvObject } from './nuvObject';
import { Properties } from './properties';

const dynamic = new DynamicProperties();

describe('choices out of settings', () => {
  // "1.5" is cut to the whole number 1, but its label is still looked up by the entry as written,
  // under "Term.1.5.Label", which `texts` lacks.
  const control = new Properties({ 'Term.Options': '12,1.5,TRUE,other', 'Country.choices': 'CA' });
  const texts = new Properties({ 'Term.12.Label': '12 months', 'Country.choice.label.CA': 'Canada' });

  it.each<[string, OptionSettings | undefined, unknown]>([
    [
      'Term.Options',
      undefined,
      [
        [12, '12 months'],
        [1, ''],
        [true, ''],
        ['other', ''],
      ],
    ],
    [
      'Country.choices',
      { propertyKeyBase: 'Country.choice.label', hasNull: true, nullLabel: 'Select' },
      [
        [null, 'Select'],
        ['CA', 'Canada'],
      ],
    ],
    ['Missing.Options', { hasNull: true, nullLabel: 'Select' }, [[null, 'Select']]],
  ])('lists those of %s', (key, settings, choices) => {
    expect(
      dynamic.getDynamicProperties(key, control, texts, settings).map(({ value, label }) => [value, label]),
    ).toEqual(choices);
  });

  // Values are compared with `===`, so the text '12' does not find the choice whose value is the
  // number 12.
  it('labels only a value of the same type', () => {
    const options = dynamic.getDynamicProperties('Term.Options', control, texts);
    expect([
      dynamic.getLabelFromValue(options, 12),
      dynamic.getLabelFromValue(options, '12'),
      dynamic.getLabelFromValue(undefined, 12),
    ]).toEqual(['12 months', '', '']);
  });
});

it('fills each named token once, whatever its value holds', () => {
  const text = 'A {loan} for {sum}, {sum}, {other}';
  // The second "{sum}" stays because a text pattern replaces its first match alone, and "$&" stays
  // literal because the replacement is a function.
  expect(dynamic.replaceTokens(text, { loan: '$& car', sum: 5 })).toBe('A $& car for 5, {sum}, {other}');
  expect(dynamic.replaceTokens('{sum}', { sum: 5 }, true)).toBe('<b>5</b>');
  expect(dynamic.replaceTokens(undefined, { sum: 5 })).toBe('');
});

it('copies a record into another of its shape, sharing nothing with it', () => {
  const since = new Date(2018, 2, 5);
  const current = { street: 'Main', since, region: { code: 'BC', name: 'British Columbia' }, extra: 1 };
  const previous = { street: '', since: new Date(0), region: { code: '' }, country: 'CA' };
  // The keys of `previous` decide: `extra` and the region's `name` are left out, and `country`,
  // which `current` lacks, becomes undefined.
  new NuvObject().assign(previous, current);
  new NuvObject().reset(current);
  expect(previous).toEqual({ street: 'Main', since, region: { code: 'BC' }, country: undefined });
  expect(current).toEqual({ street: null, since: null, region: null, extra: null });
});
