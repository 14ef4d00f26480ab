/*
 * Opens the e-bill screen through its real states, with a host that gives set answers, and reads
 * what stands on the page. The cases cover the messages shown in place of a list, the limit on its
 * length, the writing of dates and notices that are incomplete.
 */
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { FeatureVisit, featureVisit } from '@testing/featureVisit';
import texts from '../data/epost-text.json';
import { epostStates } from '../nuv-Epost';

const NOTICE = { bill: { date: '2026-01-05', biller: { name: 'Hydro' } }, paymentDueDate: null, description: 'Bill' };
/**
 * Written out whole, because the screen joins it from two halves with the link's words between
 * them.
 */
const NOT_REGISTERED =
  'You have not registered for epost™ yet. Please register for epost™ on the full site. You will then be able to view your epost™ summary here.';

const refusal = (__status: number) => () => Promise.reject({ __status });

async function openEpost(answer: unknown): Promise<FeatureVisit> {
  new FakeShell();
  const host = new FakeHost().answers('appProperties.get', { keyValue: texts }).answers('epostSorted.get', answer);
  const app = await featureVisit(epostStates, [host.provider]);
  await app.go('epost');
  return app;
}

afterEach(() => vi.restoreAllMocks());

// Each case expects exactly one text, so an error must not also bring up the message for an empty
// list.
it.each([
  ['no notices', [], texts.epostNoMessage],
  ['404', refusal(404), NOT_REGISTERED],
  ['503', refusal(503), texts.epostGenericError],
  ['500', refusal(500), texts.epostGenericError],
  ['nonsense', {}, texts.epostGenericError],
])('says one thing when the host answers with %s', async (_, answer, said) => {
  expect((await openEpost(answer)).texts('.content')).toEqual([said]);
});

// The link depends on the length after the cut, so exactly 150 notices bring it up as well as 200
// do.
it.each([
  [149, 149, []],
  [150, 150, ['full site']],
  [200, 150, ['full site']],
])('of %i notices it lists %i, with the link %j', async (given, listed, links) => {
  const app = await openEpost(Array(given).fill(NOTICE));
  expect(app.texts('li')).toHaveLength(listed);
  expect(app.texts('a[href="https://host.example"]')).toEqual(links);
});

it.each([
  ['en-US', 'Date Sent: 1-5-2026'],
  ['fr-CA', 'Date Sent : 2026-01-05'],
])('writes the day as a device in %s does, and no line for a missing due date', async (language, line) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(language);
  expect((await openEpost([NOTICE])).texts('.small')).toEqual([line]);
});

// Only the `null` entry is dropped and reported. A notice without a bill or a description keeps
// its row, with the missing parts left empty.
it('lists what can be read of each notice, and says when one is missing', async () => {
  const app = await openEpost([{ bill: null, description: 'Water' }, { bill: { biller: null } }, null, NOTICE]);
  expect(app.texts('li')).toEqual(['Water', '', expect.stringMatching(/^Hydro/)]);
  expect(app.texts('nuv-left-out')).toEqual(['Some entries could not be shown.']);
});
