import type { Standing, Wishes } from '../../control';
import { element } from '../dom';

const CONTROL = '/simulator/control';
const DELAYS = { 0: 'at once', 1000: 'after a second', 5000: 'after five seconds' };

/** How the simulated host behaves towards this browser. `signedInOrOut` runs when somebody was, past the sign-in page. */
export async function hostGroup(brand: () => string, signedInOrOut: () => void): Promise<HTMLElement> {
  const { situation, members } = (await (await fetch(CONTROL)).json()) as Standing;
  const tell = (wishes: Wishes): Promise<Response> => fetch(CONTROL, { method: 'POST', body: JSON.stringify(wishes) });

  const member = element('select', {}, ...[{ key: '', nickname: 'choose' }, ...members, { key: 'nobody', nickname: 'Nobody' }].map(({ key, nickname }) => element('option', { value: key }, nickname)));
  member.onchange = async () => {
    const chosen = members.find(({ key }) => key === member.value)?.key ?? null;
    member.value = '';
    await tell({ member: chosen, brand: brand() as Wishes['brand'] });
    signedInOrOut();
  };

  const delay = element('select', {}, ...Object.entries(DELAYS).map(([value, label]) => element('option', { value }, label)));
  delay.value = String(situation.slow['*'] ?? 0);
  delay.onchange = () => tell({ slow: { '*': Number(delay.value) } });

  const fails = element('input', { type: 'checkbox', checked: '*' in situation.fail });
  fails.onchange = () => tell({ fail: fails.checked ? { '*': 500 } : {} });

  const maintenance = element('input', { type: 'checkbox', checked: situation.maintenance });
  maintenance.onchange = () => tell({ maintenance: maintenance.checked });

  const rows = { 'Sign in': member, Answers: delay, 'Refuses everything': fails, 'Announces maintenance': maintenance };
  return element('fieldset', {}, element('legend', {}, 'Host'), ...Object.entries(rows).map(([label, input]) => element('label', {}, element('span', {}, label), input)));
}
