import { joined } from '@common/shape';
import { EmailContact, PhoneContact } from './memberConfig';

export interface ContactMethods {
  readonly emails: readonly EmailContact[];
  readonly phones: readonly PhoneContact[];
}

/** An address or a phone to which alerts go. */
export interface ContactReference {
  readonly type: 'Email' | 'Phone';
  readonly id: number;
  /** The address or the number. */
  readonly title: string;
  readonly enabled: boolean;
}

export interface Contact extends ContactReference {
  /** The host's own. */
  readonly record: EmailContact | PhoneContact;
}

/** The addresses first, then the phones. */
export function contactsOf({ emails, phones }: ContactMethods): Contact[] {
  return joined([
    emails.map((email) => contact('Email', email.emailId, email.email, email)),
    phones.map((phone) => contact('Phone', phone.phoneId, phone.number, phone)),
  ]);
}

/** The host numbers addresses and phones apart, so one of each may have the same id. */
export function isSameContact(one: ContactReference, other: ContactReference): boolean {
  return one.type === other.type && one.id === other.id;
}

function contact(type: Contact['type'], id: number, title: string, record: Contact['record']): Contact {
  return { type, id, title, enabled: record.enabled === true, record };
}
