/*
 * Checks how a store fills placeholders, reports missing keys, uses defaults, reads numbers and
 * stays apart from its source record. Most tests read one shared store, which none of them
 * changes.
 */
import { Properties } from './properties';

describe('a text', () => {
  const texts = new Properties({
    Hello: 'Hello %1, %2 and %1',
    Alert: 'Tell me when {0} calls',
    'Alert.Args': 'Name',
    Name: 'the $& credit union',
    Gone: 'From {0}.',
    'Gone.Args': 'Nobody',
    Open: 'Between {0} and {1}',
    Many: '%10',
    Empty: '',
    Limit: ' 12.5 dollars',
    Rows: 3,
    On: false,
  });

  // A replacement fills only the first place with its number, so the last %1 of `Hello` stays, and
  // `$&` comes out literally. In `Many`, %1 matches the start of "%10" and leaves "a0".
  // `constructor` is empty because only own keys count.
  it.each<[key: string, replacements: unknown[] | undefined, text: unknown]>([
    ['Hello', ['Ann', '$&'], 'Hello Ann, $& and %1'],
    ['Hello', undefined, 'Hello %1, %2 and %1'],
    ['Alert', [], 'Tell me when the $& credit union calls'],
    ['Gone', undefined, 'From .'],
    ['Open', undefined, 'Between {0} and {1}'],
    ['Many', Array.from('abcdefghij'), 'a0'],
    ['On', undefined, false],
    ['constructor', undefined, ''],
  ])('%s with %j reads %j', (key, replacements, text) => {
    expect(texts.get(key, replacements)).toBe(text);
  });

  // Reported keys are remembered for the whole module, so an earlier `get` of `Needed` would leave
  // this log empty.
  it('is missed once where it is needed, and not at all where it may be left out', () => {
    const log = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    texts.getText('Optional');
    texts.get('Needed');
    texts.get('Needed');
    expect(log.mock.calls).toEqual([['No text: Needed']]);
  });

  it('has a default only where its key is missing', () => {
    expect(texts.getWithDefault('Empty', undefined, 'default')).toBe('');
    expect(texts.getWithDefault('Missing', undefined, 'default')).toBe('default');
  });

  it.each([
    ['Limit', 12.5],
    ['Rows', 3],
    ['Hello', NaN],
    ['Missing', NaN],
  ])('%s as a number is %d', (key, number) => {
    expect(texts.getNumber(key)).toBe(number);
  });

  it('does not change with the record that the store was built from', () => {
    const source = { List: ['a'] };
    const store = new Properties(source);
    source.List.push('b');
    expect(store._data).toEqual({ List: ['a'] });
    expect(new Properties('no map')._data).toEqual({});
  });
});
