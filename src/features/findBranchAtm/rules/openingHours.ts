import { dateText } from '@common/dateText';
import { Day } from '../services/records';

const TIME = /^(\d{1,2}):(\d\d)/;

/** "17:00" gives "5:00PM". What is no time stays as it is. */
export function formatTime(timeStr: string): string {
  const [, hours, minutes] = TIME.exec(timeStr) ?? [];
  if (!hours) return timeStr;
  // A day on which no clock is changed.
  return dateText(new Date(2015, 11, 2, Number(hours), Number(minutes)), 'h:mma');
}

/** The days in their order, each with the times at which it is open. */
export function weekOf(days: readonly Day[]): { label: string; intervals: string[] }[] {
  return [...days]
    .sort((one, other) => one.dayOfWeek - other.dayOfWeek)
    .map(({ label, hours }) => ({ label, intervals: hours.map(({ o, c }) => `${formatTime(o)} - ${formatTime(c)}`) }));
}
