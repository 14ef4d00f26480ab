/*
 * Builds the panel's fieldset for the simulated host. It asks the host once for its present state,
 * sets the inputs to that, and from then on posts a change as soon as it is made, with only the
 * wish that changed. The callback runs for a change of member alone.
 */
import type { Standing, Wishes } from '../../control';
import type { Failure } from '../../host/situation';
import { element } from '../dom';

const CONTROL = '/simulator/control';
const DELAYS = { 0: 'at once', 1000: 'after a second', 5000: 'after five seconds' };
/**
 * The keys are JSON, so that one select can offer null, a number and strings: `"never"` with its
 * quotes parses to the string, 500 to the number. The host's present value is put into the same
 * form to find its option.
 */
const FAILURES = {
  null: 'not at all',
  500: 'with a refusal',
  '"never"': 'with silence',
  '"nonsense"': 'with nonsense',
};
const PREVIEWS = {
  null: 'as settled',
  '"balances"': 'balances',
  207: 'not enabled',
  208: 'not remembered',
  209: 'no accounts',
};

/** How the simulated host behaves towards this browser. `signedInOrOut` runs when somebody was, past the sign-in page. */
export async function hostGroup(brand: () => string, signedInOrOut: () => void): Promise<HTMLElement> {
  const { situation, members, scenarios } = (await (await fetch(CONTROL)).json()) as Standing;
  const tell = (wishes: Wishes): Promise<Response> => fetch(CONTROL, { method: 'POST', body: JSON.stringify(wishes) });

  const member = element(
    'select',
    {},
    ...[{ key: '', nickname: 'choose' }, ...members, { key: 'nobody', nickname: 'Nobody' }].map(({ key, nickname }) =>
      element('option', { value: key }, nickname),
    ),
  );
  member.onchange = async () => {
    // Read before the select goes back to 'choose', which lets the same member be picked twice in
    // a row. A key that isn't among the members, as for 'Nobody', is sent as null.
    const chosen = members.find(({ key }) => key === member.value)?.key ?? null;
    member.value = '';
    // Awaited, so that the host has answered before the shell hears of the change.
    await tell({ member: chosen, brand: brand() as Wishes['brand'] });
    signedInOrOut();
  };

  const preview = choice(PREVIEWS);
  preview.value = JSON.stringify(situation.preview);
  preview.onchange = () => tell({ preview: JSON.parse(preview.value) as Wishes['preview'] });

  const delay = choice(DELAYS);
  // No entry under `*` counts as no delay.
  delay.value = String(situation.slow['*'] ?? 0);
  delay.onchange = () => tell({ slow: { '*': Number(delay.value) } });

  const fails = choice(FAILURES);
  fails.value = JSON.stringify(situation.fail['*'] ?? null);
  fails.onchange = () => {
    const failure = JSON.parse(fails.value) as Failure | null;
    // 'not at all' sends an empty record, not a null under `*`.
    return tell({ fail: failure ? { '*': failure } : {} });
  };

  const maintenance = element('input', { type: 'checkbox', checked: situation.maintenance });
  maintenance.onchange = () => tell({ maintenance: maintenance.checked });

  const ofFeatures = scenarios.map(({ name, label, choices, chosen }) => {
    const select = choice(choices);
    select.value = chosen;
    select.onchange = () => tell({ scenarios: { [name]: select.value } });
    return [label, select] as const;
  });

  // Keyed by label, so a scenario with the label of another row would replace that row's input.
  const rows = {
    'Sign in': member,
    'Balance preview': preview,
    Answers: delay,
    Fails: fails,
    'Announces maintenance': maintenance,
    ...Object.fromEntries(ofFeatures),
  };
  return element(
    'fieldset',
    {},
    element('legend', {}, 'Host'),
    ...Object.entries(rows).map(([label, input]) => element('label', {}, element('span', {}, label), input)),
  );
}

function choice(labels: Readonly<Record<string, string>>): HTMLSelectElement {
  return element('select', {}, ...Object.entries(labels).map(([value, label]) => element('option', { value }, label)));
}
