import { displayLocale } from '@common/displayLocale';
import { typedAmount } from '@common/money';
import { speaksFrench } from '@common/spoken';

/** How a number input treats its text. An empty text is always the value `null`, and the other way round. */
export interface NumberFormat {
  /** The keyboard that has every key the field needs. */
  keyboard(): 'numeric' | 'decimal' | 'text';
  /** What stays of an entry. */
  clean(typed: string): string;
  /** What stays of a pasted text, where that differs. */
  cleanPasted?(pasted: string): string;
  /** The value of a cleaned text. */
  read(text: string): number | string | null;
  /** The text for a value that the screen has set. */
  show(value: number | string): string;
}

type Mark = '.' | ',';

const onlyDigits = (text: string): string => text.replace(/\D/g, '');
const onlyAmountSigns = (text: string): string => text.replace(/[^\d.,-]/g, '');
const numberOrNone = (value: number): number | null => (Number.isFinite(value) ? value : null);
export const displayMark = (): Mark => (displayLocale() === 'fr-ca' ? ',' : '.');

/** The decimal keypad has only the mark of the device's region: a comma for English in Germany, too. */
const keyboardWith = (mark: Mark) => ((1.5).toLocaleString(navigator.language) === `1${mark}5` ? 'decimal' : 'text');

/** Without grouping. `Intl` rounds the decimal text, where `toFixed` would make 1.00 of 1.005. */
function rounded(value: number | string, places: number): string {
  const digits = { minimumFractionDigits: places, maximumFractionDigits: places, useGrouping: false };
  return Number.isFinite(Number(value)) ? Number(value).toLocaleString('en-US', digits) : '';
}

/** Cuts, and never rounds. Whatever follows a second mark goes too. */
function cut(text: string, mark: Mark, places: number): string {
  const [whole, fraction] = text.split(mark);
  return fraction === undefined ? whole : whole + mark + fraction.slice(0, places);
}

/** A code or a card number: its leading zeros count, so it is held as text. */
export const digits: NumberFormat = { keyboard: () => 'numeric', clean: onlyDigits, read: String, show: String };

export const wholeNumber: NumberFormat = {
  keyboard: () => 'numeric',
  clean: onlyDigits,
  read: Number,
  show: (value) => rounded(value, 0),
};

/** A whole number that rounds a pasted amount down: 12.90 must not become 1290. */
export const wholeDollars: NumberFormat = {
  ...wholeNumber,
  cleanPasted(pasted) {
    const amount = typedAmount(pasted) ?? parseFloat(pasted);
    return rounded(Math.floor(amount), 0);
  },
};

/** The point is its only mark, in every language. A point alone is not a number. */
export function decimals(places: number): NumberFormat {
  return {
    keyboard: () => keyboardWith('.'),
    clean(typed) {
      const [whole, ...fraction] = typed.replace(/[^\d.]/g, '').split('.');
      return fraction.length ? `${whole}.${fraction.join('').slice(0, places)}` : whole;
    },
    read: Number,
    show: (value) => (value === 0 ? '0' : rounded(value, places)),
  };
}

/** Dollars and cents in the display language, held as a number; as none while the text is not one amount. */
export const amount: NumberFormat = {
  keyboard: () => keyboardWith(displayMark()),
  clean: (typed) => cut(onlyAmountSigns(typed), displayMark(), 2),
  read: (text) => typedAmount(text) ?? null,
  show: (value) => rounded(value, 2).replace('.', displayMark()),
};

/** Dollars and cents held as the text typed, for a screen that reads it with `typedAmount` when it is sent. */
export function amountAsText(mark: Mark): NumberFormat {
  return {
    keyboard: amount.keyboard,
    clean: (typed) => cut(onlyAmountSigns(typed), mark, 2),
    read: String,
    // A text that was typed earlier comes back as it was: "1.234" must not turn into an amount.
    show: (value) => (typeof value === 'number' ? rounded(value, 2).replace('.', mark) : value),
  };
}

/** Held as a fraction: 7.5 is 0.075. */
export const percentage: NumberFormat = {
  keyboard: () => keyboardWith(displayMark()),
  clean: (typed) => cut(typed.replace(displayMark() === ',' ? /[^\d,-]/g : /[^\d.-]/g, ''), displayMark(), 2),
  read(text) {
    const percent = /-?(\d+\.?\d*|\.\d+)/.exec(text.replace(',', '.'))?.[0];
    // Dividing by 100 would make 0.07549999999999999 of 7.55.
    return percent ? Number(`${percent}e-2`) : null;
  },
  show: (value) => (Number.isFinite(Number(value)) ? percentText(Number(value)) : ''),
};

function percentText(fraction: number): string {
  return String(Number(rounded(fraction * 100, 2))).replace('.', displayMark());
}

/** Refuses nothing, and holds the number that the text begins with: a quantity, which may be negative. */
export const leadingNumber: NumberFormat = {
  keyboard: () => 'text',
  clean: String,
  read: (text) => numberOrNone(parseFloat(text)),
  show: (value) => String(value).replace('.', displayMark()),
};

/** A French keypad has a comma in place of the point, but "1,000" must never be read as one dollar. */
export const withPoint = (typed: string): string => (speaksFrench() ? typed.replace(/,(\d{0,2})$/, '.$1') : typed);

/** Refuses nothing and holds the text, for rules that judge how a number is written. */
export const numberAsText: NumberFormat = {
  keyboard: () => keyboardWith('.'),
  clean: String,
  read: String,
  show: String,
};
