import { Type } from '@angular/core';
import { NuvState, parentOf } from './state';

/** What holds for all states of a feature. */
interface Feature<Screens> extends Pick<NuvState, 'cache' | 'isUsable' | 'afterSignOut' | 'isOpenToAll'> {
  /** The file that exports all of the feature's screens, so that they load in one piece. */
  readonly screens: () => Promise<Screens>;
  /** Resolved by the feature's outermost states; the states below them have it from there. */
  readonly resolve?: NuvState['resolve'];
}

interface FeatureState<Screens> extends Omit<NuvState, 'loadComponent'> {
  /** The name under which `screens` exports its component. */
  readonly screen?: keyof Screens;
}

/**
 * The states of a feature's front door:
 *
 *     export const helpStates = featureStates({ screens: () => import('./screens'), cache: false }, [
 *       { name: 'app.help', url: '/help', screen: 'HelpController' },
 *     ]);
 */
export function featureStates<Screens extends Record<keyof Screens, Type<unknown>>>(
  { screens, resolve, ...common }: Feature<Screens>,
  states: readonly FeatureState<NoInfer<Screens>>[],
): NuvState[] {
  const names = new Set(states.map(({ name }) => name));
  const isOutermost = (name: string): boolean => !names.has(parentOf(name));
  return states.map(({ screen, ...state }) => ({
    ...common,
    ...state,
    resolve: isOutermost(state.name) ? { ...resolve, ...state.resolve } : state.resolve,
    loadComponent: screen ? async () => (await screens())[screen] : undefined,
  }));
}
