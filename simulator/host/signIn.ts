import { kept } from './kept';
import { Member } from './members';
import { Methods } from './method';
import { Visit } from './visit';

type Channel = 'MOBILEAPP' | 'MOBILEAPP_ANDROID' | 'WEB';
interface SignIn {
  readonly lastLogin: number;
  readonly channel: Channel;
}

/** The newest last. A member without accounts has only just joined. */
const signIns = kept((member: Member): SignIn[] =>
  member.memberships.length ? [{ lastLogin: Date.now() - 27 * 60 * 60 * 1000, channel: 'MOBILEAPP' }] : [],
);

export function signIn(visit: Visit, member: Member, channel: Channel): void {
  signIns(member).push({ lastLogin: Date.now(), channel });
  visit.signIn(member);
}

export const signInMethods: Methods = {
  authentication: { get: ({ signedIn }) => ({ authenticated: signedIn !== undefined }) },
  logout: { add: (visit) => visit.signOut() },
  profileType: { get: ({ member }) => ({ kvrtuser: member.business }) },
  lastLoginInfo: { get: ({ member }) => signIns(member).at(-2) ?? {} },
  lastLoginNickname: {
    get: ({ signedIn, bank }) => ({ lastLoginNickname: (signedIn ?? bank.savedLogin)?.nickname ?? '' }),
  },
};
