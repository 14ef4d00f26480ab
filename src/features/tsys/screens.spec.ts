/*
 * Runs the account page and the filter page in a test module, with a fake host and a fake router,
 * and checks what they show and which requests they send. A test first sets the answers, in
 * details and in the transactions mock, then calls route() to configure the module and open() to
 * draw a screen. After that it taps and reads the page through the shared screen variable. The
 * real service sits between the screens and the fake host, so the reading of answers is tested
 * along with the display.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { Properties } from '@common/properties';
import { HostHttp, HttpQuery } from '@core/services/hostHttp';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { Navigation } from '@navigation/navigation';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { FakeShell, settled } from '@testing/fakeShell';
import { onScreen } from '@testing/onScreen';
import { Rendered, rendered } from '@testing/rendered';
import { StateService } from '@uirouter/core';
import settings from './data/tsys-control.json';
import texts from './data/tsys-properties_fr.json';
import { TsysController, TsysFilterController } from './screens';
import { ServiceTsys } from './services/serviceTsys';

const PENDING = '[type=Pending]';
const POSTED = '[type=Posted]';
/**
 * The tests tap this to go from a filtered page to "All".
 */
const ALL = '.segments button';
const DAY = { month: 'JANUARY', dayOfMonth: 3, year: 2018 };
const NONE = texts['tsys.noTransactions'];
const FAILED = texts['tsys.errorMessage'];

/**
 * Gives Anna id 1 and number 4001, and Max id 2 and number 4002. The ids are numbers here, yet the
 * screens pass them on as text, such as '2'.
 */
const cardHolders = ['Anna', 'Max'].map((name, i) => ({
  cardHolderId: i + 1,
  cardHolderName: name,
  fullCardNumber: `400${i + 1}`,
  status: 'Active',
}));
/**
 * A primary card holder with every figure but the payment date, whose null has to show as a dash.
 * Tests spread this object and change single fields instead of altering it.
 */
const DETAILS = {
  primary: true,
  customerId: 1,
  currentBalance: -20,
  statementBalance: 310,
  minimumPayment: 10,
  creditLimit: 5000,
  availableCredit: 4690,
  paymentDue: null,
  lastPaymentAmount: 75,
  lastPaymentDate: DAY,
  rewardsEligible: true,
  totalPoints: 12345,
  pointsEarnedLastStatement: 310,
  transactionFilterInfo: { statementPeriods: [DAY], cardHolders },
};
const PURCHASE = { cardHolderId: 1, cardHolderName: 'Anna', transactionDate: DAY, description: 'Tea', amount: 5 };

let screen: Rendered<ScreenLifecycle>;
/**
 * Read when the request comes, so a test has to set it before open().
 */
let details: unknown;
/**
 * Receives the query, so that an answer can depend on transactionType and the recorded calls show
 * which filters were sent.
 */
const transactions = vi.fn<(query: HttpQuery) => unknown>();
const go = vi.fn();

beforeEach(() => {
  details = DETAILS;
  // The reset also drops recorded calls, so filters() sees those of the current test alone.
  // Without further word, both sections get an empty list.
  transactions.mockReset().mockReturnValue([]);
  new FakeShell().offers('webvjump');
  Object.assign(NUV, { addOnViewLoadedListener: vi.fn() });
});

async function getJsonOfMember(address: string, query: HttpQuery): Promise<unknown> {
  // The await takes a plain list as well as a promise. A rejected promise rejects this request
  // too, which is how a test lets one section fail.
  return address.endsWith('account_details') ? details : { creditCardsTransactions: await transactions(query) };
}

/** Gives the service, for what the filter screen has left there. */
function route(params: object = {}): ServiceTsys {
  // The real French property file serves as the texts, so the expected messages are taken from it
  // as well. Values in params come last below and override the null defaults of the route.
  const resolves = { _TextProperties: new Properties(texts), _ControlProperties: new Properties(settings) };
  return TestBed.configureTestingModule({
    providers: [
      onScreen({ ...resolves, accountId: 'a', cardHolder: null, statementPeriod: null, ...params }),
      { provide: HostHttp, useValue: { getJsonOfMember } },
      { provide: StateService, useValue: { go } },
      { provide: Navigation, useValue: {} },
      { provide: NuvLaunchAdaptor, useValue: {} },
    ],
  }).inject(ServiceTsys);
}

/**
 * Needed after anything that starts a load: the answers come through promises, and the page is
 * drawn again after them.
 */
async function rest(): Promise<void> {
  await settled();
  await screen.fixture.whenStable();
}

/**
 * Call route() first, because the screen takes its services from the module configured there. No
 * router runs here, so onEnter, which starts the loading, is called by hand.
 */
async function open(type: Type<ScreenLifecycle> = TsysController): Promise<void> {
  screen = await rendered(type);
  screen.fixture.componentInstance.onEnter?.();
  await rest();
}

