import { dateText } from '@common/dateText';
import { Properties } from '@common/properties';
import { lenient, record, text } from '@common/shape';
import { withFrench } from '@common/spoken';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { refusalOf } from '@core/services/refusal';

const namedFailure = lenient(record({ error: text }));
/** All that the host's server says by itself: the status, alone or with its standard phrase. */
const NO_WORDS =
  /^\s*\d*\s*(Bad Request|Unauthorized|Forbidden|Not Found|Method Not Allowed|Request Time-?out|Conflict|Gone|Too Many Requests|Internal Server Error|Not Implemented|Bad Gateway|Service (Temporarily )?Unavailable|Gateway Time-?out)?\s*$/i;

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
  const said = refusalOf(failure).status === 0 ? '' : (namedFailure(failure)?.error ?? '');
  const reason = NO_WORDS.test(said) ? texts.get('Common.Error1.Description') : said;
  return { title: texts.get('Common.Error1.Title'), details: [reason] };
}
