/*
 * Turns an error of the alert form into the message shown for it and the field it belongs to,
 * which is undefined for a general error.
 */
import { Properties } from '@common/properties';
import { AlertError } from './alertOutcome';

export interface AlertProblem {
  /** "no_account", or the host's name of the attribute. */
  readonly field?: string;
  readonly message: string;
}

export function problemOf(error: AlertError, texts: Properties): AlertProblem {
  return { field: error.reason, message: texts.getText(`AddAlerts.ErrorMsg${subjectOf(error)}.Label`) };
}

function subjectOf({ type, reason }: AlertError): string {
  if (type === 'general') return 'Default';
  if (type === 'accounts') return 'Account';
  // AMOUNT_LIMIT, ALERT_FREQUENCY and BALANCE_TYPE share one text.
  return reason === 'TRANSACTION_TYPE' ? 'TransactionType' : 'Attributes';
}
