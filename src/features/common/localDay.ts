const DAY = /^(\d{4})-(\d\d)-(\d\d)$/;

/** The start of the day "2018-03-05" where the device is; nothing when the text names no day. (`new Date` would read it as a moment in Greenwich.) */
export function localDay(text: string): Date | undefined {
  const [, year, month, day] = (DAY.exec(text) ?? []).map(Number);
  const date = new Date(year, month - 1, day);
  return date.getMonth() === month - 1 && date.getDate() === day ? date : undefined;
}

/** The day of a moment where the device is, as "2018-03-05". */
export function dayText(date: Date): string {
  return [String(date.getFullYear()).padStart(4, '0'), date.getMonth() + 1, date.getDate()]
    .map((part) => String(part).padStart(2, '0'))
    .join('-');
}

/** A moment of that day both where the device is and in Greenwich, whose day the host is sent. */
export function dayToSend(moment: Date): Date {
  const inGreenwich = Date.UTC(moment.getFullYear(), moment.getMonth(), moment.getDate());
  return new Date(Math.max(startOfDay(moment).getTime(), inGreenwich));
}

/** The start of a moment's day where the device is, or of the day that lies so many days after it. */
export function startOfDay(moment: Date, daysLater = 0): Date {
  return new Date(moment.getFullYear(), moment.getMonth(), moment.getDate() + daysLater);
}
