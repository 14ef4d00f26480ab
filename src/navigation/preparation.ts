import { EnvironmentInjector, Injectable, Type, inject, runInInjectionContext } from '@angular/core';
import { PathNode, RawParams, Transition } from '@uirouter/core';
import { HistoryEntry, NavigationHistory, Place, identity } from './history';
import { Screen, Values } from './screen';
import { NuvState, Preparing, parentOf } from './state';

/** The router's name for what is prepared for a state. */
export const PREPARED = 'prepared';

/** What a move carries beside its target. */
export interface MoveOptions {
  /** It is a way back, to the entry that lies so many steps before the current one. */
  readonly stepsBack?: number;
  /** It looks like a way back, though the history does not hold its target. */
  readonly backwards?: boolean;
}

interface Prepared {
  readonly state?: NuvState;
  readonly screen?: Screen;
  readonly values: Values;
}

/** Finds the screen that a state shows after a move: one that stands by, or a new one with its code and values. */
@Injectable({ providedIn: 'root' })
export class Preparation {
  private readonly history = inject(NavigationHistory);
  private readonly injector = inject(EnvironmentInjector);
  private readonly components = new Map<NuvState, Type<unknown> | undefined>();

  async prepare(state: NuvState, transition: Transition): Promise<Prepared> {
    const params = transition.treeChanges('to').find((step) => step.state.name === state.name)?.paramValues ?? {};
    const kept = this.keptInHistory(state, transition) ?? keptAsTab(state, params, transition);
    if (kept?.component) return { state, screen: kept, values: kept.resolved };

    const [type, values] = await Promise.all([this.componentOf(state), this.resolve(state, transition)]);
    // The app's frame outlasts a reload, and takes the newest values.
    const frame = parentOf(state.name) ? undefined : this.history.current()?.screens.find(isOf(state));
    return { state, values, screen: frame ?? (type && new Screen(state, params, type, values)) };
  }

  /** Loaded once: a browser takes a frame or two over an import, also of code that it has. */
  async componentOf(state: NuvState): Promise<Type<unknown> | undefined> {
    if (!this.components.has(state)) this.components.set(state, await state.loadComponent?.());
    return this.components.get(state);
  }

  /** The entry of the history that the move returns to, if it is a way back. */
  returnedTo(transition: Transition): HistoryEntry | undefined {
    if (transition.options().reload) return undefined;
    return this.history.returnedTo(targetOf(transition), optionsOf(transition).stepsBack);
  }

  private keptInHistory(state: NuvState, transition: Transition): Screen | undefined {
    return this.returnedTo(transition)?.screens.find(isOf(state));
  }

  private async resolve(state: NuvState, transition: Transition): Promise<Values> {
    const preparing: Preparing = {
      params: targetOf(transition).params,
      above: async <T>(name: string) => {
        const above = await Promise.all(namesAbove(state.name).map((other) => preparedFor(other, transition)));
        return above.find(({ values }) => name in values)?.values[name] as T;
      },
    };
    const resolving = Object.entries(state.resolve ?? {}).map(async ([name, resolve]) => {
      const value: unknown = await runInInjectionContext(this.injector, () => resolve(preparing));
      return [name, value] as const;
    });
    return Object.fromEntries(await Promise.all(resolving));
  }
}

/** The screens that a completed move puts on view, outermost first, each with the values of its state and of those above. */
export function screensAfter(transition: Transition): Map<Screen, Values> {
  const path = transition.treeChanges('to');
  const screens = new Map<Screen, Values>();
  let gathered: Values = {};
  path.forEach((step, depth) => {
    const { screen, values } = preparedAt(step);
    gathered = { ...gathered, ...step.paramValues, ...values };
    const givesWay = preparedAt(path[depth + 1]).state?.inPlaceOfParent;
    if (screen && !givesWay) screens.set(screen, gathered);
  });
  return screens;
}

export function targetOf(transition: Transition): Place {
  return { name: transition.to().name ?? '', params: { ...transition.params() } };
}

export function optionsOf(transition: Transition): MoveOptions {
  return (transition.options().custom as MoveOptions | undefined) ?? {};
}

/** A tab that is opened with other parameters shows something else, and is built anew. */
function keptAsTab(state: NuvState, params: RawParams, transition: Transition): Screen | undefined {
  if (transition.options().reload) return undefined;
  const standing = transition.treeChanges('retained').flatMap((step) => preparedAt(step).screen ?? []);
  const tab = standing.at(-1)?.tabOf(state);
  const { name } = state;
  return tab && identity({ name, params: tab.params }) === identity({ name, params }) ? tab : undefined;
}

function isOf(state: NuvState): (screen: Screen) => boolean {
  return (screen) => screen.state === state;
}

/** Innermost first. */
function namesAbove(name: string): string[] {
  const parent = parentOf(name);
  return parent ? [parent, ...namesAbove(parent)] : [];
}

function preparedFor(stateName: string, transition: Transition): Promise<Prepared> {
  return transition.injector(stateName).getAsync(PREPARED) as Promise<Prepared>;
}

function preparedAt(step: PathNode | undefined): Prepared {
  const found = step?.resolvables.find(({ token }) => token === PREPARED);
  return (found?.data as Prepared | undefined) ?? { values: {} };
}
