/*
 * Opens the help screen in a routed app with a faked shell and host, then checks the texts it
 * shows. openHelp sets up the visit and notes in asked which topics the host was asked for, in
 * order. A test can replace the host's answer for a topic, or change the device and the
 * configuration. The tables cover the fallbacks between topics, the search, the footer and the
 * detail screen.
 */
import { Nuv } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { FeatureVisit, featureVisit } from '@testing/featureVisit';
import texts from '../data/help-properties.json';
import { helpStates } from '../nuv-Help';

const FAILED = texts['help.error'];
const FAQ = [texts['help.faq'], 'About FAQ'];
const ALL_HELP = [
  { title: 'Quenby', topic: [{ title: 'Tapping' }] },
  { title: 'Money', topic: [{ title: 'Sending', help: { Item: 'By <i>Interac</i> e-Transfer' } }, { help: {} }] },
];

interface Setting {
  /** In place of the host's answer, by topic. */
  answers?: Record<string, () => unknown>;
  device?: Partial<Nuv['Device']>;
  configuration?: Partial<Nuv['AppConfig']>;
}

let asked: string[];
/**
 * The rejection is made when the host is asked, not when the table is built, where it would go
 * unhandled.
 */
const refusal = (__status: number) => () => Promise.reject({ __status });

async function openHelp({ answers = {}, device, configuration }: Setting = {}): Promise<FeatureVisit> {
  asked = [];
  new FakeShell(device, configuration);
  const help = ({ query: { helpTopic } }: { query: { helpTopic: string } }) => {
    asked.push(helpTopic);
    const usual = helpTopic === 'All' ? ALL_HELP : [{ title: helpTopic, topic: [{ title: `About ${helpTopic}` }] }];
    // Testing for the key lets a row answer with null; falling back on the value would hide that.
    return helpTopic in answers ? answers[helpTopic]() : usual;
  };
  const host = new FakeHost().answers('appProperties.get', { keyValue: texts }).answers('contextualHelp.get', help);
  const app = await featureVisit(helpStates, [host.provider]);
  await app.go('help');
  return app;
}

// A 500 for Alerts leads on to the FAQ and empties the stored page, while a 503 shows the error
// and keeps both topic and page. When only All fails, the error stands above questions that still
// load.
it.each<[string, Setting['answers'], string, string[], string]>([
  ['Alerts', {}, 'Alerts', ['About Alerts'], 'Alerts'],
  ['Home', {}, 'FAQ', FAQ, 'Home'],
  ['Home', { FAQ: refusal(500) }, 'FAQ', [FAILED], 'Home'],
  ['Home', { FAQ: () => ({}) }, 'FAQ', [FAILED], 'Home'],
  ['Home', { FAQ: () => null }, 'FAQ', [FAILED], 'Home'],
  ['Home', { FAQ: () => [] }, 'FAQ', ['There is nothing to show.'], 'Home'],
  ['Home', { All: refusal(500) }, 'FAQ', [FAILED, ...FAQ], 'Home'],
  ['Alerts', { Alerts: refusal(500) }, 'Alerts FAQ', FAQ, ''],
  ['Alerts', { Alerts: refusal(503) }, 'Alerts', [FAILED], 'Alerts'],
  ['Alerts', { Alerts: refusal(500), FAQ: refusal(500) }, 'Alerts FAQ', [FAILED], ''],
])('help for the page %s asks and falls back as it should (%#)', async (page, answers, topics, shown, stored) => {
  localStorage.setItem('featurePage', page);
  const app = await openHelp({ answers });
  // All comes first because the controller's constructor asks for it, before onEnter loads the
  // page.
  expect(asked.join(' ')).toBe(`All ${topics}`);
  expect(app.texts('.errors, .empty, .divider, .row')).toEqual(shown);
  expect(localStorage.getItem('featurePage')).toBe(stored);
});

// 'INTERAC E-' matches across the italic tags in the help text and regardless of case, while '<i>'
// finds nothing, as markup is not searched. 'money' matches the group's title.
it.each([
  ['', ['Sending']],
  ['INTERAC E-', ['Sending']],
  ['money', ['Sending']],
  ['<i>', [texts['help.noResult']]],
])('a search for "%s" shows %j', async (text, shown) => {
  const app = await openHelp();
  await app.type('input', text);
  expect(app.texts('.row, .empty')).toEqual(shown);
});

// Tapping shows up for just one row: the same brand on 4.3 lacks it, and so does a newer Android
// under another brand.
it.each([
  ['Android', '4.4.2', 'tavrel_ca', ['Tapping']],
  ['Android', '4.3', 'tavrel_ca', []],
  ['Android', '14', 'brindle', []],
  ['iOS', '17', 'ombrino_ca', []],
])('on %s %s of %s the search finds %j on mobile debit', async (platform, platformVersion, Brand, found) => {
  const app = await openHelp({ device: { platform, platformVersion }, configuration: { Brand } });
  await app.type('input', 'tap');
  expect(app.texts('.row')).toEqual(found);
});

// The first two rows differ in the host name alone, and that decides on Find Us.
it.each([
  [{ apiBase: 'https://brand.example' }, ['Contact Us']],
  [{ apiBase: 'https://mybrand.example' }, ['Contact Us', 'Find Us']],
  [{ Brand: 'wexholt_com' }, ['Contact Us']],
])('with %j the footer offers %j', async (configuration, buttons) => {
  expect((await openHelp({ configuration })).texts('.footer button')).toEqual(buttons);
});

describe('an answer', () => {
  const detail = { Item1: 'One', SubItem1: 'Two', Item2: 'Three' };

  // Item2 goes missing only when title and host both match; either one alone leaves all three
  // lines.
  it.each([
    ['Our services', 'https://mybrand.example', ['One', 'Two']],
    ['Our services', 'https://host.example', ['One', 'Two', 'Three']],
    ['services', 'https://mybrand.example', ['One', 'Two', 'Three']],
  ])('to "%s" on %s has the lines %j', async (title, apiBase, lines) => {
    const app = await openHelp({ configuration: { apiBase } });
    await app.go('help_detail', { title, detail });
    expect(app.texts('article > div')).toEqual(lines);
    expect(app.texts('.submenu')).toEqual(['Two']);
  });

  it('that is opened by its address alone leads to the questions', async () => {
    const app = await openHelp();
    await app.go('help_detail');
    expect(app.state()).toBe('app.help');
  });

  it('styles only the first italic word of its title', async () => {
    const app = await openHelp();
    await app.go('help_detail', { title: '<i>One</i> and <i>two</i>' });
    expect([app.texts('h2 .interac-italic'), app.texts('h2 i')]).toEqual([['One'], ['two']]);
  });
});
