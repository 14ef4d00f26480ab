const KEY = 'signOutPending';

/** A sign-out that the host has not confirmed. It outlasts a restart, as the session at the host may. */
export const pendingSignOut = {
  isMarked: (): boolean => localStorage.getItem(KEY) !== null,
  mark: (): void => localStorage.setItem(KEY, 'true'),
  clear: (): void => localStorage.removeItem(KEY),
};
