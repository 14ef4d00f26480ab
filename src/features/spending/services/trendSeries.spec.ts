/*
 * Checks how spending is summed by week and by month, and how amounts become chart lines and pie
 * paths. The groupings count back from the current day, so their tests set the clock first, and
 * real timers return after each test.
 */
import { areaChart, pieSlices } from './chartShapes';
import { lastMonths } from './timeFrameHelper';
import { getDataGroupByMonth, getDataGroupByWeek } from './trendSeries';

/**
 * Late in the local evening, when the UTC day is already the next one in zones west of it.
 */
const spent = (day: string, netSpending: number) => ({ date: new Date(`${day}T23:30`), netSpending });
const todayIs = (day: string) => vi.useFakeTimers({ now: new Date(`${day}T12:00`) });

afterEach(() => vi.useRealTimers());

// The 7th still belongs to the week of the 1st. Halves round upwards, so 12.5 cents count as 13
// but -12.5 as -12.
it.each([
  ['2023-02-07', 5, '2023-02-01', 5],
  ['2023-02-08', 0.125, '2023-02-08', 0.13],
  ['2023-02-21', -0.125, '2023-02-15', -0.12],
  ['2023-02-28', 5, '2023-02-22', 5],
  ['2024-02-29', 5, '2024-02-29', 5],
  ['2024-01-31', 5, '2024-01-29', 5],
])('what was spent on %s, %d, counts in the week of %s as %d', (day, netSpending, week, amount) => {
  todayIs('2024-02-29');
  // Thirteen months back from February 2024 start in February 2023, so the 99 of January finds no
  // week.
  const weeks = getDataGroupByWeek([spent(day, netSpending), spent('2023-01-31', 99)], 13);
  expect(weeks.filter((one) => one.amount)).toEqual([{ week, amount }]);
});

it('gives every month five weeks, also a short February, seen from the last day of a long month', () => {
  todayIs('2023-03-31');
  const weeks = getDataGroupByWeek([], 2).map(({ week }) => week.slice(5));
  expect(weeks.join(' ')).toBe('02-01 02-08 02-15 02-22 02-28 03-01 03-08 03-15 03-22 03-29');
  expect(lastMonths(5)).toEqual({ fromDate: '2022-11-01', toDate: '2023-03-31' });
});

it('lists thirteen months, the newest first', () => {
  todayIs('2024-03-31');
  // February 2024 comes to 1.5 - 4 = -2.5, and the 9 lies a month too far back.
  const months = getDataGroupByMonth([spent('2024-02-29', -4), spent('2024-02-01', 1.5), spent('2023-02-28', 9)]);
  expect(months.map(({ amount }) => amount)).toEqual([0, -2.5, ...Array<number>(11).fill(0)]);
  expect([months[0].month, months[12].month]).toEqual(['2024-03', '2023-03']);
});

// The highest amount is at y 0 and nothing at y 100, so 10 of 40 is at 75. A negative amount is
// drawn as nothing.
it.each([
  [[40, -5, 10], '0,0 50,100 100,75'],
  [[0, -5, 0], '0,100 50,100 100,100'],
])('plots the weeks %j at %s', (amounts, line) => {
  const weeks = ['2024-03-01', '2024-03-08', '2024-03-15'].map((week, i) => ({ week, amount: amounts[i] }));
  expect(areaChart(weeks).line).toBe(line);
});

// An arc whose two ends coincide is not drawn, so the path goes by way of the bottom.
it('draws a slice that is nearly the whole pie through the other side', () => {
  expect(pieSlices([1e6, 1])[0].path).toBe('M0 0L0 -1A1 1 0 0 1 0 1A1 1 0 0 1 0 -1Z');
});

it('cuts a pie clockwise from the top, and leaves the only slice whole and in place', () => {
  expect(pieSlices([1, 1]).map(({ path }) => path)).toEqual([
    'M0 0L0 -1A1 1 0 0 1 1 0A1 1 0 0 1 0 1Z',
    'M0 0L0 1A1 1 0 0 1 -1 0A1 1 0 0 1 0 -1Z',
  ]);
  expect(pieSlices([3])).toEqual([{ path: expect.not.stringContaining('L') as string, outward: { x: 0, y: 0 } }]);
});
