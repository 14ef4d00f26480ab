const DATE_TIME = /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:\.(\d{1,3}))?)?)?$/;

/** The moment of "2018-03-05T09:30:00" where the device is, which not every web view reads so by itself. Not a number when the text names no moment. */
export function localTime(text = ''): number {
  const parts = DATE_TIME.exec(text);
  if (!parts) return Date.parse(text);
  const [year, month, day, ...time] = parts.slice(1).map((part) => Number(part ?? 0));
  const [hour, minute, second, millisecond] = time;
  const date = new Date(year, month - 1, day, hour, minute, second, millisecond);
  return date.getMonth() === month - 1 && date.getDate() === day ? date.getTime() : NaN;
}
