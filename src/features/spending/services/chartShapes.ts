import { sum } from '@common/sum';
import { WeekAmount } from './trendSeries';

export interface Slice {
  /** Within a pie of radius 1 around the origin. */
  readonly path: string;
  /** From the centre through the middle of the slice, of length 1; of length 0 for the whole pie. */
  readonly outward: { readonly x: number; readonly y: number };
}

const WHOLE_PIE: Slice = { path: 'M0 -1A1 1 0 0 1 0 1A1 1 0 0 1 0 -1Z', outward: { x: 0, y: 0 } };

/** One slice for each amount, clockwise from the top. The amounts are above 0. */
export function pieSlices(amounts: readonly number[]): Slice[] {
  if (amounts.length === 1) return [WHOLE_PIE];
  const total = sum(amounts);
  let turned = 0;
  return amounts.map((amount) => {
    const [from, share] = [turned, amount / total];
    turned += share;
    const [start, middle, end] = [from, from + share / 2, turned].map(onCircle);
    // In two arcs: one that ends where it has begun is not drawn, and nearly the whole pie does.
    const arcs = [middle, end].map(({ x, y }) => `A1 1 0 0 1 ${x} ${y}`);
    return { path: `M0 0L${start.x} ${start.y}${arcs.join('')}Z`, outward: middle };
  });
}

function onCircle(turns: number): { x: number; y: number } {
  const angle = turns * 2 * Math.PI;
  return { x: short(Math.sin(angle)), y: short(-Math.cos(angle)) };
}

/** A month's stretch of the time axis, in percent of the chart's width. */
export interface MonthStretch {
  /** "YYYY-MM" */
  readonly month: string;
  readonly left: number;
  readonly width: number;
  readonly amount: number;
}

export interface AreaChart {
  /** Points within a square of 100. */
  readonly line: string;
  readonly months: readonly MonthStretch[];
}

/** Days are counted in UTC, where all are equally long. A week in which more came back than went out lies at 0. */
export function areaChart(weeks: readonly WeekAmount[]): AreaChart {
  const [first, last] = [Date.parse(weeks[0].week), Date.parse(weeks[weeks.length - 1].week)];
  const highest = Math.max(...weeks.map(({ amount }) => amount));
  const xOf = (day: string): number => short(((Date.parse(day) - first) / (last - first)) * 100);
  const yOf = (amount: number): number => (amount > 0 ? short(100 - (amount / highest) * 100) : 100);

  const months = [...new Set(weeks.map(({ week }) => week.slice(0, 'YYYY-MM'.length)))];
  const edges = [...months.map((month) => xOf(`${month}-01`)), 100];
  const amountOf = (month: string): number =>
    sum(weeks.filter(({ week }) => week.startsWith(month)).map(({ amount }) => amount));
  return {
    line: weeks.map(({ week, amount }) => `${xOf(week)},${yOf(amount)}`).join(' '),
    months: months.map((month, i) => ({
      month,
      left: edges[i],
      width: edges[i + 1] - edges[i],
      amount: amountOf(month),
    })),
  };
}

function short(coordinate: number): number {
  return Number(coordinate.toFixed(4)) || 0;
}
