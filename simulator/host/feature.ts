import type { Context } from 'hono';
import type { Markup } from './layout';
import type { Methods } from './method';
import type { Scenario } from './scenario';
import type { TextSource } from './texts';
import type { Environment, Visit } from './visit';

export type Page = (c: Context<Environment>) => Response | Promise<Response>;

/** All that the host does for one feature of the app. Addresses lie below the credit union's root. */
export interface HostFeature {
  readonly methods?: Methods;
  /** By the name under which the app asks `appProperties` for them. */
  readonly texts?: Readonly<Record<string, TextSource>>;
  /** By address. A page that reads `visit.member` leads to the sign-in page first, and from there back to itself. */
  readonly pages?: Readonly<Record<string, { readonly get?: Page; readonly post?: Page }>>;
  /** SVG drawings by address. */
  readonly pictures?: Readonly<Record<string, (visit: Visit) => Markup>>;
  /** By the name under which tests choose in them. */
  readonly scenarios?: Readonly<Record<string, Scenario>>;
}

/** What the features declare, taken together. Throws where one would silently take a name from another. */
export function together(features: readonly HostFeature[]): Required<HostFeature> {
  const declared = <K extends keyof HostFeature>(part: K) => features.map((feature) => feature[part]);
  return {
    methods: united('method', declared('methods')),
    texts: united('source of texts', declared('texts')),
    pages: united('page', declared('pages')),
    pictures: united('picture', declared('pictures')),
    scenarios: united('scenario', declared('scenarios')),
  };
}

function united<T>(kind: string, tables: readonly (Readonly<Record<string, T>> | undefined)[]): Record<string, T> {
  const all = new Map<string, T>();
  for (const [name, value] of tables.flatMap((table) => Object.entries(table ?? {}))) {
    if (all.has(name)) throw new Error(`The ${kind} "${name}" is declared twice.`);
    all.set(name, value);
  }
  return Object.fromEntries(all);
}
