import type { Navigation } from '@navigation/navigation';

/** What the router knows, for tools that walk through the app. They move as the shell does, by `NUVLaunch.runSection`. */
export interface NuvRouter {
  /** The states at which a move can end. */
  states(): string[];
  /** None while a move is under way. */
  current(): string | undefined;
}

declare global {
  interface Window {
    NUVRouter?: NuvRouter;
  }
}

export function showRouter(navigation: Navigation): void {
  window.NUVRouter = {
    states: () =>
      navigation.router.stateRegistry
        .get()
        .filter(({ abstract, redirectTo }) => !abstract && !redirectTo)
        .map(({ name }) => name ?? ''),
    current: () => (navigation.isMoving() ? undefined : navigation.currentState()),
  };
}
