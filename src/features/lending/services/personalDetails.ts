import { dateText } from '@common/dateText';
import { birthDay } from '../directives/consentAge';
import { Application } from './application';

/** The name and the date of birth on file, as they are shown. */
export function personalDetails({ firstName, lastName, dateOfBirth }: Application['personalInfo']) {
  const born = birthDay(dateOfBirth);
  return { name: [firstName, lastName].join(' '), born: born ? dateText(born, 'mediumDate') : '' };
}
