/*
 * Runs the spending screens against a fake host and checks what they draw, request and store.
 * Before each test the host gets a basic set of answers, which the test replaces, delays or
 * refuses as it needs. Navigation and dialogs are mocks, so a screen's wish to leave shows as a
 * call. Remembered choices are read and written directly in localStorage. Most tests open a
 * screen, act on it and then wait for the page to reach the expected state.
 */
import { Type, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { nuvEvents } from '@common/nuvEvents';
import { Properties } from '@common/properties';
import { Dialogs } from '@core/services/dialogs';
import { pendingSignOut } from '@core/services/pendingSignOut';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { Screen } from '@navigation/screen';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { settled } from '@testing/fakeShell';
import { onScreen } from '@testing/onScreen';
import { Rendered, rendered } from '@testing/rendered';
import { StateService } from '@uirouter/core';
import texts from './data/spending-text.json';
import { SpendingSubheadingCtrl } from './directives/SpendingSubheadingCtrl';
import { forgetSpendingSelection } from './nuv-Spending';
import * as screens from './screens';
import { BudgetService } from './services/BudgetService';
import { ManageCategoryService } from './services/ManageCategoryService';
import { TransactionDetailsService } from './services/TransactionDetailsService';

const UNAVAILABLE = texts['ServiceError.Message'];
const TRANSACTIONS = 'nuv-transaction-lines .row';

const category = (categoryId: number, name: string, categoryTypeId = 3) => ({ categoryId, name, categoryTypeId });
const spending = (categoryId: number, netSpending: number) => ({ categoryId, netSpending, spent: 1 });
/**
 * Spread into the transactions of several tests. The month in the date counts from 0, so this is
 * March 5.
 */
const purchase = {
  transactionId: 't',
  pfmId: 'p',
  accountId: 'a',
  state: 'VALID',
  entryDate: new Date(2024, 2, 5),
  descriptionsText: 'Market',
  categoryId: 2,
  amount: { value: -20, currency: 'CAD' },
};

/**
 * Both are set anew: the host before each test, the screen when a test renders one. The helpers
 * below read them at the time of the call.
 */
let host: FakeHost;
let screen: Rendered<unknown>;
const moves = { goBack: vi.fn(), goBackTo: vi.fn(), openAnew: vi.fn(), currentState: signal('') };
const confirm = vi.fn();

beforeEach(() => {
  // The mocks live as long as the module, so calls and results from the former test have to go
  // first.
  vi.resetAllMocks();
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  host = new FakeHost()
    .answers('pfmCategories.get', [
      category(2, 'Food'),
      category(3, 'Car'),
      category(4, 'Gifts'),
      category(5, 'Pay', 2),
    ])
    .answers('userPreferences.get', [])
    .answers('pfmSpendingSummary.get', { topList: [spending(2, 30), spending(3, 10), spending(4, -5)] });
  // The initializer is provided as in the app, so that the sign-out listener takes part in these
  // tests.
  TestBed.configureTestingModule({
    providers: [
      host.provider,
      forgetSpendingSelection,
      onScreen({ TextProperties: new Properties(texts) }),
      { provide: Navigation, useValue: moves },
      { provide: StateService, useValue: { go: vi.fn() } },
      { provide: Dialogs, useValue: { confirm } },
    ],
  });
});

/** Waits until the expectation holds of the page as it is drawn by then. */
function soon(expectation: () => void): Promise<void> {
  // Each attempt lets the fixture come to rest before it checks, and a failed expectation leads to
  // another attempt, for up to 20 seconds.
  return vi.waitFor(() => screen.fixture.whenStable().then(expectation), 20_000);
}

async function open(type: Type<unknown>, awaited: string): Promise<void> {
  screen = await rendered(type);
  // The search itself is the expectation: it is repeated until the awaited element has been drawn.
  await soon(() => screen.find(awaited));
}

async function type(text: string): Promise<void> {
  const field = screen.find<HTMLInputElement>('input, textarea');
  field.value = text;
  // Setting the value from a script fires no event, so the form would not notice the entry without
  // this one.
  field.dispatchEvent(new Event('input'));
  await screen.fixture.whenStable();
}

const canSave = () => !screen.find<HTMLButtonElement>('.main').disabled;
/**
 * Gives the parameters of each request with this name in the order sent, so the length also shows
 * how often it was sent.
 */
const sent = (request: string) => host.asked.filter(([name]) => name === request).map(([, params]) => params);
/**
 * A key that was never stored gives null, one that was cleared gives an empty string. The
 * expectations tell the two apart.
 */
const selection = () => ['timeFrame', 'accountId', 'groupId'].map((key) => localStorage.getItem(key));
const remember = (values: Record<string, string>) =>
  Object.entries(values).forEach(([k, v]) => localStorage.setItem(k, v));

it('leaves the next member nothing of the accounts and the category that were chosen', () => {
  // The first injection makes the TestBed run the app initializers; the listener has to exist
  // before the sign-in ends.
  TestBed.inject(Screen);
  remember({ timeFrame: 'this-year', accountId: 'a', groupId: '7', budgetTransactionsCategoryId: '2' });
  endSignIn();
  expect([...selection(), localStorage.getItem('budgetTransactionsCategoryId')]).toEqual(['this-month', '', '', '']);
});

describe('the spending home', () => {
  beforeEach(() => {
    NUV.addOnViewLoadedListener = () => undefined;
    // These differ from what the home screen starts with, so a test can see whether the selection
    // was overwritten.
    remember({ timeFrame: 'last-month', accountId: '', groupId: '7' });
  });

  it.each([
    [false, '[role=status]', texts['Home.NonPfmUser.Message']],
    ['<html>', '[role=alert]', UNAVAILABLE],
  ])('shows and stores nothing when the permission is %j', async (answer, message, text) => {
    // The second answer is a page instead of a boolean. It is truthy, yet it must count as a
    // failure and not as permission.
    host.answers('featurePermissions.canUsePfm', answer);
    await open(screens.SpendingHomeController, message);
    expect(screen.texts('.content, .subheader')).toEqual([text]);
    // Without permission the earlier choice stays as it was.
    expect(selection()).toEqual(['last-month', '', '7']);
  });

  it('starts from all accounts; a widget that fails says so and leads nowhere', async () => {
    host.answers('featurePermissions.canUsePfm', true).refuses('pfmSpendingBudgetList.get', 500);
    await open(screens.SpendingHomeController, '.legend li');
    // Two widgets fail here: the budgets are refused, and the host has been given no answer for
    // the trends.
    await soon(() => expect(screen.texts('[role=alert]')).toEqual([UNAVAILABLE, UNAVAILABLE]));
    // Only the widget that has its data keeps a button.
    expect(screen.texts('button')).toEqual(['Spending Summary']);
    // The remembered group 7 has given way to all accounts by the time of the first request.
    expect(sent('pfmSpendingSummary.get')[0]).toMatchObject({ query: { groupId: 'all' } });
  });
});

describe('the summary', () => {
  // One boolean for each slice, in drawing order: Food, then Car. Gifts has a net spending of -5
  // and no slice.
  const pulledOut = () => [...screen.page.querySelectorAll('#SAWChart path')].map((slice) => slice.matches('.out'));
  const tapRow = (categoryId: number) => screen.tap(`#zq-spending-category-list-category${categoryId} > button`);

  it('keeps the slice in step with the open row, also past a category without a slice', async () => {
    await open(screens.SpendingSummaryController, 'li');
    // Opening Gifts pulls out nothing and pushes Food back in; the second tap on Car closes its
    // row.
    const steps: [categoryId: number, slices: boolean[]][] = [
      [2, [true, false]],
      [4, [false, false]],
      [2, [true, false]],
      [3, [false, true]],
      [3, [false, false]],
    ];
    for (const [categoryId, slices] of steps) {
      await tapRow(categoryId);
      // The row reports to the pie through a timer, so the slice follows a moment after the tap.
      await soon(() => expect(pulledOut()).toEqual(slices));
    }
  });

  it('asks nothing of a session that the member has left and the host still holds', async () => {
    pendingSignOut.mark();
    await open(screens.SpendingSummaryController, '[role=alert]');
    // Even the first load must not reach the host.
    expect(host.requests()).toEqual([]);
  });

  it('scrolls to the category of a moved transaction, though its own answer comes after the list’s', async () => {
    const answers: (() => void)[] = [];
    const summary = { topList: [spending(2, 30), spending(3, 10)] };
    // Every request stays open until the test calls its entry in the array, which puts the order
    // of the answers in the test's hands.
    host.answers('pfmSpendingSummary.get', () => new Promise((give) => answers.push(() => give(summary))));
    const details = TestBed.inject(TransactionDetailsService);
    details.set({ ...purchase, date: 1, fullDescription: 'Market', categoryName: 'Food' });
    // After set, this change makes the service report a moved transaction, which is what the list
    // looks for once it has loaded.
    details.updateTransactionData({ categoryId: 3 });
    await open(screens.SpendingSummaryController, '.subheader');

    // The first request is the screen's own; the others come from the parts inside it.
    const [giveOwn, ...giveOthers] = answers;
    giveOthers.forEach((give) => give());
    // The list has opened the row for Car by now, while the screen still waits for its own answer.
    await soon(() => expect(screen.texts('[aria-expanded=true]')).toEqual(['Car $10.00']));
    const row = screen.find('#zq-spending-category-list-category3');
    const wasInSight: boolean[] = [];
    // Records at each scroll whether the row was outside any hidden element, since scrolling to a
    // hidden row would have no effect.
    row.scrollIntoView = () => void wasInSight.push(!row.closest('[hidden]'));
    giveOwn();
    // Scrolls that came too early may have recorded false; one that found the row in sight is
    // enough.
    await soon(() => expect(wasInSight).toContain(true));
  });

  it('lists spending only, day by day, and follows edits made elsewhere', async () => {
    const [fifth, sixth] = [purchase.entryDate.getTime(), new Date(2024, 2, 6).getTime()];
    remember({ accountId: 'a' });
    // The four cover a cheque, a description with markup and a zero amount, a description by the
    // member in another currency, and a category of another type.
    host.answers('transactionList.get', [
      { ...purchase, entryDate: fifth, chequeDescription: '104' },
      { ...purchase, entryDate: fifth, transactionId: 'u', descriptionsText: 'A<br>&amp;', amount: { value: 0 } },
      { ...purchase, entryDate: sixth, userDescription: 'Mine', amount: { value: -3, currency: 'USD' } },
      { ...purchase, entryDate: '2024-03-07', categoryId: 5 },
    ]);
    await open(screens.SpendingSummaryController, 'li');
    await tapRow(2);
    // The newest day comes first. March 7 has no heading, because its only transaction belongs to
    // Pay, which is not spending.
    await soon(() => expect(screen.texts('h3')).toEqual(['March 06, 2024', 'March 05, 2024']));
    // The line break becomes a space and the entity a plain ampersand.
    expect(screen.texts(TRANSACTIONS)).toEqual(['Mine Food -$3.00 USD', 'Cheque # 104 Food -$20.00', 'A & Food $0.00']);

    // Two transactions share the id t, on March 5 and March 6. The date decides, so the one
    // described as Mine keeps its text.
    nuvEvents.broadcast('updateTransactonDesc', { transactionId: 't', date: fifth, fullDescription: 'Rent' });
    nuvEvents.broadcast('categoryNameRenamed', { categoryId: 2, categoryName: 'Eats' });
    await screen.fixture.whenStable();
    expect(screen.texts(TRANSACTIONS)).toEqual([
      'Mine Eats -$3.00 USD',
      'Cheque # Rent Eats -$20.00',
      'A & Eats $0.00',
    ]);
    // The rename also reaches the category's own row above its transactions.
    expect(screen.texts('[aria-expanded=true]')).toEqual(['Eats $30.00']);
  });
});

describe('the choice of accounts', () => {
  it('offers the accounts though the groups fail, and takes the first of two taps', async () => {
    const card = { accountId: 'c', name: 'Card', accountNumber: '1234', balance: -250 };
    // Both have a balance of -250. The one with the permission is expected without the minus sign
    // and with its number.
    const accounts = [
      { ...card, permissions: { gotoCollabria: true } },
      { ...card, accountId: 'd', currency: 'USD' },
    ];
    host.answers('memberAccounts.get', { partnerAccounts: [{ name: 'Partner', accounts }] });
    await open(screens.SpendingAccountsController, 'h3');
    // No answer was set for the groups, so their place shows the error while the accounts are
    // still offered.
    expect(screen.texts('.row, [role=alert]')).toEqual([
      'All Accounts',
      UNAVAILABLE,
      'Card 1234 $250.00',
      'Card -$250.00 USD',
    ]);

    // Both clicks happen before the screen can react: first the card, then All Accounts. The
    // stored accountId c proves that the second was ignored.
    screen.find('h3 + button').click();
    screen.find('.row').click();
    await soon(() => expect(moves.goBackTo).toHaveBeenCalledOnce());
    expect(selection()).toEqual([null, 'c', '']);
  });
});

it('names the accounts whose figures it shows, also after a reload of the page', async () => {
  host.answers('groups.get', [{ groupId: 7, groupName: 'Household' }]);
  // The stored id is a text and the host's is a number; the name must be found all the same. No
  // earlier screen has loaded the groups here.
  remember({ groupId: '7' });
  screen = await rendered(SpendingSubheadingCtrl);
  await soon(() => expect(screen.texts('.name')).toEqual(['Household']));
});

describe('setting a budget', () => {
  function holdBudget(budgetType: string): void {
    const row = { date: new Date(), categoryId: 2, netSpending: 30, budget: 100, budgetRemaining: 70, budgetType };
    // Replaces the answer for later requests, so a test can change the budget behind an open
    // screen.
    host.answers('pfmSpendingBudgetList.get', [row]);
  }

  async function openBudget(budgetType: string): Promise<void> {
    holdBudget(budgetType);
    // The screen learns its category from the storage, so this has to come before it opens.
    remember({ budgetTransactionsCategoryId: '2' });
    await open(screens.SpendingBudgetTransactionsController, 'input');
  }

  it('saves only a whole amount that differs, and refuses one out of range', async () => {
    await openBudget('default');
    // Nothing, a misplaced comma, the unchanged amount and a third decimal all keep the button
    // disabled.
    for (const entry of ['', '12,5', '100.00', '100.001']) {
      await type(entry);
      expect(canSave(), entry).toBe(false);
    }
    // These are well formed, so the button works, but the check on saving rejects them before a
    // request goes out.
    for (const entry of ['0', '100000000000']) {
      await type(entry);
      await screen.tap('.main');
      expect(screen.texts('zq-m-error-message')).toEqual([texts['Budget.InvalidInputMessage']]);
    }
    expect(host.requests()).not.toContain('pfmBudget.add');
  });

  it.each([
    ['default', { accountId: 'a', groupId: 'all' }, 'pfmBudget.add', {}],
    ['custom', { groupId: '7' }, 'pfmBudget.update', { groupId: '7' }],
  ])('a %s budget with %j goes by %s; after a failure it can be sent again', async (kind, chosen, request, group) => {
    remember(chosen);
    await openBudget(kind);
    // The separator is accepted in the entry, and the request below carries the number 1012.34.
    await type('1,012.34');
    await screen.tap('.main');
    await soon(() => expect(screen.texts('zq-m-error-message')).toEqual([UNAVAILABLE]));
    // A group goes along only when one was chosen; with an account and the group "all" the query
    // has none.
    expect(sent(request)).toEqual([{ query: { budgeted: 1012.34, categoryId: 2, ...group } }]);
    expect(canSave()).toBe(true);
  });

  it.each([
    ['default', 'custom', '.main', ['pfmBudget.update']],
    ['custom', 'default', '.main', ['pfmBudget.add']],
    ['custom', 'default', '.remove', []],
  ])('that was %s and is %s by now, goes by what the host has: %s', async (was, is, button, changes) => {
    confirm.mockResolvedValue(true);
    for (const change of ['add', 'update', 'remove']) host.answers(`pfmBudget.${change}`, {});
    await openBudget(was);
    // The type changes after the screen has opened. A save that relied on the former answer would
    // send the wrong request.
    holdBudget(is);
    await type('70');
    await screen.tap(button);
    await soon(() => expect(moves.goBackTo).toHaveBeenCalledOnce());
    // When the budget to be removed is no longer there, no request is needed and the screen still
    // goes back.
    expect(host.requests().filter((request) => request.startsWith('pfmBudget.'))).toEqual(changes);
  });

  it('is about the chosen group, though the answer for another comes last', async () => {
    const giveFormer = host.answersLater('pfmSpendingBudgetList.get');
    // Starts a request whose answer is held back, before the screen asks for its own.
    const former = TestBed.inject(BudgetService).get();
    const giveCategories = host.answersLater('pfmCategories.get');
    const opened = openBudget('custom');
    // Gives the screen's own request time to be answered first, with a budget of 100.
    await settled();
    // The older request is answered last, with 55, which must not replace the newer figures.
    giveFormer([{ date: new Date(), categoryId: 2, netSpending: 1, budget: 55 }]);
    await former;
    // The categories were held back too, so the form is filled only after both budget answers are
    // in.
    giveCategories([category(2, 'Food')]);
    await opened;
    expect(screen.find<HTMLInputElement>('input').value).toBe('100.00');
  });

  it('tells a member whose session has ended that nothing was saved', async () => {
    await openBudget('custom');
    // Refused only now, so the screen opens normally and the session ends during the save.
    host.refuses('pfmSpendingBudgetList.get', 401);
    await type('70');
    await screen.tap('.main');
    await settled();
    endSignIn();
    // Looks through the whole document, as the message need not stand within the screen.
    await vi.waitFor(() => expect(document.body.textContent).toContain('Your session has ended'));
  });

  it('deletes nothing when the question is cancelled', async () => {
    await openBudget('custom');
    confirm.mockResolvedValue(false);
    await screen.tap('.remove');
    expect(confirm).toHaveBeenCalledWith(expect.stringContaining('for Food?'), 'Delete Budget?', ['Cancel', 'Delete']);
    // Lets one round of timers pass, so that a request sent by mistake would have been recorded.
    await new Promise((later) => setTimeout(later));
    expect(sent('pfmBudget.remove')).toEqual([]);
  });
});

describe('a transaction', () => {
  const details = () => TestBed.inject(TransactionDetailsService);

  async function openTransaction(state = 'VALID'): Promise<void> {
    // The screen takes its transaction from the service, which therefore has to be filled first.
    details().set({ ...purchase, state, date: 1, fullDescription: 'Market', categoryName: 'Food' });
    await open(screens.SpendingTransactionDetailsController, 'nuv-review');
  }

  it('cannot be edited unless it is valid', async () => {
    await openTransaction('LOCKED');
    expect(screen.texts('nuv-row').slice(-2)).toEqual(['Description Market', 'Category Food']);
    expect(screen.texts('button')).toEqual([]);
  });

  it('is saved once, when it has a description that differs', async () => {
    const answer = host.answersLater('transactionList.update');
    await openTransaction();
    // Spaces around the text do not count: the first entry is empty and the second equals the
    // present description.
    for (const entry of ['  ', ' Market ']) {
      await type(entry);
      expect(canSave(), entry).toBe(false);
    }
    await type(' Picnic ');
    // The answer is still held back, so the second tap meets a save under way and must not send
    // another request.
    screen.find('.main').click();
    await screen.tap('.main');
    expect(canSave()).toBe(false);
    answer({});
    await soon(() => expect(moves.goBack).toHaveBeenCalledOnce());
    const changes = { categoryChanged: false, categoryId: 2, descriptionChanged: true, userDescription: 'Picnic' };
    expect(sent('transactionList.update')).toEqual([
      { query: { accountId: 'a', pfmId: 'p', transactionId: 't', ...changes } },
    ]);
  });

  it('shows the former figures no more once the answer to a change was lost', async () => {
    const forget = vi.spyOn(TestBed.inject(NavigationHistory), 'forgetScreen');
    // A status of 0 stands for no response at all: the change may have been made or not, so the
    // kept summary can no longer be relied on.
    host.refuses('transactionList.update', 0);
    await openTransaction();
    await type('Picnic');
    await screen.tap('.main');
    await soon(() => expect(screen.texts('zq-m-error-message')).toEqual([UNAVAILABLE]));
    expect(forget).toHaveBeenCalledWith('app.spending.spendingSummary');
  });

  it('renews the figures, and does not go back again, for a member who left during the save', async () => {
    const answer = host.answersLater('transactionList.update');
    await openTransaction();
    details().updateTransactionData({ categoryId: 3 });
    await screen.fixture.whenStable();
    await screen.tap('.main');
    // The member has gone to the summary while the save is still waiting for its answer.
    TestBed.inject(Screen).isShown.set(false);
    moves.currentState.set('app.spending.spendingSummary');
    answer({});
    await soon(() => expect(moves.openAnew).toHaveBeenCalledWith('app.spending.spendingSummary'));
    // Going back now would take the member away from the screen that they have since opened.
    expect(moves.goBackTo).not.toHaveBeenCalled();
    // The description goes along unchanged, with a flag that says so.
    expect(sent('transactionList.update')).toMatchObject([
      { query: { categoryChanged: true, categoryId: 3, descriptionChanged: false, userDescription: 'Market' } },
    ]);
  });
});

describe('renaming a category', () => {
  async function openCategory(categoryId: number, categoryName: string): Promise<void> {
    TestBed.inject(ManageCategoryService).set({ categoryId, categoryName, nameDefault: 'Food' });
    await open(screens.SpendingRenameCategoryController, 'input');
  }

  it('shows the name as it is written, and sends one request for two taps', async () => {
    // The name holds markup and the pattern $&, which a plain string replacement would swap for
    // the matched text.
    await openCategory(2, '<i>$&');
    expect(screen.texts('label, p')).toEqual(['Rename <i>$& to:', 'Original category: Food']);
    await type('Eats ');
    screen.find('.main').click();
    screen.find('.main').click();
    await soon(() => expect(screen.texts('zq-m-error-message')).toEqual([UNAVAILABLE]));
    // One request despite two clicks, with the space at the end removed.
    expect(sent('pfmCategories.update')).toEqual([{ query: { categoryId: 2, name: 'Eats' } }]);
    expect(canSave()).toBe(true);
  });

  it('leaves "Uncategorized" alone', async () => {
    await openCategory(1, 'Uncategorized');
    // The first value is the field's disabled state, the second whether saving is possible.
    expect([screen.find<HTMLInputElement>('input').disabled, canSave()]).toEqual([true, false]);
  });
});
