import { resolved } from '@navigation/resolved';

/** The widget in which accounts at other institutions are added. */
export const CONNECTIONS = 'connections_widget';
/** The widget that lists them. */
export const ACCOUNTS = 'accounts_widget';
export const NEEDING_CONSENT = [CONNECTIONS, ACCOUNTS, 'goals_widget'];

/** The types that the setting "widget.list" names: "spending , budgets". */
export function widgetTypes(setting: string): string[] {
  return setting.split(/\s*,\s*/).filter(Boolean);
}

/** The widget that the address of the screen under construction names. Its title is markup from outside. */
export function widgetOfRoute(): { readonly title: string; readonly widget: string } {
  return { title: resolved<string | undefined>('title') ?? '', widget: resolved<string | undefined>('widget') ?? '' };
}
