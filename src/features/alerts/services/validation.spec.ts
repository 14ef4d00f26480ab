/*
 * Pins down the checks on addresses, phone numbers and nicknames with tables of input and expected
 * fault. The kept contacts come from the shared test configuration, so the duplicates here depend
 * on its values.
 */
import { EMAIL, PHONE } from '../testing/configuration';
import { validateEmail, validateNickname, validatePhone } from './validation';

it.each([
  ['Bob.smith@example.ca', ''],
  ['boB@example.ca', 'required'],
  ['bob@Example.ca', 'required'],
  ['bob@firm.info', 'required'],
  ['bob@example.ca ', 'required'],
  ['Anna@example.com', 'duplicated'],
])('the address "%s" has the fault "%s"', (address, errorType) => {
  // An empty fault means valid, so !errorType gives the flag that belongs to it.
  expect(validateEmail(address, [EMAIL])).toEqual({ valid: !errorType, errorType });
});

it.each([
  ['604 555 0199', ''],
  ['604-555-0199', 'required'],
  ['604555019', 'required'],
  ['16045550199', 'required'],
  ['604 555 0143', 'duplicated'],
])('the number "%s" has the fault "%s"', (number, errorType) => {
  expect(validatePhone(number, [PHONE]).errorType).toBe(errorType);
});

it.each([
  ['AB1', ''],
  ['OLD', ''],
  ['', 'required'],
  ['ABCDEF', 'invalid'],
  ['A-1', 'invalid'],
  ['ÉTÉ', 'invalid'],
  ['ALL', 'all'],
  ['OTHER', 'duplicated'],
])('the nickname "%s" has the fault "%s"', (nickname, errorType) => {
  // "OLD" is both the former nickname and a kept row, which shows that keeping one's own nickname
  // passes while "OTHER" is refused.
  expect(validateNickname(nickname, 'OLD', [{ title: 'OLD' }, { title: 'OTHER' }]).errorType).toBe(errorType);
});
