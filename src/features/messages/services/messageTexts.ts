import { dateText } from '@common/dateText';
import { Properties } from '@common/properties';
import { lenient, record, text } from '@common/shape';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { refusalOf } from '@core/services/refusal';

const namedFailure = lenient(record({ error: text }));

/** The day on which a message was sent or a transaction entered. */
export function entryDay(moment: Date | undefined): string {
  return moment ? dateText(moment, 'MM-dd-yyyy') : '';
}

/** The error box of the messages' screens. Given a refusal that the host has put into words, it tells those. */
export function errorBox(texts: Properties, failure?: unknown): ErrorMessageModel {
  const isOfHost = refusalOf(failure).status !== 0;
  const hostsWords = isOfHost ? namedFailure(failure)?.error : undefined;
  return { title: texts.get('Common.Error1.Title'), details: [hostsWords || texts.get('Common.Error1.Description')] };
}
