/*
 * Checks what the member typed and answers with a fault code, or with an empty one when it is
 * valid. Each check looks at the form first and at duplicates last, so a malformed entry is never
 * reported as duplicated.
 */
import { EmailContact, PhoneContact } from './memberConfig';

/**
 * The two shapes are told apart by valid: once it is false, errorType is known to be a real fault.
 */
export type Validation<Fault extends string> =
  { readonly valid: true; readonly errorType: '' } | { readonly valid: false; readonly errorType: Fault };

export type ContactFault = 'required' | 'duplicated';
export type NicknameFault = 'required' | 'invalid' | 'all' | 'duplicated';

const EMAIL = /[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,3}$/;
const PHONE = /^\d{10}$/;
const NICKNAME = /^[A-Z0-9]{1,5}$/;

const VALID = { valid: true, errorType: '' } as const;
const refused = <Fault extends string>(errorType: Fault) => ({ valid: false, errorType }) as const;

export function validateEmail(address: string, kept: readonly EmailContact[]): Validation<ContactFault> {
  if (!EMAIL.test(address)) return refused('required');
  return kept.some(({ email }) => email.toLowerCase() === address.toLowerCase()) ? refused('duplicated') : VALID;
}

export function validatePhone(typed: string, kept: readonly PhoneContact[]): Validation<ContactFault> {
  // Only white space is dropped: "604 555 0199" becomes ten digits and passes, while the hyphens
  // in "604-555-0199" stay and fail.
  const digits = typed.replace(/\s/g, '');
  if (!PHONE.test(digits)) return refused('required');
  return kept.some(({ number }) => number === digits) ? refused('duplicated') : VALID;
}

/** The nickname comes trimmed and in capitals. Keeping the former one is no duplicate. */
export function validateNickname(
  nickname: string,
  former: string,
  rows: readonly { readonly title: string }[],
): Validation<NicknameFault> {
  if (!nickname) return refused('required');
  if (!NICKNAME.test(nickname)) return refused('invalid');
  // "ALL" fits the pattern, so it needs a check of its own to be refused.
  if (nickname === 'ALL') return refused('all');
  return nickname !== former && rows.some(({ title }) => title === nickname) ? refused('duplicated') : VALID;
}
