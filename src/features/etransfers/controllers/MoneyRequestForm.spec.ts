/*
 * Opens the request form with its real texts and settings on a fake host, and checks the amounts
 * it takes in both languages, its messages and what becomes of a deleted recipient. `visitIn`
 * opens the first step with whatever lists a test supplies, and `formIn` builds on it with empty
 * lists and the acceptance ticked.
 */
import { DisplayLocale, displayLocale } from '@common/displayLocale';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { featureVisit } from '@testing/featureVisit';
import control from '../data/initiate-money-request-control.json';
import texts from '../data/initiate-money-request-text.json';
import frenchTexts from '../data/initiate-money-request-text_fr.json';
import { etransfersStates } from '../nuv-Etransfers';

const AMOUNT = '[formControlName=amount]';

async function visitIn(language: DisplayLocale, lists: (host: FakeHost) => FakeHost) {
  displayLocale.set(language);
  // The language is shared by all tests, so it is put back after each one.
  onTestFinished(() => displayLocale.set('en-us'));
  new FakeShell().offers('webvjump');
  // One service answers for both settings and texts, told apart by the end of the feature's name.
  const host = new FakeHost().answers('appProperties.get', ({ query }: { query: { feature: string } }) => ({
    keyValue: query.feature.endsWith('Control') ? control : language === 'fr-ca' ? frenchTexts : texts,
  }));
  const app = await featureVisit(etransfersStates, [lists(host).provider]);
  await app.go('etransfers.step1');
  return app;
}

async function formIn(language: DisplayLocale) {
  const app = await visitIn(language, (host) =>
    host.answers('accountsForETransferCredit.get', []).answers('interacGetContacts.get', { contacts: [] }),
  );
  // Ticked beforehand, so that a missing acceptance does not add to what the tests of the amount
  // find.
  await app.tap('[formControlName=accepted] input');
  const requestOf = async (amount: string) => {
    await app.type(AMOUNT, amount);
    await app.tap('.footer .main');
  };
  const isAmountWrong = () => app.find(AMOUNT).getAttribute('aria-invalid') === 'true';
  return { app, requestOf, isAmountWrong };
}

// The decimal sign follows the language: "12,34" is refused in English and taken in French, where
// a point to group the thousands is refused too.
it.each<[DisplayLocale, string, boolean]>([
  ['en-us', '12.34', false],
  ['en-us', '12,34', true],
  ['fr-ca', '12,34', false],
  ['fr-ca', '1.234,56', true],
])('in %s, the amount %s is refused at its field: %s', async (language, typed, isRefused) => {
  const { requestOf, isAmountWrong } = await formIn(language);
  await requestOf(typed);
  expect(isAmountWrong()).toBe(isRefused);
});

it.each<[DisplayLocale, string]>([
  ['en-us', 'Please enter valid amount between $0.01 to $3000.00'],
  ['fr-ca', 'Veuillez entrer un montant valide, de 0,01 $ à 3000,00 $'],
])('in %s says which amounts it takes, until the amount is corrected', async (language, message) => {
  // 3001 lies just above the limit and 3000 on it. The empty lists leave other complaints
  // standing, so the amount's message is looked for last, and correcting the amount must remove
  // that one alone.
  const { app, requestOf, isAmountWrong } = await formIn(language);
  await requestOf('3001');
  const said = app.texts('[role=alert] li');
  expect([said.at(-1), isAmountWrong()]).toEqual([message, true]);
  await app.type(AMOUNT, '3000');
  expect([app.texts('[role=alert] li'), isAmountWrong()]).toEqual([said.slice(0, -1), false]);
});

it('says of the accounts and of the contacts that they could not be had', async () => {
  const app = await visitIn('en-us', (host) =>
    host.refuses('accountsForETransferCredit.get', 500).refuses('interacGetContacts.get', 500),
  );
  // Each list that fails adds its own message, so the same sentence stands there twice.
  expect(app.texts('[role=alert] li')).toEqual(Array(2).fill('There was an error with your request.'));
});

it('lets go of a recipient who has been deleted on the host’s page', async () => {
  // The host's answer copies this array at each request, so taking the contact out later changes
  // the next reading and not the one already given.
  const contacts = [{ id: 'maya', name: { registrationName: 'Maya' } }];
  const app = await visitIn('en-us', (host) =>
    host.answers('accountsForETransferCredit.get', []).answers('interacGetContacts.get', () => [...contacts]),
  );
  await app.tap('zq-m-recipient-list .pick');
  document.querySelector<HTMLElement>('nuv-pick-list .row')?.click();
  await app.rest();
  expect(app.texts('zq-m-recipient-list')).toEqual(['Maya']);

  contacts.pop();
  // Takes the callback from the first registration with the shell and calls it by hand, as if the
  // view were shown again. This makes the controller read the contacts anew and let go of the one
  // that is missing.
  const [[, , shellShowsAgain]] = vi.mocked(NUV.addOnViewLoadedListener).mock.calls;
  shellShowsAgain();
  await app.rest();
  expect(app.texts('zq-m-recipient-list')).toEqual(['Select Recipient']);
});
