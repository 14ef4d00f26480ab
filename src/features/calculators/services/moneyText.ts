import { signOf } from '@common/money';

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

/** The page itself tells the language of amounts within messages; the device's language plays no part. */
export function isFrench(): boolean {
  return window.location.href.includes('/lang/fr');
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

  const sign = signOf(value) < 0 && use.showNegtiveSymbol ? '-' : '';
  const symbol = use.showDollarSymbol ? use.dollarSymbol : '';
  const grouped = use.showDollarSeparator ? dollars.replace(/\B(?=(\d{3})+$)/g, () => use.dollarDelimiter) : dollars;

  if (use.locale === 'fr') return `${sign}${grouped}${use.showCents ? `,${cents}` : ''}${symbol && `&nbsp;${symbol}`}`;
  return `${sign}${symbol}${grouped}${use.showCents ? `.${cents}` : ''}`;
}
