import { toTwoDecimals } from '@common/money';
import { isAndroid } from '@common/platform';
import { NumberKind, displayMark, typedNumber, withoutFurtherDecimals } from './typedNumber';

/**
 * How a number input treats its text. An empty text is always the value `null`, and the other way round.
 * A text that is not one number is NaN, which no form lets through.
 */
export interface NumberFormat {
  /** The keyboard that has every key the field needs. */
  keyboard(): 'numeric' | 'decimal' | 'text';
  /** A number that the field takes, to be shown to a member whose text is none. */
  readonly example: number;
  /** What stays of an entry while it is typed. */
  clean(typed: string, isPasted?: boolean): string;
  read(text: string): number | string;
  /** The text for a value that the screen has set. */
  show(value: number | string): string;
  /** Reading rounds, and the text follows once the member has left the field. */
  readonly rounds?: boolean;
}

/** For a field that takes any number of decimals. */
const MOST_PLACES = 10;

/** The decimal keypad has only the mark of the device's region: a comma for English in Germany, too. */
const keyboardWith = (mark: string) => ((1.5).toLocaleString(navigator.language) === `1${mark}5` ? 'decimal' : 'text');

/** Only Android has a minus on its keypad. */
function keyboardFor({ places, canBeNegative }: NumberKind) {
  if (canBeNegative && !isAndroid()) return 'text';
  return places ? keyboardWith(displayMark()) : 'numeric';
}

function exampleOf({ places, sign }: NumberKind): number {
  if (!places) return 12;
  return sign === '$' ? 1234.56 : 4.25;
}

/** With a point and without groups. No decimal that the value has is lost. */
export function plainDecimal(value: number | string, fewestPlaces = 0): string {
  const digits = { minimumFractionDigits: fewestPlaces, maximumFractionDigits: MOST_PLACES, useGrouping: false };
  return Number(value).toLocaleString('en-US', digits);
}

function typing(kind: NumberKind): Pick<NumberFormat, 'keyboard' | 'example' | 'clean'> {
  return {
    keyboard: () => keyboardFor(kind),
    example: exampleOf(kind),
    clean: (typed, isPasted) => withoutFurtherDecimals(typed, kind, isPasted),
  };
}

/** A number in the display language, shown with at least so many decimals. */
function numberOf(kind: NumberKind, placesShown = 0): NumberFormat {
  return {
    ...typing(kind),
    read: (text) => Number(typedNumber(text, kind) ?? NaN),
    show(value) {
      if (!Number.isFinite(Number(value))) return '';
      return plainDecimal(value, Number(value) === 0 ? 0 : placesShown).replace('.', displayMark());
    },
  };
}

/** The same, held as text with a point: the host or a rule wants it as it was written. */
function textOf(kind: NumberKind): NumberFormat {
  return {
    ...typing(kind),
    read: (text) => typedNumber(text, kind) ?? NaN,
    show: (value) => String(value).replace('.', displayMark()),
  };
}

function rounded(format: NumberFormat, round: (value: number) => number): NumberFormat {
  return { ...format, read: (text) => round(Number(format.read(text))), rounds: true };
}

const amount = numberOf({ places: 2, sign: '$' }, 2);
const wholeNumber = numberOf({});
const quantity = numberOf({ places: MOST_PLACES, canBeNegative: true });

function discount(sign: '$' | '%'): NumberFormat {
  const format = numberOf({ places: MOST_PLACES, sign, canBeNegative: true });
  return { ...rounded(format, toTwoDecimals), keyboard: amount.keyboard };
}

/** Every kind of number that a member types. */
export const FORMATS = {
  /** A code or a card number: its leading zeros count, so it is held as text. */
  digits: {
    keyboard: () => 'numeric',
    example: 1234,
    clean: (typed) => typed.replace(/\D/g, ''),
    read: String,
    show: String,
  },
  /** Years, ages and counts. */
  wholeNumber,
  /** Cents are cut off. */
  wholeDollars: {
    ...rounded(amount, Math.floor),
    keyboard: wholeNumber.keyboard,
    example: 1234,
    show: wholeNumber.show,
  },
  /** Dollars and cents. */
  amount,
  /** The same, of a money request. */
  zqMDecimal: amount,
  /** To be exchanged: some currencies have three decimals. */
  foreignAmount: numberOf({ places: 3, sign: '$' }, 3),
  /** The rate of a calculator, in percent. */
  rate: numberOf({ places: 3, sign: '%' }, 3),
  tax: numberOf({ places: 2, sign: '%' }),
  /** A lone minus is its beginning: not yet a number, and not yet a mistake. */
  quantity: { ...quantity, read: (text) => (text === '-' ? text : quantity.read(text)) },
  discountInDollars: discount('$'),
  discountInPercent: discount('%'),
  /** Some of these amounts must be whole. */
  amountAsText: { ...textOf({ places: 2, sign: '$' }), example: 1234 },
  percentAsText: textOf({ places: 2, sign: '%' }),
  /** The amount of an alert, which a balance below zero may have. */
  zqMStringToNumber: textOf({ places: 2, sign: '$', canBeNegative: true }),
} satisfies Record<string, NumberFormat>;

export type NumberFormatName = keyof typeof FORMATS;
