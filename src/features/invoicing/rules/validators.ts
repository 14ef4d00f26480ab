import tlds from 'tlds';
import { Texts } from '../services/texts';

const ATOM = "[a-z0-9!#$%&'*+/=?^_`{|}~-]+";
const LABEL = '[a-z0-9](?:[a-z0-9-]*[a-z0-9])?';
const ADDRESS = new RegExp(`^${ATOM}(?:\\.${ATOM})*@(?:${LABEL}\\.)+([a-z0-9-]*)$`, 'i');

/** The package spells international names in their own script; an address has them in ASCII. */
const inAscii = (name: string): string => (/^[a-z]+$/.test(name) ? name : new URL(`http://${name}`).hostname);
let topLevelDomains: ReadonlySet<string> | undefined;

/** Whether the text is one acceptable address. Its domain ends in a known top-level domain, or in a dot. */
export function emailValidator(text: string): boolean {
  const ending = ADDRESS.exec(text)?.[1].toLowerCase();
  topLevelDomains ??= new Set(tlds.map(inAscii));
  return ending !== undefined && (ending === '' || topLevelDomains.has(ending));
}

const BUSINESS_NUMBER = /^([178]\d{8})RT(?!0000)\d{4}$/;

/** Whether the text is WRONG as a business number of the Canada Revenue Agency; null when it is blank. */
export function craValidator(text?: string | null): boolean | null {
  if (text === undefined || text === null) return false;
  if (!text.trim()) return null;
  const digits = BUSINESS_NUMBER.exec(text.trim())?.[1];
  return !digits || !passesLuhn(digits);
}

function passesLuhn(nineDigits: string): boolean {
  const weighted = [...nineDigits].map((digit, at) => Number(digit) * (at % 2 ? 2 : 1));
  return weighted.reduce((total, value) => total + (value > 9 ? value - 9 : value), 0) % 10 === 0;
}

export function validateInvoiceNumber(invoiceNumber: string, texts: Texts): boolean {
  const pattern = new RegExp(texts.get('invoiceNumberRegexValidator'), 'i');
  return pattern.test(invoiceNumber) || invoiceNumber === texts.get('invoiceDraftLabel');
}
