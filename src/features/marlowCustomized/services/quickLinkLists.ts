import { Properties } from '@common/properties';

export interface QuickLinksSettings {
  readonly 'QuickLinks.Settings': readonly {
    readonly link: { readonly name: string; readonly enabled: number; readonly order: number };
  }[];
}

/** Its entries belong to those of the settings at the same position. */
export interface QuickLinksStrings {
  readonly 'QuickLinks.Values': readonly { readonly link: { readonly name: string } & LinkStrings }[];
}

interface LinkStrings {
  /** May hold markup. */
  readonly title: string;
  readonly icon: string;
  /** The host's name of the page that the link opens. */
  readonly pageId: string;
  readonly featureType: number | string;
}

export interface QuickLink extends LinkStrings {
  readonly order: number;
  /** Where the page lies, once the host has told. */
  pageUrl?: string;
}

const ON_TWO_LINES = ['INTERAC e-Transfers', 'Brevanto'];

export function settingsOf(texts: Properties): QuickLinksSettings {
  const settings = eachLink(texts, (field) => ({
    name: field('name'),
    enabled: wholeNumber(field('enabled')),
    order: wholeNumber(field('order')),
  }));
  return { 'QuickLinks.Settings': settings };
}

export function stringsOf(texts: Properties): QuickLinksStrings {
  const strings = eachLink(texts, (field) => ({
    name: field('name'),
    title: field('title'),
    icon: field('icon'),
    pageId: field('pageId'),
    featureType: field('featureType'),
  }));
  return { 'QuickLinks.Values': strings };
}

/** The links that are switched on, in their order. */
export function quickLinksOf(settings: QuickLinksSettings, strings: QuickLinksStrings): QuickLink[] {
  return settings['QuickLinks.Settings']
    .flatMap(({ link: { enabled, order } }, i) => {
      const { title, icon, pageId, featureType } = strings['QuickLinks.Values'][i].link;
      return enabled === 1 ? [{ order, title: withLineBreak(title), icon, pageId, featureType }] : [];
    })
    .sort((a, b) => a.order - b.order);
}

/** The page of the host behind an address of the web: what follows its first "app", up to the next one. */
export function serverPathOf(address: string): string | undefined {
  return address.split('app')[1];
}

function eachLink<T>(texts: Properties, make: (field: (name: string) => string) => T): { link: T }[] {
  const count = wholeNumber(texts.getText('QuickLinks.Settings.count')) || 0;
  return Array.from({ length: count }, (_, i) => ({ link: make((name) => texts.get(`Link${i + 1}.${name}`)) }));
}

function wholeNumber(text: string): number {
  return parseInt(text, 10);
}

function withLineBreak(title: string): string {
  return ON_TWO_LINES.includes(title) ? title.split(/\s+/).slice(0, 2).join('<br/>') : title;
}
