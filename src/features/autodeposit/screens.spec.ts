/*
 * Drives the autodeposit screens through their routes against a fake host, and judges them by the
 * requests that the host received and by the text on the page. The host starts each test with
 * answers for the texts, the accounts, the profile and two registered addresses; a test that needs
 * another answer sets it before the step that asks for it. fillIn and send take the form for a new
 * address up to its button, pick chooses from the open list, and changes and problems read off the
 * result.
 */
import { NUV } from '@nuv';
import { Dialogs } from '@core/services/dialogs';
import { lostAnswerText } from '@core/services/lostAnswers';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { FeatureVisit, featureVisit } from '@testing/featureVisit';
import texts from './data/autodeposit-text.json';
import { autodepositStates } from './nuv-Autodeposit';

const FAILED = texts['Autodeposit.ErrorMessage.GenericNetworkError'];
const METHOD = 'interacCustomerDirectDepositRegistration';
const ACCOUNTS = ['a1', 'a2', 'a3'].map((accountId) => ({
  accountId,
  description: `Account ${accountId}`,
  balance: 5,
  membership: { memberNumber: '10' },
}));
const ANNA = { emailAddress: 'anna@example.com', accountId: 'a1', accountName: 'One', interacId: 'i1', zqId: 'z1' };
/**
 * zqId is a number here and a string in ANNA, so a test can tell an id passed on unchanged from
 * one turned into text.
 */
const WORK = { emailAddress: 'work@example.com', accountId: 'a2', accountName: 'Two', interacId: 'i2', zqId: 22 };

let host: FakeHost;
let app: FeatureVisit;

/**
 * Requests that change something end in .add, the update and the delete included; those that read
 * end in .get and drop out.
 */
const changes = () => host.asked.filter(([request]) => request.endsWith('.add'));
const problems = () => app.texts('[role=alert] li, .warnings');

beforeEach(async () => {
  new FakeShell().offers('webvjump');
  host = new FakeHost()
    .answers('appProperties.get', { keyValue: texts })
    .answers('accountsForETransferCredit.get', [{ accountList: ACCOUNTS }])
    .answers('interacCustomerProfile.get', { legalName: 'Anna Lee', emailAddress: 'anna@example.com' })
    .answers(`${METHOD}List.get`, { directDepositRegistrations: [ANNA, WORK] });
  // Says yes to whatever is asked, so neither the acknowledgement nor the question before a delete
  // stops a test.
  const confirm = () => Promise.resolve(true);
  app = await featureVisit(autodepositStates, [host.provider, { provide: Dialogs, useValue: { confirm } }]);
});

/**
 * Rows count from 0: pick(1) takes account a2 and pick(2) takes a3.
 */
async function pick(row: number): Promise<void> {
  document.querySelectorAll<HTMLElement>('nuv-pick-list .row')[row].click();
  await app.rest();
}

