import { Hono } from 'hono';
import { bankOf } from './host/bank';
import { Brand } from './host/brands';
import { declared } from './host/features';
import { inboxOf } from './host/inbox';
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
  /** Choices in the features' own scenarios, by name. */
  scenarios?: Readonly<Record<string, string>>;
}

export interface Standing {
  situation: Situation;
  members: { key: MemberKey; nickname: string }[];
  scenarios: { name: string; label: string; choices: Readonly<Record<string, string>>; chosen: string }[];
}

export const control = new Hono()
  .get('/simulator/control', (c) => {
    const bank = bankOf(c);
    return c.json<Standing>({
      situation: bank.situation,
      members: bank.members.map(({ key, nickname }) => ({ key, nickname })),
      scenarios: Object.entries(declared.scenarios).map(([name, { label, choices, of }]) => ({
        name,
        label,
        choices,
        chosen: of(bank),
      })),
    });
  })
  .post(async (c) => {
    const { member: key, brand = 'brindle', scenarios = {}, ...situation } = await c.req.json<Wishes>();
    const visit = new Visit(c, brand);
    const member = visit.bank.members.find((one) => one.key === key);
    if (key && !member) return c.text(`No member is called ${key}.`, 400);
    const chosen = Object.entries(scenarios);
    const unknown = chosen.find(([name, choice]) => !declared.scenarios[name]?.choices[choice]);
    if (unknown) return c.text(`No scenario offers ${unknown.join(': ')}.`, 400);
    for (const [name, choice] of chosen) declared.scenarios[name].choose(visit.bank, choice);
    if (member) signIn(visit, member, 'MOBILEAPP');
    if (key === null) visit.loseSession();
    Object.assign(visit.bank.situation, situation);
    return c.body(null, 204);
  })
  .get('/simulator/inbox', (c) => c.json(inboxOf(bankOf(c))));
