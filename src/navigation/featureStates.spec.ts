/*
 * Checks how `featureStates` merges the common settings of a feature into its states.
 */
import { featureStates } from './featureStates';

class List {}
class Step {}

it('gives a feature’s states their screens and what they have in common, unless one says otherwise', async () => {
  const [texts, own] = [() => 'texts', () => 'own'];
  const states = featureStates({ screens: async () => ({ List, Step }), cache: false, resolve: { texts } }, [
    { name: 'app.list', screen: 'List', resolve: { own } },
    { name: 'app.flow' },
    { name: 'app.flow.step', screen: 'Step', cache: true },
  ]);
  // `app.flow` names no screen and so has nothing to load.
  expect(await Promise.all(states.map(async (state) => state.loadComponent?.()))).toEqual([List, undefined, Step]);
  expect(states.map(({ cache }) => cache)).toEqual([false, false, true]);
  // `app.flow.step` lies below a listed state and gets no `resolve` of its own; `app.list` has
  // both merged.
  expect(states.map(({ resolve }) => resolve)).toEqual([{ texts, own }, { texts }, undefined]);
});
