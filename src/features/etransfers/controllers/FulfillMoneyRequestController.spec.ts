/*
 * Runs the payment flow against a fake host and checks which service is asked, with what, and
 * whether an error or a receipt comes of it. Each test starts from `proposed`, which makes a
 * proposal through the flow itself and returns the flow, the spy on navigation and a function that
 * confirms. Since `go` is replaced by a spy that moves nothing, tests that need a change of screen
 * call the lifecycle methods themselves.
 */
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { onScreen } from '@testing/onScreen';
import { StateService } from '@uirouter/core';
import { RFMDetailsModel } from '../services/RFMDetailsModel';
import { FulfillMoneyRequestController } from './FulfillMoneyRequestController';

const CHECK = 'doesFMRRequireFurtherApproval.add';
const CREATE = 'fulfillMoneyRequestCreate.update';
const PUSH = 'pushFMRToKVRTTransactionManager.add';

/**
 * The registered name and the company name together make the payee "Pete (Pipes Ltd.)" that the
 * first test expects.
 */
const details = new RFMDetailsModel({
  amount: 20,
  requestorName: { registrationName: 'Pete', legalName: { businessName: { companyName: 'Pipes Ltd.' } } },
});
const account = { accountId: 'a1', description: 'Chequing', balance: 90, membership: { memberNumber: '1' } };

/** The flow at its second step, with the settings missing. */
async function proposed(host: FakeHost) {
  new FakeShell();
  NUV.addOnViewLoadedListener = vi.fn();
  host.answers('fulfillMoneyRequestPropose.update', { confirmationNumber: 'DR1', fee: 1.5 });
  // This is the only text there is, so "Generic" in an expectation means that the fallback was
  // used.
  const TextProperties = new Properties({ 'FulfillMoneyRequest.ErrorMessage.GenericNetworkError': 'Generic' });
  const values = { TextProperties, ControlProperties: new Properties(), requestId: 'R1' };
  TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(() => []), onScreen(values)] });
  const go = vi.spyOn(TestBed.inject(StateService), 'go').mockResolvedValue({} as never);
  const fixture = TestBed.createComponent(FulfillMoneyRequestController);
  const flow = fixture.componentInstance;

  flow.formData.set({ fromAccount: account, memo: 'Thanks', accepted: true });
  await flow.onProposalRequest(details, account);
  // Forgets the calls made on the way to the second step, so that a test sees only its own.
  go.mockClear();
  // The proposal is read when `confirm` is called, and it must be there: a test that spoils the
  // proposal itself could not use this.
  return { flow, go, confirm: () => flow.onProposalConfirm(flow.proposal()!) };
}

// The flow puts a `generatedRequestID` of "2" on its payment whichever road is taken, but the
// query may carry it only when further approval is needed.
it.each([
  [false, CREATE, {}],
  [true, PUSH, { generatedRequestID: '2' }],
])(
  'with further approval: %s, pays what was proposed by %s, whatever became of the form',
  async (furtherApproval, road, more) => {
    const host = new FakeHost().answers(CHECK, { furtherApproval }).answers(road, { confirmationNumber: 'C1' });
    const { flow, confirm } = await proposed(host);
    // None of these values may reach the host: the query below still has account "a1" and the
    // message "Thanks" from the proposal.
    flow.formData.set({ fromAccount: null, memo: 'Other', accepted: false });
    await confirm();

    const query = {
      accountId: 'a1',
      requestReferenceNumber: 'R1',
      message: 'Thanks',
      debitReferenceNumber: 'DR1',
      amount: 20,
      payeeRegistrationName: 'Pete (Pipes Ltd.)',
      fee: 1.5,
      ...more,
    };
    // The payment is the last thing asked, with exactly these fields.
    expect(host.asked.at(-1)).toEqual([road, { query }]);
    expect(flow.receipt()).toMatchObject({ isFurtherApprovalRequired: furtherApproval, number: 'C1' });
  },
);

