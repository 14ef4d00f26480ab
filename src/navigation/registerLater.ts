import { StateDeclaration, StateOrName, UIRouter } from '@uirouter/core';

/**
 * The router takes long to learn a state and its address, and the first screen needs only its own.
 * So it learns these states as soon as one is missed or all are asked for, or when the returned function is called.
 */
export function registerLater({ stateRegistry }: UIRouter, states: readonly StateDeclaration[]): () => void {
  const waiting = [...states];
  const registerNow = (): void => waiting.splice(0).forEach((state) => stateRegistry.register(state));

  const { matcher } = stateRegistry;
  const find = matcher.find.bind(matcher);
  matcher.find = (name, ...how) => {
    // Every move also looks for the state that it is to reload, which is mostly none.
    if (name && waiting.length && !find(name, ...how)) registerNow();
    return find(name, ...how);
  };

  const get = stateRegistry.get.bind(stateRegistry);
  stateRegistry.get = ((name?: StateOrName, base?: StateOrName) => {
    if (name !== undefined) return get(name, base);
    registerNow();
    return get();
  }) as typeof get;

  return registerNow;
}
