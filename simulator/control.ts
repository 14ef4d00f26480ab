import { Hono } from 'hono';
import { bankOf } from './host/bank';
import { Brand } from './host/brands';
import { MemberKey } from './host/members';
import { signIn } from './host/signIn';
import { Situation } from './host/situation';
import { Visit } from './host/visit';

/** What tests and the shell's panel may ask of the host, for their own browser alone. What a request leaves out stays as it is. */
export interface Wishes extends Partial<Situation> {
  /** Signs the member in at the brand's host, without the page; null signs out. */
  member?: MemberKey | null;
  /** "brindle" unless given. */
  brand?: Brand;
}

export interface Standing {
  situation: Situation;
  members: { key: MemberKey; nickname: string }[];
}

export const control = new Hono()
  .get('/simulator/control', (c) => {
    const { situation, members } = bankOf(c);
    return c.json<Standing>({ situation, members: members.map(({ key, nickname }) => ({ key, nickname })) });
  })
  .post(async (c) => {
    const { member: key, brand = 'brindle', ...situation } = await c.req.json<Wishes>();
    const visit = new Visit(c, brand);
    const member = visit.bank.members.find((one) => one.key === key);
    if (key && !member) return c.text(`No member is called ${key}.`, 400);
    if (member) signIn(visit, member, 'MOBILEAPP');
    if (key === null) visit.signOut();
    Object.assign(visit.bank.situation, situation);
    return c.body(null, 204);
  });