// The rows set out when an answer counts as a refusal. Code 7, as text or as number, does so, and
// the Interac message goes before the other one. A confirmation number outweighs that code, and
// code "0" or an empty answer gives a receipt.
it.each([
  [{ interacResponseCode: '7', interacResponseMessage: 'Expired', errorMessage: 'No' }, ['Expired']],
  [{ interacResponseCode: 7 }, ['Generic']],
  [{ interacResponseCode: '7', confirmationNumber: 'C1' }, []],
  [{ interacResponseCode: '0' }, []],
  [null, []],
])('on the answer %j says %j, and else gives a receipt', async (answer, said) => {
  const { flow, confirm } = await proposed(
    new FakeHost().answers(CHECK, { furtherApproval: false }).answers(CREATE, answer),
  );
  await confirm();
  expect(flow.errors().map(({ message }) => message)).toEqual(said);
  // There is either a message or a receipt, not both and not neither.
  expect(flow.receipt() !== undefined).toBe(said.length === 0);
});

// A 504 here is an ordinary failure, unlike one on the payment itself, because nothing has been
// paid yet. The check must therefore be the last request made, and `isUnanswered` must stay false.
it.each([
  ['is refused', (host: FakeHost) => host.refuses(CHECK, 500, { errorMessage: 'Not now.' }), 'Not now.'],
  ['gets no answer', (host: FakeHost) => host.refuses(CHECK, 504), 'Generic'],
  ['gets one that does not tell', (host: FakeHost) => host.answers(CHECK, {}), 'Generic'],
])('pays nothing and says so when the question for approval %s', async (_, spoil, said) => {
  const host = new FakeHost();
  spoil(host);
  const { flow, confirm } = await proposed(host);
  await confirm();
  expect([host.requests().at(-1), flow.errors(), flow.isUnanswered()]).toEqual([CHECK, [{ message: said }], false]);
});

// The two rows drop the loaded details in different branches of the confirmation, and both must
// lead to a new reading.
it.each([
  ['a lost answer', (host: FakeHost) => host.refuses(CREATE, 504)],
  ['the receipt', (host: FakeHost) => host.answers(CREATE, { confirmationNumber: 'C1' })],
])('shows on the way back from %s what has become of the request, and not the filled form', async (_, settle) => {
  const host = settle(new FakeHost().answers(CHECK, { furtherApproval: false }));
  host.answers('moneyRequestGetDetails.get', { amount: 20 }).answers('accountsForETransferDebit.get', []);
  const { flow, confirm } = await proposed(host);
  // The readings wait for the login, so without this `onEnter` would ask nothing.
  host.signedIn.next(true);
  flow.onEnter();
  await vi.waitFor(() => expect(flow.loaded()).toBeDefined());
  await confirm();

  host.refuses('moneyRequestGetDetails.get', 400, { errorMessage: 'Paid.' });
  // Entering the second step marks the flow as beyond the form; without that mark the first step
  // would not read again.
  flow.onEnterWithin('app.fulfillMoneyRequest.step2');
  flow.onEnterWithin('app.fulfillMoneyRequest.step1');
  // Checked before the new answer is in, so the old details must be gone already and not merely
  // replaced later.
  expect(flow.loaded()).toBeUndefined();
  await vi.waitFor(() => expect(flow.loadErrors()).toContainEqual({ message: 'Paid.' }));
});

// Two readings overlap: the older is held back, the newer succeeds, and then the older fails.
it('heeds no failure of a reading that a newer one has overtaken', async () => {
  const host = new FakeHost().answers('accountsForETransferDebit.get', []);
  const { flow, go } = await proposed(host);
  host.signedIn.next(true);
  const answerOlder = host.answersLater('moneyRequestGetDetails.get');
  flow.onEnter();
  await vi.waitFor(() => expect(host.requests()).toContain('moneyRequestGetDetails.get'));
  host.answers('moneyRequestGetDetails.get', { amount: 20 });
  flow.onEnter();
  await vi.waitFor(() => expect(flow.loaded()).toBeDefined());

  // Code 301 would lead to the page for creating a profile if it were heeded, which is why the
  // test also looks at `go`.
  answerOlder(Promise.reject({ __status: 400, body: { errorCodes: ['301'] } }));
  await settled();
  expect(flow.loaded()).toBeDefined();
  expect(go).not.toHaveBeenCalled();
});

it('leads home when the setting for Done is no launch item', async () => {
  const { flow, go } = await proposed(new FakeHost());
  // The control properties are empty in this set-up, so the launcher finds no item to open.
  flow.onAccountActivity();
  expect(go).toHaveBeenCalledWith('app.home');
});
