/*
 * Pins the edges: 999.99 has three whole digits and gets no length mark, and -0.004 is not owed.
 */
import { balanceFlags } from './balanceFlags';

it.each([
  [-1234.56, 'over4', 'negative'],
  [1000, 'over4', ''],
  [999.99, '', ''],
  [1_000_000, 'over7', ''],
  [-0.5, '', 'negative'],
  [-0.004, '', ''],
  [0, '', ''],
])('%d is marked "%s" and "%s"', (value, balanceLengthFlag, negativeBalanceFlag) => {
  expect(balanceFlags(value)).toEqual({ balanceLengthFlag, negativeBalanceFlag });
});
