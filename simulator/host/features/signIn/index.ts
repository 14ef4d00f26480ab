/*
 * Answers what the app asks about the session and the last login, and serves the login page under
 * LOGON.
 */
import { HostFeature } from '../../feature';
import { loginTokenMethods } from '../../loginToken';
import { Operation } from '../../method';
import { signIns } from '../../signIn';
import { LOGON, signInFromPage, signInPage } from './page';

/**
 * The answer is true exactly when the visit has a signedIn member.
 */
const isSignedIn: Operation = ({ signedIn }) => ({ authenticated: signedIn !== undefined });

/**
 * The last login is the last but one sign-in, or an empty object when there are fewer than two.
 */
export const signingIn: HostFeature = {
  methods: {
    ...loginTokenMethods,
    authentication: { get: isSignedIn },
    shellSession: { get: isSignedIn },
    logout: { add: (visit) => visit.signOut() },
    profileType: { get: ({ member }) => ({ kvrtuser: member.business }) },
    lastLoginInfo: { get: ({ member }) => signIns(member).at(-2) ?? {} },
    lastLoginNickname: {
      get: ({ signedIn, bank }) => ({ lastLoginNickname: (signedIn ?? bank.savedLogin)?.nickname ?? '' }),
    },
  },
  pages: { [LOGON]: { get: (c) => c.html(signInPage(c)), post: signInFromPage } },
};
