/*
 * Turns rows of spending into one amount for each week or month of a trend. The rows are first
 * netted, then summed under a text key for their period; a calendar counted back from today looks
 * up those sums. A period without rows therefore gets 0, and rows outside the span drop out.
 */
import { dayText } from '@common/localDay';
import dayjs from 'dayjs';
import { monthOf } from './timeFrameHelper';
import { TrendRow } from './TrendsService';

export interface NetSpending {
  readonly date: Date;
  readonly netSpending: number;
}

export interface WeekAmount {
  /** Its first day, "YYYY-MM-DD". */
  readonly week: string;
  readonly amount: number;
}

export interface MonthAmount {
  /** "YYYY-MM" */
  readonly month: string;
  readonly amount: number;
}

/** This month, and as far back as the same month a year ago. */
export const TREND_MONTHS = 13;
const WEEK_STARTS = [1, 8, 15, 22, 29];

export function getRawData(rows: readonly TrendRow[]): NetSpending[] {
  // Negative where credits exceed what was spent.
  return rows.map(({ date, spent, credit }) => ({ date, netSpending: spent - credit }));
}

/** Five weeks a month, the oldest first. The fifth of a short February is dated the 28th, and stays empty. */
export function getDataGroupByWeek(rawData: readonly NetSpending[], numOfMonths: number): WeekAmount[] {
  // Each amount is rounded to cents before it is added; the monthly sums take amounts unrounded.
  const sums = sumsBy(rawData, weekOf, (amount) => Math.round(amount * 100) / 100);
  return monthsBack(numOfMonths)
    .reverse()
    .flatMap((month) => WEEK_STARTS.map((day) => month.date(Math.min(day, month.daysInMonth()))))
    .map((start) => dayText(start.toDate()))
    .map((week) => ({ week, amount: sums.get(week) ?? 0 }));
}

/** The newest first. */
export function getDataGroupByMonth(rawData: readonly NetSpending[]): MonthAmount[] {
  const sums = sumsBy(rawData, monthOf);
  return monthsBack(TREND_MONTHS)
    .map((start) => monthOf(start.toDate()))
    .map((month) => ({ month, amount: sums.get(month) ?? 0 }));
}

function weekOf(date: Date): string {
  // The 28th falls to the 22nd, so no sum has the date that the fifth week of a short February
  // bears.
  const start = WEEK_STARTS.findLast((day) => day <= date.getDate());
  return dayText(new Date(date.getFullYear(), date.getMonth(), start));
}

/**
 * In January 2024, a count of 3 gives January, December and November.
 */
function monthsBack(count: number): dayjs.Dayjs[] {
  const thisMonth = dayjs().startOf('month');
  return Array.from({ length: count }, (_, ago) => thisMonth.subtract(ago, 'month'));
}

/**
 * keyOf must write a period just as the caller later looks it up.
 */
function sumsBy(
  rawData: readonly NetSpending[],
  keyOf: (date: Date) => string,
  counted = (amount: number) => amount,
): Map<string, number> {
  const sums = new Map<string, number>();
  for (const { date, netSpending } of rawData) {
    const key = keyOf(date);
    sums.set(key, (sums.get(key) ?? 0) + counted(netSpending));
  }
  return sums;
}
