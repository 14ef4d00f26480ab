import { dateText } from '@common/dateText';
import { Properties } from '@common/properties';
import { withFrench } from '@common/spoken';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { spokenReason } from '@core/services/spokenReason';

/** What has not happened although the member asked for it. */
export const notDone = withFrench({
  'The transaction has not been rejected.': 'La transaction n’a pas été rejetée.',
  'The message has not been deleted.': 'Le message n’a pas été supprimé.',
});

/** The day on which a message was sent or a transaction entered. */
export function entryDay(moment: Date | undefined): string {
  return moment ? dateText(moment, 'MM-dd-yyyy') : '';
}

/** The error box of the messages' screens. Given a refusal that the host has put into words, it tells those. */
export function errorBox(texts: Properties, failure?: unknown): ErrorMessageModel {
  const reason = spokenReason(failure) || texts.get('Common.Error1.Description');
  return { title: texts.get('Common.Error1.Title'), details: [reason] };
}
