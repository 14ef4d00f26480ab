/*
 * Drives the lending screens against a fake host and checks the state reached, the text shown and
 * the requests sent. A test scripts the host's answers, opens a screen with visitLending and then
 * lets time pass or taps a button. The host can be given new answers during a visit, which is how
 * an application moves on while its screen is open. Waits are in milliseconds and chosen to fall
 * just before or after a limit of the screens: the first poll comes by 2100, and an undecided
 * offer is given up by 10,100.
 */
import { TestBed } from '@angular/core/testing';
import { InAppBrowser } from '@core/services/inAppBrowser';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { NOW, visitLending } from '@testing/lendingVisit';

/**
 * Asked on entering lending and again by the screens that wait, so one scripted answer serves
 * both.
 */
const STATUS = 'lendingApplicationStatus.get';
/**
 * cob and apr are the same in every payment; the funding test finds them again as $400.00 and
 * 5.00%.
 */
const payment = (frequencyType: string, paymentAmount: number) => ({
  paymentFrequencyType: { frequencyType },
  paymentAmount,
  cob: 400,
  apr: 0.05,
});
/**
 * The weekly payment stands first, so taking the first one instead of the monthly one would show.
 * ofHost is a field no screen displays; it makes the comparison fail if accepting drops what it
 * does not know.
 */
const OFFER = {
  loanAmount: '5000.00',
  termLength: 36,
  interestRate: 0.07,
  fees: 0,
  expiryDate: '2027-01-02',
  payments: [payment('weekly', 35.5), payment('monthly', 154.39)],
  ofHost: { id: 9 },
};

const hostAt = (status: unknown) => new FakeHost().answers(STATUS, { status });

describe('entering', () => {
  // The last rows show that matching is exact: a status in other letter case, an unknown one and a
  // missing one all lead to the start.
  it.each([
    ['new-application', 'application'],
    ['pending-pre-approval', 'offer'],
    ['pre-approved', 'offer'],
    ['credit-review', 'offer'],
    ['income-documents-pending', 'incomeverification'],
    ['income-documents-uploaded', 'incomeverification-success'],
    ['income-documents-failed', 'incomeverification-success'],
    ['funding-details-pending', 'funding.fundingdetails'],
    ['e-documents-pending', 'edoc'],
    ['e-documents-ready', 'edoc'],
    ['e-documents-failed', 'edoc'],
    ['cu-documents-pending', 'complete'],
    ['funding-failed', 'complete'],
    ['funded', 'start'],
    ['not-exist', 'start'],
    ['Pre-Approved', 'start'],
    [undefined, 'start'],
  ])('resumes the status %s at %s, after a second', async (status, state) => {
    const host = hostAt(status);
    // These requests stay open, so that nothing the target screens load can move the visit on
    // before its state is checked.
    for (const read of ['loadApplicationForm', 'getIncomeVerificationFiles', 'getFundingDetails'])
      host.neverAnswers(`lending.${read}`);
    const visit = await visitLending(host, 'app.lending');
    await visit.wait(900);
    // After 900 ms the page is covered but nothing has been asked; 200 ms later the status has
    // been fetched and followed. That places the delay between 900 and 1100 ms.
    expect([host.asked, visit.isCovered]).toEqual([[], true]);
    await visit.wait(200);
    expect(visit.state).toBe(state);
  });

  it('says that something went wrong when the host is silent, also without the host’s texts', async () => {
    const visit = await visitLending(new FakeHost().neverAnswers(STATUS), 'router');
    // Long enough for the unanswered request to be given up; the cover has to be gone by then too.
    await visit.wait(22_000);
    expect([visit.state, visit.isCovered]).toEqual(['error', false]);
    expect(visit.text).toContain('something went wrong');
  });
});

