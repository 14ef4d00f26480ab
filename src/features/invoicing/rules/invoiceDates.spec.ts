/*
 * Checks how picked dates are brought into the allowed range, and how a term in days and a due
 * date follow from each other, also where time zones or a change of the clocks get in the way.
 */
import { allowedDates, datesOf, termDays } from './invoiceDates';

/**
 * Without an offset the text is read as local time, so the stubbed zones take effect.
 */
const at = (day: string, time = '00:00') => new Date(`${day}T${time}`);

describe('the dates of an invoice', () => {
  afterEach(() => vi.unstubAllEnvs());

  // The range runs from a year back plus a day to a year ahead less a day. From February 29, 2024
  // a year back lands on March 1, 2023, so the first day is March 2.
  it.each([
    { today: '2025-03-10', picked: ['2025-04-01', '2025-04-02'], kept: ['2025-03-10', '2025-04-02'] },
    { today: '2025-03-10', picked: ['2024-01-01', '2024-01-01'], kept: ['2024-03-11', '2024-03-11'] },
    { today: '2025-03-10', picked: ['2025-03-10', '2026-04-01'], kept: ['2025-03-10', '2026-03-09'] },
    { today: '2024-02-29', picked: ['2020-01-01', '2023-04-01'], kept: ['2023-03-02', '2023-04-01'] },
    { today: '2024-02-29', picked: ['2024-02-29', '2026-01-01'], kept: ['2024-02-29', '2025-02-28'] },
  ])('on $today, $picked becomes $kept', ({ today, picked, kept }) => {
    const dates = { issuedDate: at(picked[0], '14:30'), dueDate: at(picked[1], '09:00') };
    expect(allowedDates(dates, at(today, '16:00'))).toEqual({ issuedDate: at(kept[0]), dueDate: at(kept[1]) });
  });

  it('names the day of issue to the host, too, east of Greenwich', () => {
    vi.stubEnv('TZ', 'Europe/Berlin');
    const picked = { issuedDate: at('2025-03-05'), dueDate: at('2025-03-05') };
    const dates = allowedDates(picked, at('2025-03-10'));
    // Midnight of March 5 in Berlin is still 23:00 of March 4 in UTC, so a plain local midnight
    // would give the host the day before.
    expect([dates.issuedDate.toISOString().slice(0, 10), termDays(dates)]).toEqual(['2025-03-05', 0]);
  });

  it('counts calendar days across a change of the clocks, and finds the due date again', () => {
    vi.stubEnv('TZ', 'America/Toronto');
    const issuedDate = at('2025-03-01', '23:30');
    // Only 28 days and 23.5 hours pass between these two moments, as the clocks go forward on
    // March 9; the dates alone give 30.
    expect(termDays({ issuedDate, dueDate: at('2025-03-31') })).toBe(30);
    expect(datesOf(issuedDate, 30).dueDate).toEqual(at('2025-03-31', '23:30'));
  });
});
