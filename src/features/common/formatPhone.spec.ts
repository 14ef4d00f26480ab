/*
 * Checks that ten digits are formatted whatever separates them, while eleven, nine or none give
 * nothing.
 */
import { formatPhone } from './formatPhone';

it.each([
  ['000.111 22-22', '(000) 111-2222'],
  [6045550123, '(604) 555-0123'],
  ['1 604 555 0123', ''],
  ['604 555 012', ''],
  [undefined, ''],
])('writes the phone number %s as "%s"', (phone, text) => expect(formatPhone(phone)).toBe(text));
