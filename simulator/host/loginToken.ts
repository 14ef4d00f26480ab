import { randomUUID } from 'node:crypto';
import { refusal } from './answer';
import { kept } from './kept';
import { Member } from './members';
import { Methods } from './method';
import { Visit } from './visit';

const issued = kept<Member, Set<string>>(() => new Set());

function issue(member: Member): string {
  const token = randomUUID();
  issued(member).add(token);
  return token;
}

/** Anybody may ask, but only a signed-in member gets a token. */
export const loginTokenMethods: Methods = {
  '/rest/public/Login/token': { get: ({ signedIn }) => ({ token: signedIn ? issue(signedIn) : '' }) },
};

/** The signed-in member; refuses with 403 unless the request carries a token that was issued to that member. */
export function memberWithToken(visit: Visit, token: unknown = visit.header('X-Nuv-LoginToken')): Member {
  const { member } = visit;
  if (!issued(member).has(String(token))) throw refusal(403);
  return member;
}