/**
 * Leaves in the service what a choice of Max on the filter screen would: id, name and number.
 */
function chooseMax(service: ServiceTsys): void {
  service.setCardHolder('2', 'Max');
  service.setCardNumber('4002');
}

/**
 * One pair for each transactions request so far, in the order sent: card holder, then period.
 */
const filters = () => transactions.mock.calls.map(([query]) => [query['cardHolderFilter'], query['statementPeriod']]);
const shownIn = (section: string) => screen.texts(`${section} > .stack`).join();

describe('the account page', () => {
  // The sign has two forms: a balance of -20 reads "-$20.00", while the last payment of 75 is
  // marked "CR".
  it('shows the primary card holder all figures, and a dash for a missing date', async () => {
    route();
    await open();
    await screen.tap('.link');
    expect(screen.texts('nuv-row')).toEqual([
      'Statement balance: $310.00',
      'Minimum payment: $10.00',
      'Payment due: –',
      'Credit limit: $5,000.00',
      'Available credit: $4,690.00',
      'Last payment: $75.00 CR',
      'Last payment date: Jan 3, 2018',
      'Current balance: -$20.00',
      'Total points: 12,345',
      'Points earned on last statement: 310',
    ]);
  });

  // A missing amount leaves its label with nothing after it, unlike a missing date, which gets a
  // dash.
  it('leaves a figure empty that the host does not have', async () => {
    details = { ...DETAILS, creditLimit: undefined, lastPaymentAmount: undefined };
    route();
    await open();
    await screen.tap('.link');
    expect(screen.texts('nuv-row')).toEqual(expect.arrayContaining(['Credit limit:', 'Last payment:']));
  });

  // Four requests are expected: Pending and Posted at opening, and both again after the tap on
  // "All". They carry the member's own id 2, neither the 1 from the route nor the null that stands
  // for everybody.
  it('shows another card holder neither, and only their own transactions, whatever the route says', async () => {
    details = { ...DETAILS, primary: false, customerId: 2 };
    route({ cardHolder: '1' });
    await open();
    await screen.tap('.link');
    await screen.tap(ALL);
    expect(screen.texts('nuv-row > .soft')).toEqual(['Credit limit:', 'Available credit:', 'Current balance:']);
    expect(filters()).toEqual(Array(4).fill(['2', null]));
  });

  // Of 12 purchases 5 are shown, then 10, then 12, where the button disappears and ends the loop.
  // Pending has the same 12 and must stay at 5.
  it('shows five transactions more at each tap, in that section alone', async () => {
    transactions.mockReturnValue(Array(12).fill(PURCHASE));
    route();
    await open();
    const shown = (section: string) => screen.texts(`${section} .transaction`).length;
    const counts = [shown(POSTED)];
    while (screen.texts(`${POSTED} .more`).length) {
      await screen.tap(`${POSTED} .more`);
      counts.push(shown(POSTED));
    }
    expect([counts, shown(PENDING)]).toEqual([[5, 10, 12], 5]);
  });

  // The rate 1.43 is written with six decimals. The second entry, in CAD, shows no foreign line,
  // and its credit flag adds "CR". The same answer goes to Pending, where no foreign line may
  // appear.
  it('shows the rate of a foreign transaction once it is posted', async () => {
    const abroad = { originalCurrency: 'EUR', originalAmount: 3.5, originalCurrencySymbol: '€', exchangeRate: 1.43 };
    transactions.mockReturnValue([
      { ...PURCHASE, ...abroad },
      { ...PURCHASE, originalCurrency: 'CAD', creditFlag: true },
    ]);
    route();
    await open();
    expect(screen.texts(`${POSTED} .transaction`)).toEqual([
      'TEA $5.00 Foreign currency: €3.50 (EUR) Exchange rate: 1.430000',
      'TEA $5.00 CR',
    ]);
    expect(screen.texts(`${PENDING} .foreign`)).toEqual([]);
  });

  // Of three entries two remain. The one without date and amount keeps its description under a "–"
  // heading, while the one without a card holder id cannot be read and is replaced by a notice.
  it('shows a transaction without a date or an amount, and tells of one without a card holder', async () => {
    const odd = { ...PURCHASE, transactionDate: null, amount: null };
    transactions.mockReturnValue([PURCHASE, odd, { ...PURCHASE, cardHolderId: null }]);
    route();
    await open();
    expect(screen.texts(`${POSTED} .transaction`)).toEqual(['TEA $5.00', 'TEA']);
    expect(screen.texts(`${POSTED} h4`)).toEqual(['January 3, 2018', '–']);
    expect(screen.texts(`${POSTED} nuv-left-out`)).toEqual(['Some entries could not be shown.']);
  });

  // A null filter asks for all card holders, so an unknown id must stop the request rather than be
  // sent as null.
  it('never asks for everybody’s transactions in the name of a member whose id is not known', async () => {
    details = { ...DETAILS, primary: false, customerId: null };
    route();
    await open();
    expect(transactions).not.toHaveBeenCalled();
    expect(shownIn(POSTED)).toBe(FAILED);
  });

  // The word whether the member is primary decides whose transactions may be asked for. Without it
  // the details count as failed, and one message takes the place of the whole content.
  it('asks for no transactions without the details', async () => {
    details = { ...DETAILS, primary: undefined };
    route();
    await open();
    expect(screen.texts('.content')).toEqual([FAILED]);
    expect(transactions).not.toHaveBeenCalled();
  });

  // Posted is rejected while Pending answers with an empty list, so the two messages must differ.
  // Status 0 has to be shown like a 500.
  it.each([500, 0])('shows a failure with status %i in its own section', async (__status) => {
    transactions.mockImplementation(({ transactionType }) =>
      transactionType === 'Posted' ? Promise.reject({ __status }) : [],
    );
    route();
    await open();
    expect([shownIn(PENDING), shownIn(POSTED)]).toEqual([NONE, FAILED]);
  });

  // Both first requests wait on one promise, which is resolved after the tap on "All" has brought
  // new answers.
  it('drops the filter at "All", and with it the answers that were still on their way', async () => {
    let answerLate: (answer: unknown) => void = () => undefined;
    transactions.mockReturnValue(new Promise((resolve) => (answerLate = resolve)));
    route({ cardHolder: '2', statementPeriod: 'Jan 03, 2018' });
    await open();
    expect(screen.texts('p.small')).toEqual(['Jan 03, 2018']);

    transactions.mockReturnValue([PURCHASE]);
    await screen.tap(ALL);
    await rest();
    // Were this late empty list accepted, the headings expected below would vanish, since an empty
    // list makes no groups.
    answerLate([]);
    await rest();
    // Two requests carry the filter of the route, and the two after the tap carry none. Max has no
    // purchase but is active, so he is still listed with his number.
    expect(filters()).toEqual([...Array<unknown>(2).fill(['2', 'Jan 03, 2018']), [null, null], [null, null]]);
    expect(screen.texts(`${POSTED} h3`)).toEqual(['Anna', 'Max 4002']);
  });
});

