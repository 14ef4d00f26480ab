/*
 * Checks repeated tokens, skipped values, tokens left unfilled, and replacement patterns such as
 * $& kept literal.
 */
import { TokenValues } from './tokenValues';

it.each([
  ['Call {0} or {0}', ['555'], 'Call 555 or 555'],
  ['{1} alone', ['a', 'b'], 'b alone'],
  ['{0} and {2}', ['$&'], '$& and {2}'],
])('%j with %j reads %j', (text, values, filled) => expect(new TokenValues().transform(text, values)).toBe(filled));
