import { signOf } from '@common/money';
import { BalanceFlags } from './quickviewData';

const LONG = 4;

/** What the style sheet must know of an amount: how long it is, and whether it is owed. */
export function balanceFlags(value = 0): BalanceFlags {
  const digits = Math.floor(Math.log10(Math.abs(value))) + 1;
  return {
    balanceLengthFlag: digits >= LONG ? `over${digits}` : '',
    negativeBalanceFlag: signOf(value) < 0 ? 'negative' : '',
  };
}