describe('the card holder chosen on the filter screen', () => {
  // Opening the page uses the choice up: the name stands above the empty Posted list, and
  // afterwards the service holds empty texts. Pending shows the bare message.
  it('is named above an empty list, once', async () => {
    const service = route({ cardHolder: '2' });
    chooseMax(service);
    await open();
    expect([screen.texts(`${POSTED} .rows > *`), shownIn(PENDING)]).toEqual([['Max 4002', NONE], NONE]);
    expect([service.getCardHolder(), service.getCardHolderName(), service.getCardNumber()]).toEqual(['', '', '']);
  });

  // The choice left in the service is Max, id 2, but the route asks for id 1, so the name must not
  // appear.
  it('is not named on a page that shows somebody else', async () => {
    chooseMax(route({ cardHolder: '1' }));
    await open();
    expect(shownIn(POSTED)).toBe(NONE);
  });

  // The service object outlives the sign-in here; what it has kept must not.
  it('is forgotten at sign-out, with the number and the period', () => {
    const service = route();
    chooseMax(service);
    service.setStatementPeriod('Jan 03, 2018');
    endSignIn();
    expect(service.getCardHolderName() + service.getCardNumber() + service.getStatementPeriod()).toBe('');
  });

  // Max is selected first, then the radio button for all holders, then the main button. The later
  // choice must win, both in the service and in the route parameters, where it becomes null.
  it('gives way to all card holders', async () => {
    const service = route();
    await open(TsysFilterController);
    await screen.tap('[value="2"]');
    await screen.tap('[type=radio]');
    await screen.tap('.main');
    expect(service.getCardHolderName() + service.getCardNumber()).toBe('');
    expect(go.mock.lastCall?.[1]).toEqual({ accountId: 'a', cardHolder: null, statementPeriod: null });
  });
});

// Each row holds the words for the title, the answer with the details, and the controls expected.
// The text 'nonsense' is no record, so the details fail and no control is left.
it.each([
  ['another card holder', { ...DETAILS, primary: false }, ['select', 'button']],
  [
    'the only card holder',
    { ...DETAILS, transactionFilterInfo: { cardHolders: [cardHolders[0]] } },
    ['select', 'button'],
  ],
  ['a member whose details fail', 'nonsense', []],
])('the filter screen offers %s no card holders', async (_, answer, controls) => {
  details = answer;
  route();
  await open(TsysFilterController);
  // The elements come in document order. Inputs are searched for too, so a leftover radio button
  // would make the test fail.
  expect([...screen.page.querySelectorAll('select, input, button')].map(({ localName }) => localName)).toEqual(
    controls,
  );
});
