import { SdkError } from '@platform/zqsdk/types';

const KEY = 'signOutPending';

/** What the host would answer for the member, had it heard of the sign-out. */
export const SIGNED_OUT: SdkError = { __status: 401, body: {}, error: '401 Signed out' };

/** A sign-out that the host has not confirmed. It outlasts a restart, as the session at the host may. */
export const pendingSignOut = {
  isMarked: (): boolean => localStorage.getItem(KEY) !== null,
  mark: (): void => localStorage.setItem(KEY, 'true'),
  clear: (): void => localStorage.removeItem(KEY),
};
