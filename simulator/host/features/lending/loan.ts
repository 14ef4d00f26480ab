import { refusal } from '../../answer';
import { send } from '../../inbox';
import { kept } from '../../kept';
import { Account, Member } from '../../members';
import { Query } from '../../method';
import { Visit } from '../../visit';
import { Fields, Form, formOnFile } from './onFile';

export const STATUSES = [
  'not-exist',
  'new-application',
  'pending-pre-approval',
  'pre-approved',
  'credit-review',
  'income-documents-pending',
  'income-documents-uploaded',
  'income-documents-failed',
  'funding-details-pending',
  'e-documents-pending',
  'e-documents-ready',
  'e-documents-failed',
  'cu-documents-pending',
  'funding-failed',
  'funded',
] as const;
export type Status = (typeof STATUSES)[number];

/** A member's one application. */
export interface Loan {
  status: Status;
  /** Work in the background takes no time here: it is done once the status has been told. */
  isStatusTold: boolean;
  readonly form: Form;
  readonly documents: Fields[];
  /** A new e-mail address counts once its code has come back. */
  emailChange?: { readonly address: string; readonly code: string; readonly until: number };
  account?: Account;
  /** What the signing partner knows the package by. */
  envelope?: string;
}

const fileOf = kept((member: Member) => ({ loan: newLoan(member, 'not-exist') }));

export function loanOf(member: Member): Loan {
  return fileOf(member).loan;
}

export function beginAt(member: Member, status: Status): void {
  fileOf(member).loan = newLoan(member, status);
}

/** The member's application, for an operation that only these stages allow. */
export function loanAt({ member }: Visit, ...stages: Status[]): Loan {
  const loan = loanOf(member);
  if (!stages.includes(loan.status)) throw refusal(409, { errorMessage: `The application is ${loan.status}.` });
  return loan;
}

/** Gives what the operation that caused the move answers. */
export function moveTo(loan: Loan, status: Status): { status: Status } {
  loan.status = status;
  loan.isStatusTold = false;
  return { status };
}

/** The steps that bind the member are confirmed by mail. */
export function confirmByMail({ bank, member }: Visit, { form }: Loan, text: string): void {
  send(bank, { to: String(form.emailInfo['emailAddress'] ?? member.email), text });
}

/** The one record that each of these operations is given. */
export function recordIn({ given }: Query): Fields {
  return fieldsOf(Array.isArray(given) ? given[0] : undefined);
}

export function fieldsOf(value: unknown): Fields {
  if (typeof value !== 'object' || value === null) throw refusal(400, ['The request is incomplete.']);
  return value as Fields;
}

function newLoan(member: Member, status: Status): Loan {
  const form = formOnFile(member);
  // An application that is put at a later stage needs something to have been asked for.
  if (status !== 'new-application') Object.assign(form.loanInfo, { loanAmount: 7500, termLength: 36 });
  return { status, isStatusTold: false, form, documents: [] };
}