describe('the offer', () => {
  it('is shown after the first interval, and accepted exactly as it came', async () => {
    const host = hostAt('pre-approved')
      .answers('lending.getOfferDetails', OFFER)
      .answers('lending.submitOfferDetail', { status: 'income-documents-uploaded' });
    const visit = await visitLending(host, 'offer');
    expect(host.asked).toEqual([]);
    // Twice the time after which an undecided offer runs out, so this also shows that a decision
    // ends the countdown.
    await visit.wait(20_000);
    expect(visit.text).toMatch(/for a 36-month loan for:.*\$5,000\.00.*will be:.*\$154\.39/);
    // With fees of 0 nothing about a fee may stand between the rate and the last day.
    expect(visit.text).toContain('an interest rate of 7%. This offer is good until January 2nd 2027');

    await visit.tap('Accept');
    expect(visit.sent('submitOfferDetail')).toEqual([OFFER]);
    expect(visit.state).toBe('incomeverification-success');
  });

  it('carries no fee where the host names none', async () => {
    // Drops only the fees. A default of 0 written into the offer would be caught below, since
    // toEqual tells 0 from a missing field.
    const { fees: _, ...offer } = OFFER;
    const visit = await visitLending(hostAt('pre-approved').answers('lending.getOfferDetails', offer), 'offer');
    await visit.wait(3000);
    expect(visit.text).toContain('an interest rate of 7%. This offer is good until');
    await visit.tap('Accept');
    expect(visit.sent('submitOfferDetail')).toEqual([offer]);
  });

  it('tells of an acceptance whose answer was lost, and does not call it failed', async () => {
    const host = hostAt('pre-approved')
      .answers('lending.getOfferDetails', OFFER)
      .refuses('lending.submitOfferDetail', 504);
    const visit = await visitLending(host, 'offer');
    await visit.wait(3000);
    await visit.tap('Accept');
    expect(visit.text).toContain('the loan offer may have been accepted');
  });

  it('asks what comes next when the host takes the acceptance without a word', async () => {
    const host = hostAt('pre-approved')
      .answers('lending.getOfferDetails', OFFER)
      .answers('lending.submitOfferDetail', undefined);
    const visit = await visitLending(host, 'offer');
    await visit.wait(3000);
    // Changed only once the offer is on screen; any earlier, the first poll would have led away
    // from it. The empty answer to the acceptance holds no status, so this one has to be asked
    // for.
    host.answers(STATUS, { status: 'income-documents-uploaded' });
    await visit.tap('Accept');
    await visit.wait(2000);
    expect(visit.state).toBe('incomeverification-success');
  });

  // The last number counts requests. An undecided application is asked about five times before the
  // time runs out, and the unusable offer costs two: one for the status and one for the offer.
  // Each row builds its own host, so the counts do not mix.
  it.each([
    ['a credit review', hostAt('credit-review'), 'creditreview', 1],
    ['no decision', hostAt('pending-pre-approval'), 'timeout', 5],
    ['a failed request', new FakeHost().refuses(STATUS, 500), 'error', 1],
    ['an offer that is none', hostAt('pre-approved').answers('lending.getOfferDetails', {}), 'error', 2],
  ])('ends its wait with %s', async (_, host, state, requests) => {
    const visit = await visitLending(host, 'offer');
    // Well past the end of the wait, so requests that went on after it would raise the count.
    await visit.wait(30_000);
    expect([visit.state, host.asked.length, visit.isCovered]).toEqual([state, requests, false]);
  });

  it('takes no notice of an answer after the time is up', async () => {
    const host = new FakeHost();
    const answer = host.answersLater(STATUS);
    const visit = await visitLending(host, 'offer');
    await visit.wait(10_100);
    // Arrives when the timeout screen is already open. It must neither change the screen nor fetch
    // the offer.
    answer({ status: 'pre-approved' });
    await visit.wait();
    expect([visit.state, visit.sent('getOfferDetails')]).toEqual(['timeout', []]);
  });

  it.each(['pending-pre-approval', 'pre-approved'])('leaves a member alone who has gone while %s', async (status) => {
    // With the offer never answered, the pre-approved member leaves during a covered request, and
    // the pending one between two polls.
    const host = hostAt(status).neverAnswers('lending.getOfferDetails');
    const visit = await visitLending(host, 'offer');
    await visit.wait(2100);
    await visit.go('app.home');
    // Counted after leaving: the following 30 seconds must add nothing, and the cover of the open
    // request must be gone.
    const asked = host.requests();
    await visit.wait(30_000);
    expect([visit.state, host.requests(), visit.isCovered]).toEqual(['app.home', asked, false]);
  });
});

