import { DisplayLocale, displayLocale } from '@common/displayLocale';

/** What a field takes. */
export interface NumberKind {
  readonly places?: number;
  /** It may stand before or after the number, as the app itself writes it. */
  readonly sign?: '$' | '%';
  readonly canBeNegative?: boolean;
}

/** The thousands may be grouped, but for a rate. A group never begins with 0, as in "0,500". */
const WHOLE: Record<DisplayLocale, string> = {
  'en-us': String.raw`\d+|[1-9]\d{0,2}(?:,\d{3})+|[1-9]\d{0,2}(?:\s\d{3})+`,
  'fr-ca': String.raw`\d+|[1-9]\d{0,2}(?:\s\d{3})+`,
};
/** In French the point serves too, since some keypads have no comma. */
const MARK: Record<DisplayLocale, string> = { 'en-us': String.raw`\.`, 'fr-ca': '[.,]' };
const PERHAPS_THOUSANDS = /^\D*[1-9]\d{0,2}\.\d{3}\D*$/;
/** To a French field, "250,000" from an English page is a number with three decimals. */
const PERHAPS_ENGLISH_THOUSANDS = /^\D*[1-9]\d{0,2},\d{3}\D*$/;
/** Of more, a number keeps only the first ones: 1234567890123456.78 would go out as ….80. */
const MOST_DIGITS = 15;

export const displayMark = (): '.' | ',' => (displayLocale() === 'fr-ca' ? ',' : '.');

/**
 * The number that a member typed in the display language, with a point and without groups: "1234.50".
 * Nothing unless the whole text is one such number: "2,5" is none in English, nor is "1.234,56" in French.
 */
export function typedNumber(typed: string, kind: NumberKind): string | undefined {
  const [, polarity, whole = '', decimals = ''] = patternOf(kind).exec(typed.trim()) ?? [];
  if (!whole && !decimals) return undefined;
  if (displayLocale() === 'fr-ca' && kind.sign !== '%' && PERHAPS_THOUSANDS.test(typed)) return undefined;

  const digits = whole.replace(/\D/g, '');
  if ((digits + decimals).replace(/^0+/, '').length > MOST_DIGITS) return undefined;
  const minus = /[-−]/.test(polarity) ? '-' : '';
  return `${minus}${digits || 0}${decimals && `.${decimals}`}`;
}

/**
 * What stays of a text while it is typed: the decimals beyond those that the field takes are cut, so that "12.345"
 * becomes "12.34". A text that is no number for another reason stays as it is.
 */
export function withoutFurtherDecimals(typed: string, kind: NumberKind, isPasted = false): string {
  const { places = 0, sign } = kind;
  if (!patternOf({ ...kind, places: typed.length }).test(typed.trim())) return typed;
  if (isPasted && sign !== '%' && PERHAPS_ENGLISH_THOUSANDS.test(typed)) return typed;
  return typed.replace(new RegExp(`([${displayMark()}]\\d{${places}})\\d+`), '$1');
}

function patternOf({ places = 0, sign, canBeNegative }: NumberKind): RegExp {
  const language = displayLocale();
  const polarity = canBeNegative ? '[-−+]?' : '[+]?';
  const symbol = sign ? `\\s?[${sign}]?\\s?` : '';
  const whole = sign === '%' ? String.raw`\d+` : WHOLE[language];
  const decimals = `(?:${MARK[language]}(\\d{0,${places}}))?`;
  return new RegExp(`^(${polarity})${symbol}(${whole})?${decimals}${symbol}$`);
}
