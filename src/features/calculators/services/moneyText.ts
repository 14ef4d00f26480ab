import { displayLocale } from '@common/displayLocale';

export interface MoneyTextSettings {
  locale: 'en' | 'fr';
  dollarDelimiter: string;
  showCents: boolean;
  dollarSymbol: string;
  showDollarSeparator: boolean;
  showDollarSymbol: boolean;
  showNegtiveSymbol: boolean;
}

export const defaultSettings: Readonly<MoneyTextSettings> = {
  locale: 'en',
  dollarDelimiter: ',',
  showCents: true,
  dollarSymbol: '$',
  showDollarSeparator: true,
  showDollarSymbol: true,
  showNegtiveSymbol: true,
};

export const frenchSettings = { locale: 'fr', dollarDelimiter: '&nbsp;' } as const;

/** The display language is that of amounts within messages, and so is the one that the page's address names. */
export function isFrench(): boolean {
  return displayLocale() === 'fr-ca' || window.location.href.includes('/lang/fr');
}

/** "4.790%", or "4,790%" in French. */
export function rateText(percent: number): string {
  const text = percent.toFixed(3);
  return `${isFrench() ? text.replace('.', ',') : text}%`;
}

/** The amount in the page's language, as HTML. */
export function convertToMoney(amount: number | string, settings?: Partial<MoneyTextSettings>): string {
  return formatMoney(amount, isFrench() ? { ...frenchSettings, ...settings } : settings);
}

/** The amount as HTML: $1,234.50, or 1&nbsp;234,50&nbsp;$ with the French settings. */
export function formatMoney(amount: number | string, settings?: Partial<MoneyTextSettings>): string {
  const use = { ...defaultSettings, ...settings };
  const value = Number(amount);
  const [dollars, cents] = Math.abs(value).toFixed(2).split('.');

  const sign = value < 0 && use.showNegtiveSymbol ? '-' : '';
  const symbol = use.showDollarSymbol ? use.dollarSymbol : '';
  const grouped = use.showDollarSeparator ? dollars.replace(/\B(?=(\d{3})+$)/g, () => use.dollarDelimiter) : dollars;

  if (use.locale === 'fr') return `${sign}${grouped}${use.showCents ? `,${cents}` : ''}${symbol && `&nbsp;${symbol}`}`;
  return `${sign}${symbol}${grouped}${use.showCents ? `.${cents}` : ''}`;
}
