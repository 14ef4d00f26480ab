/*
 * Records when and through which channel members signed in, and starts their sessions.
 */
import { kept } from './kept';
import { Member } from './members';
import { Visit } from './visit';

type Channel = 'MOBILEAPP' | 'MOBILEAPP_ANDROID' | 'WEB';
interface SignIn {
  readonly lastLogin: number;
  readonly channel: Channel;
}

/** The newest last. A member without accounts has only just joined. */
export const signIns = kept((member: Member): SignIn[] =>
  member.memberships.length ? [{ lastLogin: Date.now() - 27 * 60 * 60 * 1000, channel: 'MOBILEAPP' }] : [],
);

/**
 * Calling `visit.signIn` directly would start a session without an entry in this list.
 */
export function signIn(visit: Visit, member: Member, channel: Channel): void {
  signIns(member).push({ lastLogin: Date.now(), channel });
  visit.signIn(member);
}
