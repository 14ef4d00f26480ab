import { date, lenient } from '@common/shape';
import { rule } from '@core/forms';
import dayjs from 'dayjs';

const AGE_OF_CONSENT = 19;

/** The date of birth as the host gives it; one without a time is a local day. Nothing when it cannot be read. */
export const birthDay = lenient(date);

/** Passes without a date of birth: that one is missing is another rule's business. */
export const consentAge = rule('consentAge', (dateOfBirth: unknown) => {
  const born = birthDay(dateOfBirth);
  return !born || !dayjs(born).add(AGE_OF_CONSENT, 'year').isAfter(dayjs(), 'day');
});
