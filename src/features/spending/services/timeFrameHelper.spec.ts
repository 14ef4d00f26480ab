/*
 * Freezes the clock late on a given local day and checks the dates reckoned from it, among them
 * leap days, a year's end and an unknown key.
 */
import { getFromDateEndDate } from './timeFrameHelper';

afterEach(() => vi.useRealTimers());

it.each([
  ['2024-02-29', undefined, '2024-02-01', '2024-02-29'],
  ['2024-02-29', 'last-week', '2024-02-01', '2024-02-29'],
  ['2024-03-31', 'last-month', '2024-02-01', '2024-02-29'],
  ['2024-01-15', 'last-month', '2023-12-01', '2023-12-31'],
  ['2024-03-31', 'this-year', '2024-01-01', '2024-03-31'],
  ['2024-02-29', 'this-month-last-year', '2023-02-01', '2023-02-28'],
])('on %s, "%s" is from %s to %s', (today, key, fromDate, toDate) => {
  // Read as local time, having no zone.
  vi.useFakeTimers({ now: new Date(`${today}T23:30:00`) });
  expect(getFromDateEndDate(key)).toEqual({ fromDate, toDate });
});
