/*
 * Tests the rules of the set-up that need no screen: the form of a passcode, the comparison of two
 * entries, the text of an error code and the card chosen at first. The tables sit at the edges
 * where neighbouring inputs part.
 */
import { Card, offeredCards, preselectedCard } from './cardChoice';
import { checkNewPasscode, patternVerify } from './paymentPasscodeVerifyService';
import { PaymentServiceProvisionErrorCodes } from './paymentServiceProvisionErrorCodes';

// 4 and 12 digits pass, 3 and 13 do not. Digits of other scripts fail too, because the pattern
// takes 0 to 9 alone.
it.each([
  ['1111', true],
  ['012345678901', true],
  ['123', false],
  ['0123456789012', false],
  ['12a4', false],
  [' 1234', false],
  ['1234\n', false],
  ['١٢٣٤', false],
  [undefined, false],
])('the passcode %j is valid: %s', (passcode, isValid) => expect(patternVerify(passcode)).toBe(isValid));

const LENGTH = 'Passcode.Error5.Description';

it.each([
  ['1234', '1234', false, false, []],
  ['', '', true, true, [LENGTH]],
  ['1234', '01234', false, true, ['differ']],
  ['123', '1234', true, true, [LENGTH, 'differ']],
])('a new passcode entered as %j and %j', (first, second, firstIsWrong, secondIsWrong, problems) =>
  expect(checkNewPasscode(first, second, 'differ')).toEqual({ firstIsWrong, secondIsWrong, problems }),
);

// The text compares codes as strings, but `isCustomError` compares strictly, so '403' reads like
// 403 without being custom. 0 is falsy and counts as no code.
it.each([
  [4051, '(Error code 4051)', false],
  [4069, '(Error code 4069)', false],
  ['500', '(Error code 500)', false],
  [403, '(Error code 403)', true],
  ['403', '(Error code 403)', false],
  [4006, '(Error code 0000)', false],
  ['<img src=x>', '(Error code 0000)', false],
  [0, '', false],
])('the error code %j reads %j', (code, text, isCustom) => {
  const codes = new PaymentServiceProvisionErrorCodes();
  codes.setErrorCode(code);
  expect([codes.getErrorCode(), codes.isCustomError()]).toEqual([text, isCustom]);
});

describe('the card that is chosen to begin with', () => {
  const card = (name: string, defaultOf?: string, cardTspStatus = 'ACTIVE'): Card => ({
    cardHashCode: name,
    maskedCardPan: name,
    cardTspStatus,
    deviceList: [
      { deviceId: 'here', defaultCard: false },
      { deviceId: defaultOf, defaultCard: true },
    ],
  });

  // In the first case B and C are both the default here and C wins. In the second A would win,
  // were it not suspended.
  it.each([
    ['the last that pays here', [card('A', 'elsewhere'), card('B', 'here'), card('C', 'here')], 'here', 'C'],
    ['else the first that is offered', [card('A', 'here', 'SUSPENDED'), card('B'), card('C')], 'here', 'B'],
    ['the first while the device is unknown', [card('A'), card('B', '')], '', 'A'],
  ])('is %s', (_, cards, device, chosen) =>
    expect(preselectedCard(offeredCards(cards), device)?.cardHashCode).toBe(chosen),
  );
});