describe('a new address', () => {
  const canSend = () => !app.find<HTMLButtonElement>('footer button').disabled;

  async function fillIn(): Promise<void> {
    await app.go('autoAddEmail.step1');
    // The blanks around the address are deliberate: the request expected later holds it without
    // them.
    await app.type('[inputmode=email]', ' new@example.com ');
    await app.tap('.pick');
    await pick(1);
  }

  async function send(): Promise<void> {
    await fillIn();
    for (const field of ['acknowledgesEmail', 'acknowledgesTransfer'])
      await app.tap(`[formControlName=${field}] input`);
    await app.tap('footer button');
  }

  it('needs both consents', async () => {
    await fillIn();
    await app.tap('[formControlName=acknowledgesEmail] input');
    expect(canSend()).toBe(false);
    await app.tap('[formControlName=acknowledgesTransfer] input');
    expect(canSend()).toBe(true);
    // Taking a consent back has to lock the button again, so having once ticked both is not
    // enough.
    await app.tap('[formControlName=acknowledgesEmail] input');
    expect(canSend()).toBe(false);
  });

  it('goes to the account chosen', async () => {
    host.answers(`${METHOD}Add.add`, { interacResponseCode: 0 });
    await send();
    expect(changes()).toEqual([[`${METHOD}Add.add`, { query: { emailAddress: 'new@example.com', accountId: 'a2' } }]]);
    expect(app.state()).toBe('app.autoAddEmail.receipt');
  });

  // A code alone gives the general text, and a code with errorMessage gives that message. Without
  // a code the outcome is unknown, so the member reads that the answer was lost and not that the
  // address was refused.
  it.each([
    ['is refused with another code', { interacResponseCode: '413' }, FAILED],
    ['is refused with a reason', { interacResponseCode: '413', errorMessage: 'Taken.' }, 'Taken.'],
    ['may be registered when the code is missing', {}, lostAnswerText('autodeposit')],
  ])('%s', async (_, answer, message) => {
    host.answers(`${METHOD}Add.add`, answer);
    await send();
    // The last value shows that the form keeps its content and can be sent again after a failure.
    expect([app.state(), problems(), canSend()]).toEqual(['app.autoAddEmail.step1', [message], true]);
  });
});

describe('the list', () => {
  it('moves the address to the account chosen, with its ids as they came', async () => {
    // An update answered with nothing at all counts as done, unlike an addition without a code.
    host.answers(`${METHOD}Update.add`, undefined);
    await app.go('autodeposit');
    await app.tap('zq-m-autodeposit-email-selector:nth-child(2) .row');
    await pick(2);
    const query = { accountId: 'a3', interacId: 'i2', zqId: 22 };
    expect([changes(), problems()]).toEqual([[[`${METHOD}Update.add`, { query }]], []]);
  });

  it('deletes the address chosen, which may have gone though no answer came', async () => {
    // A 504 leaves open whether the host carried out the delete, so the text expected is the one
    // for a lost answer and not FAILED.
    host.refuses(`${METHOD}Delete.add`, 504);
    await app.go('autodeposit');
    await app.tap('.actions > :last-child');
    await app.tap('zq-m-autodeposit-email-selector:nth-child(2) .round');
    expect(changes()).toEqual([[`${METHOD}Delete.add`, { query: { interacId: 'i2' } }]]);
    expect(problems()).toEqual([lostAnswerText('autodeposit')]);
  });

  // The first way back calls the callback that the screen gave to the listener mock, its third
  // argument. The arrow reads it only when called, by which time the screen has opened and
  // registered it.
  it.each([
    ['on a page of the host', () => vi.mocked(NUV.addOnViewLoadedListener).mock.calls[0][2]()],
    ['in the mail', () => document.dispatchEvent(new Event('resume'))],
  ])('shows that an address was confirmed while the member was %s', async (_, comeBack) => {
    const registration = (message: string) => ({ directDepositRegistrations: [{ ...ANNA, status: { message } }] });
    host.answers(`${METHOD}List.get`, registration('Pending'));
    await app.go('autodeposit');
    // Changed only after the screen has opened with "Pending", so "Active" can come only from a
    // second request.
    host.answers(`${METHOD}List.get`, registration('Active'));
    comeBack();
    await app.rest();
    expect(app.find('zq-m-autodeposit-email-selector').textContent).toContain('Active');
  });

  it('shows what it can read of an address, and says that one without its id is left out', async () => {
    const odd = { emailAddress: null, accountId: 'a1', accountName: null, interacId: 'i3', zqId: null, status: null };
    // Of these three entries ANNA drops out for want of an interacId, which updates and deletes
    // are sent with. The odd one has its id and stays, with an empty string for its address, and
    // WORK shows in full.
    host.answers(`${METHOD}List.get`, { directDepositRegistrations: [{ ...ANNA, interacId: null }, odd, WORK] });
    await app.go('autodeposit');
    expect(app.texts('b')).toEqual(['', WORK.emailAddress]);
    expect(app.texts('[role=status]')).toEqual(['Some entries could not be shown.']);
  });
});
