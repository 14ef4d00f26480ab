/*
 * Checks that days are read and written in the device's own time zone.
 */
import { dayText, localDay } from './localDay';

it('reads a day where the device is, not in Greenwich', () => {
  expect(localDay('2018-03-05')).toEqual(new Date(2018, 2, 5));
  expect(dayText(new Date(2018, 2, 5, 23, 59))).toBe('2018-03-05');
});

// February 30 would roll over into March, so its month no longer matches.
it.each(['2018-02-30', '2018-13-01', '2018-3-5', '2018-03-05T10:00:00', ''])('takes "%s" for no day', (text) => {
  expect(localDay(text)).toBeUndefined();
});
