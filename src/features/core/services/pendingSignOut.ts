import { SdkError } from '@platform/zqsdk/types';

const KEY = 'signOutPending';
const PERHAPS = 'perhaps';

/** The host's methods that need no member. They go by the device, or are the same for everybody. */
const OPEN_TO_ALL = [
  'appProperties',
  'bannerSetup',
  'biometricLogin',
  'biometricSettings',
  'contextualHelp',
  'hamburgerMenuSetup',
  'homePageSetup',
  'legacyURL',
  'logout',
  'passcodeChange',
  'paymentsReplenishment',
  'quickviewBalance',
  'quickviewSettings',
];

export function isOpenToAll(apiMethod: string): boolean {
  return OPEN_TO_ALL.includes(apiMethod);
}

/** What the host would answer for the member, had it heard of the sign-out. */
export const SIGNED_OUT: SdkError = { __status: 401, body: {}, error: '401 Signed out' };

/** A sign-out that the host has not confirmed. It outlasts a restart, as the session at the host may. */
export const pendingSignOut = {
  isMarked: (): boolean => localStorage.getItem(KEY) !== null,
  mark: (): void => localStorage.setItem(KEY, 'true'),
  clear: (): void => localStorage.removeItem(KEY),
  /** A page of the host opens, on which somebody may sign in: that ends the session which the member has left, too. */
  mayBeOver: (): void => {
    if (pendingSignOut.isMarked()) localStorage.setItem(KEY, PERHAPS);
  },
  isPerhapsOver: (): boolean => localStorage.getItem(KEY) === PERHAPS,
  /** The host would answer out of the session that the member has left, so it is not asked. */
  withholds: (apiMethod: string): boolean => pendingSignOut.isMarked() && !isOpenToAll(apiMethod),
};
