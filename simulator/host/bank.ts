import { Context } from 'hono';
import { getCookie, setCookie } from 'hono/cookie';
import { randomUUID } from 'node:crypto';
import { DAY_MS } from './days';
import { Member, allMembers } from './members';
import { Situation, ordinary } from './situation';

/** Each browser has a bank of its own, so that what one does there disturbs no other. */
export interface Bank {
  readonly opened: number;
  readonly members: readonly Member[];
  readonly sessions: Map<string, Member>;
  situation: Situation;
  /** The member whom this browser remembers for the next sign-in. */
  savedLogin?: Member;
}

const COOKIE = 'bank';
const MOST = 300;
/** The members' transactions are dated from the day on which the bank opens, and should stay recent. */
const OPEN_FOR_MS = 5 * DAY_MS;
const banks = new Map<string, Bank>();

export function bankOf(c: Context): Bank {
  const id = getCookie(c, COOKIE) ?? randomUUID();
  const known = banks.get(id);
  if (known && Date.now() - known.opened < OPEN_FOR_MS) return known;
  const bank: Bank = { opened: Date.now(), members: allMembers(), sessions: new Map(), situation: ordinary() };
  banks.set(id, bank);
  if (banks.size > MOST) banks.delete([...banks.keys()][0]);
  setCookie(c, COOKIE, id, { path: '/', httpOnly: true, sameSite: 'Lax' });
  return bank;
}
