/*
 * Checks what counts as an e-mail address, a Canadian business number and an invoice number.
 */
import { texts } from '../testing/fixtures';
import { craValidator, emailValidator, validateInvoiceNumber } from './validators';

describe('an e-mail address', () => {
  it.each(['A@EXAMPLE.COM', 'a.b+c@mail.example.co', 'a@example.', 'a@example.zuerich', 'a@example.xn--p1ai'])(
    'may be %s',
    (address) => expect(emailValidator(address)).toBe(true),
  );

  it.each(['a@example', 'a@example.con', 'a@@example.com', '.a@example.com', 'a@-example.com', ' a@example.com'])(
    'may not be "%s"',
    (address) => expect(emailValidator(address)).toBe(false),
  );
});

// True means wrong here. 123456782 passes the checksum: with every second digit doubled, and 9
// taken from results above 9, it adds up to 40, while 123456783 gives 41. 200000008 adds up to 10
// and fails only by its first digit.
describe('a business number', () => {
  it.each([
    [' 123456782RT0001 ', false],
    ['800000002RT0001', false],
    [undefined, false],
    ['  ', null],
    ['123456783RT0001', true],
    ['200000008RT0001', true],
    ['123456782RT0000', true],
    ['123456782rt0001', true],
    ['123456782 RT0001', true],
  ])('"%s" is wrong: %s', (text, isWrong) => expect(craValidator(text)).toBe(isWrong));
});

describe('an invoice number', () => {
  it.each(['INV-0042', '2024a', 'A1 ', '1', 'Draft'])('may be "%s"', (number) => {
    expect(validateInvoiceNumber(number, texts)).toBe(true);
  });

  it.each(['', '-12', '12-', 'A--1', 'A B1', 'Redraft1', 'DRAFT'])('may not be "%s"', (number) => {
    expect(validateInvoiceNumber(number, texts)).toBe(false);
  });
});