// The last row stays where it is: entering with new-application opens the application, but a
// member already waiting at the offer is not sent back to it.
it.each([
  ['offer', 'income-documents-uploaded', 'incomeverification-success'],
  ['offer', 'cu-documents-pending', 'complete'],
  ['edoc', 'cu-documents-pending', 'complete'],
  ['offer', 'new-application', 'offer'],
])('who waits at %s follows an application that is at %s to %s', async (screen, status, state) => {
  const visit = await visitLending(hostAt(status), screen);
  await visit.wait(2100);
  expect(visit.state).toBe(state);
});

it.each([
  ['offer', 'pre-approved', 'This offer is good until January 2nd 2027'],
  ['edoc', 'e-documents-ready', 'View and Sign Documents'],
])('at %s the last day may come as a date', async (screen, status, text) => {
  // Months count from 0, so this is January 2nd in local time, the same day as the string in
  // OFFER.
  const expiryDate = new Date(2027, 0, 2);
  const host = hostAt(status)
    .answers('lending.getOfferDetails', { ...OFFER, expiryDate })
    .answers('lending.getESignDocument', { eDocURL: 'https://sign.example/1', expiryDate });
  const visit = await visitLending(host, screen);
  await visit.wait(3000);
  expect(visit.text).toContain(text);
});

describe('the proof of income', () => {
  // Files are named by position, so two statuses give 0.pdf and 1.pdf; without any the list is
  // empty.
  const listing = (...statuses: string[]) =>
    new FakeHost().answers('lending.getIncomeVerificationFiles', {
      files: statuses.map((status, i) => ({ fileName: `${i}.pdf`, status })),
    });

  it('tells of failed documents until the host gives reasons of its own', async () => {
    const visit = await visitLending(
      listing('failed', 'failed').refuses('lending.upload', 400, ['Blurred']),
      'incomeverification',
    );
    expect(visit.problems).toEqual([expect.stringContaining('Your files were not received.')]);
    await visit.tap('0.pdf');
    // Of two failed files only one still counts after the tap, which changes the message from the
    // plural to the single one.
    expect(visit.problems).toEqual([expect.stringContaining('One of your files was not received.')]);
    await visit.tap('Send Files');
    // The host's reason replaces the general message instead of joining it, and the button is free
    // for another try.
    expect([visit.problems, visit.button('Send Files').disabled]).toEqual([['Blurred'], false]);
  });

  it('names the size that is in force', async () => {
    const visit = await visitLending(listing(), 'incomeverification', {
      'LENDING.IV.FILE.MAXSIZE': String(1.5 * 1024 * 1024),
    });
    const choose = async (...files: File[]) => {
      const [chooser] = visit.all<HTMLInputElement>('[type=file]');
      // The list of a file input cannot be set to a plain array, so an own property hides it;
      // configurable lets the second choice define it again.
      Object.defineProperty(chooser, 'files', { value: files, configurable: true });
      chooser.dispatchEvent(new Event('change'));
      await visit.wait();
    };
    const small = new File(['1'], 'a.pdf');
    // The length is cut to 1,677,721 bytes, above the limit of 1,572,864.
    await choose(new File([new Uint8Array(1.6 * 1024 * 1024)], 'a.pdf'));
    expect(visit.problems).toEqual([expect.stringContaining('upload size is 1.5MB.')]);
    // One more than the default of three. The size message must have gone, since exactly one
    // problem is expected.
    await choose(small, small, small, small);
    expect(visit.problems).toEqual([expect.stringContaining('a maximum of three files')]);
  });

  it('sends without a cover, and ends on the error screen when the upload breaks', async () => {
    const host = listing('failed');
    const answer = host.answersLater('lending.upload');
    const visit = await visitLending(host, 'incomeverification');
    await visit.tap('Send Files');
    // The upload is still open here: the button is blocked while the page stays uncovered.
    expect([visit.isCovered, visit.button('Send Files').disabled]).toEqual([false, true]);
    answer('nonsense');
    await visit.wait();
    expect(visit.state).toBe('error');
  });

  it('keeps the rows as they are when the host does not say what became of them', async () => {
    // An answer without files gives no new statuses, so the row has to keep its failed one.
    const visit = await visitLending(listing('failed').answers('lending.upload', {}), 'incomeverification');
    await visit.tap('Send Files');
    expect([visit.state, visit.button('0.pdf').textContent]).toEqual(['incomeverification', '0.pdfupload failed']);
  });

  it('starts afresh when the host wants more documents', async () => {
    const host = listing('uploaded').answers('lending.submitCompletedIncomeVerification', {
      status: 'income-documents-pending',
    });
    const visit = await visitLending(host, 'incomeverification');
    // Changed after the first load, so 0.pdf can only disappear if the list is fetched anew.
    host.answers('lending.getIncomeVerificationFiles', { files: [] });
    await visit.tap('Next');
    expect(visit.text).not.toContain('0.pdf');
    expect(visit.button('Send Files').disabled).toBe(true);
  });
});

