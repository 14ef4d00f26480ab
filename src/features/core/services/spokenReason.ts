import { lenient, record, text } from '@common/shape';
import { refusalOf } from './refusal';

const named = lenient(record({ error: text }));
/** All that the host's server says by itself: the status, alone or with its standard phrase. */
const NO_WORDS =
  /^\s*\d*\s*(Bad Request|Unauthorized|Forbidden|Not Found|Method Not Allowed|Request Time-?out|Conflict|Gone|Too Many Requests|Internal Server Error|Not Implemented|Bad Gateway|Service (Temporarily )?Unavailable|Gateway Time-?out)?\s*$/i;

/** Why the host has refused, if the `error` of its answer has words for a member. */
export function spokenReason(failure: unknown): string {
  const said = refusalOf(failure).status === 0 ? '' : (named(failure)?.error ?? '');
  return NO_WORDS.test(said) ? '' : said;
}
