import { HostFeature } from '../../feature';
import { loginTokenMethods } from '../../loginToken';
import { signIns } from '../../signIn';
import { LOGON, signInFromPage, signInPage } from './page';

export const signingIn: HostFeature = {
  methods: {
    ...loginTokenMethods,
    authentication: { get: ({ signedIn }) => ({ authenticated: signedIn !== undefined }) },
    logout: { add: (visit) => visit.signOut() },
    profileType: { get: ({ member }) => ({ kvrtuser: member.business }) },
    lastLoginInfo: { get: ({ member }) => signIns(member).at(-2) ?? {} },
    lastLoginNickname: {
      get: ({ signedIn, bank }) => ({ lastLoginNickname: (signedIn ?? bank.savedLogin)?.nickname ?? '' }),
    },
  },
  pages: { [LOGON]: { get: (c) => c.html(signInPage(c)), post: signInFromPage } },
};