describe('the funding', () => {
  // Ids come as numbers or as strings. The last two entries lack an id or a name, which is what
  // the message about entries not shown is for.
  const fundingAccounts = [
    { accountId: 12, accountName: 'Chequing' },
    { accountId: '0034', accountName: 'Savings' },
    { accountId: null, accountName: 'Holiday' },
    { accountId: 56, accountName: null },
  ];
  const details = { offer: OFFER, fundingAccounts };

  it('goes on only with a payment of the offer, and pays into the chosen account', async () => {
    const host = new FakeHost()
      .answers('lending.getFundingDetails', details)
      .answers('lending.submitFundingDetail', { status: 'e-documents-pending' });
    const visit = await visitLending(host, 'funding.fundingdetails');
    await visit.choose('Payment Frequency', 'Weekly');
    // The offer has no bi-weekly payment, and Select is no choice at all; both must block the way
    // on.
    for (const unusable of ['Bi-weekly', 'Select']) {
      await visit.choose('Payment Frequency', unusable);
      expect(visit.button('Next').disabled).toBe(true);
    }
    await visit.choose('Payment Frequency', 'Monthly');
    expect(visit.text).toMatch(/Your monthly payment will be.*\$154\.39.*\$400\.00.*5\.00%/);
    await visit.tap('Next');
    expect(visit.text).toContain('Some entries could not be shown.');
    await visit.choose('Deposit Account', 'Savings');
    await visit.tap('Next');

    expect(visit.sent('getFundingDetails')).toHaveLength(2);
    // The id keeps its leading zeros: turned into a number, '0034' would be sent as 34.
    expect(visit.sent('submitFundingDetail')).toEqual([{ accountId: '0034', paymentFrequencyType: 'monthly' }]);
    expect(visit.state).toBe('edoc');
  });
});

