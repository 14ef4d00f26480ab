/*
 * Checks the balance series from the transactions to its padded ends, and the short labels of
 * amounts. Two helpers turn terse rows of numbers into booked transactions and pass them through
 * the same functions that the graph uses, so the cases cover these together. Days are counted from
 * today, so the series cases run with the clock held still.
 */
import {
  formatYAxis,
  getDailyBalanceFromTransactions,
  oldestDayAmount,
  padDataSeries,
  dateOfDay,
} from './balanceSeries';
import { BookedTransaction } from './QuickviewTransactionsService';

/** [day, amount, balance after it], the newest first. */
type Given = [day: number, amount: number, running: number];

/**
 * Fills in only what the series functions read; the cast covers the other fields. The date is
 * counted from the current day, so call this inside a test, once the clock is faked.
 */
const transaction = ([day, amount, running]: Given) =>
  ({
    effectiveDate: dateOfDay(day),
    amount: { value: amount },
    runningBalance: { value: running },
  }) as BookedTransaction;

function series(balance: number, given: Given[]): number[][] {
  const transactions = given.map(transaction);
  return padDataSeries(balance, oldestDayAmount(transactions), getDailyBalanceFromTransactions(transactions)).map(
    (point) => [point.day, point.balance],
  );
}

describe('the balance of the last 15 days', () => {
  // The day on which clocks go forward lies within the window.
  beforeEach(() => vi.useFakeTimers({ now: new Date(2018, 2, 16, 0, 30) }));
  afterEach(() => vi.useRealTimers());

  // For a single -20 on day -5 that leaves 480, the opening balance is 480 + 20 = 500. It is drawn
  // on day -14 and again on day -6, so that the line stays level until the step. With the oldest
  // day at -13 both of these fall on -14 and merge into one point; at -14 there is no room for
  // either.
  it.each<[string, number, Given[], number[][]]>([
    [
      'stays level without transactions',
      500,
      [],
      [
        [-14, 500],
        [0, 500],
      ],
    ],
    [
      'steps on the only day',
      480,
      [[-5, -20, 480]],
      [
        [-14, 500],
        [-6, 500],
        [-5, 480],
        [0, 480],
      ],
    ],
    [
      'steps today',
      500,
      [[0, -20, 500]],
      [
        [-14, 520],
        [-1, 520],
        [0, 500],
      ],
    ],
    [
      'starts with the only day',
      500,
      [[-14, -20, 500]],
      [
        [-14, 500],
        [0, 500],
      ],
    ],
    [
      'starts the day before the first transaction',
      250,
      [
        [-3, -50, 250],
        [-10, 50, 300],
      ],
      [
        [-14, 250],
        [-11, 250],
        [-10, 300],
        [-3, 250],
        [0, 250],
      ],
    ],
    [
      'has one day before the second',
      250,
      [
        [0, -50, 250],
        [-13, 50, 300],
      ],
      [
        [-14, 250],
        [-13, 300],
        [0, 250],
      ],
    ],
    [
      'begins with what there was before all of the oldest day',
      450,
      [
        [-2, -30, 450],
        [-2, -20, 480],
      ],
      [
        [-14, 500],
        [-3, 500],
        [-2, 450],
        [0, 450],
      ],
    ],
  ])('%s', (_, balance, given, points) => {
    expect(series(balance, given)).toEqual(points);
  });

  // Months count from zero, so the 2 is March. With today on the 16th the window opens on the 2nd:
  // the evening of the 1st would be day -15 and is moved to -14, and the 17th is moved from 1 to
  // 0.
  it.each([
    ['yesterday’s first moment', new Date(2018, 2, 15), -1],
    ['yesterday afternoon', new Date(2018, 2, 15, 17, 45), -1],
    ['tomorrow, as the host may call it already', new Date(2018, 2, 17, 1), 0],
    ['the evening before the window', new Date(2018, 2, 1, 23), -14],
  ])('has %s on its day, within the plot', (_, effectiveDate, day) => {
    const transactions = [{ ...transaction([0, 1, 5]), effectiveDate }];
    expect(getDailyBalanceFromTransactions(transactions)).toEqual([{ day, balance: 5 }]);
  });
});

// Math.round takes halves upwards, hence -999 for -999.5. The amount is rounded before its suffix
// is chosen, so 999.6 becomes 1000 and then 1.0k.
it.each([
  [0, '0'],
  [49.99, '50'],
  [-999.5, '-999'],
  [999.3, '999'],
  [999.6, '1.0k'],
  [1234.56, '1.2k'],
  [1250, '1.3k'],
  [-2500, '-2.5k'],
  [99_950, '100.0k'],
  [1_000_000, '1.0m'],
  [2_500_000_000, '2.5b'],
])('labels %d as %s', (value, label) => {
  expect(formatYAxis(value)).toBe(label);
});