describe('the signing', () => {
  const packageUntil = (expiryDate: unknown, eDocURL = 'https://sign.example/1') =>
    hostAt('e-documents-ready').answers('lending.getESignDocument', { eDocURL, expiryDate });

  it.each([
    ['every status request fails', new FakeHost().refuses(STATUS, 500), /process your request\.\s*$/],
    ['the package has failed', hostAt('e-documents-failed'), /when the e-document package is ready/],
    ['it cannot be fetched', hostAt('e-documents-ready'), /when the e-document package is ready/],
    ['it has expired', packageUntil(NOW.getTime() + 2000), /problem accessing the documents/],
    ['its expiry is missing', packageUntil(undefined), /problem accessing the documents/],
    ['its expiry is unreadable', packageUntil('soon'), /problem accessing the documents/],
  ])('offers nothing to sign when %s', async (_, host, message) => {
    const visit = await visitLending(host, 'edoc');
    // Covers the case in which the requests keep failing until the time runs out, as well as those
    // decided at the first poll.
    await visit.wait(11_000);
    expect(visit.text).toMatch(message);
    expect(visit.all('button')).toEqual([]);
  });

  /** A window that has closed at once, or that never tells. */
  const offerBrowser = (platform: string) => {
    const addEventListener = (_: string, told: () => void) => platform === 'iOS' || told();
    const open = vi.fn(() => ({ addEventListener }));
    new FakeShell({ platform });
    Object.assign(window.cordova ?? {}, { InAppBrowser: { open } });
    return open;
  };

  // An empty answer counts as not signed and leaves the member on the screen; only an answer of
  // the wrong shape leads to the error screen.
  it.each([
    [{ eDocSigned: true }, 'complete'],
    [{}, 'edoc'],
    ['nonsense', 'error'],
  ])('after the browser has closed, the answer %j leads to %s', async (answer, state) => {
    const visit = await visitLending(packageUntil('2027-01-01').answers('lending.checkESignDocument', answer), 'edoc');
    const open = offerBrowser('Android');
    await visit.wait(2100);
    await visit.tap('View and Sign');
    expect(open).toHaveBeenCalledWith('https://sign.example/1', '_blank', 'location=no');
    expect(visit.state).toBe(state);
  });

  it('is noticed behind the window of an iPhone, which may never tell that it has closed', async () => {
    const host = packageUntil('2027-01-01').answers('lending.checkESignDocument', {});
    const visit = await visitLending(host, 'edoc');
    offerBrowser('iOS');
    await visit.wait(2100);
    await visit.tap('View and Sign');
    await visit.wait(4000);
    host.refuses('lending.checkESignDocument', 500);
    await visit.wait(4000);
    // Two checks in eight seconds, and the refused second one neither ends the checking nor opens
    // the error screen.
    expect([visit.state, visit.sent('checkESignDocument').length]).toEqual(['edoc', 2]);
    host.answers('lending.checkESignDocument', { eDocSigned: true });
    await visit.wait(4000);
    expect(visit.state).toBe('complete');
  });

  it('is not asked about for ever, which would keep a forgotten session alive', async () => {
    const host = packageUntil('2027-01-01').answers('lending.checkESignDocument', {});
    const visit = await visitLending(host, 'edoc');
    offerBrowser('iOS');
    await visit.wait(2100);
    await visit.tap('View and Sign');
    await visit.wait(30 * 60_000);
    // Counted after half an hour. A further minute would hold many checks at the pace of the test
    // above, so an equal count means that they have stopped.
    const asked = visit.sent('checkESignDocument').length;
    await visit.wait(60_000);
    expect(visit.sent('checkESignDocument')).toHaveLength(asked);
  });

  it('is not asked about once the member has gone', async () => {
    const visit = await visitLending(packageUntil('2027-01-01'), 'edoc');
    offerBrowser('iOS');
    await visit.wait(2100);
    await visit.tap('View and Sign');
    await visit.go('app.home');
    // Time enough for several checks, had leaving the screen not ended them.
    await visit.wait(20_000);
    expect(visit.sent('checkESignDocument')).toEqual([]);
  });

  it('opens a path alone on the host', async () => {
    // The base has a path of its own. An address starting with a slash is resolved against the
    // host alone, so /bank does not appear in the expected result.
    NUV.AppConfig = { ...NUV.AppConfig, apiBase: 'https://host.example/bank' };
    const visit = await visitLending(packageUntil('2027-01-01', '/ESign/1'), 'edoc');
    const open = vi.spyOn(TestBed.inject(InAppBrowser), 'open').mockReturnValue(undefined);
    await visit.wait(2100);
    await visit.tap('View and Sign');
    expect(open).toHaveBeenCalledWith('https://host.example/ESign/1', { location: false });
  });
});
