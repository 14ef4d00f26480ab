/*
 * Drives the loans through a simulated browser: a scenario puts Anna's loan at a status, then the
 * test asks the host as the app would. Every test gets its own Browser.
 */
import { Browser, ROOT } from '../../testing/browser';
import { STATUSES } from './loan';

describe('the host’s loans', () => {
  let browser: Browser;
  const status = () => browser.ask('lendingApplicationStatus', 'get');
  const putAt = (loanStatus: string) => browser.tellHost({ member: 'anna', scenarios: { loanStatus } });

  beforeEach(() => void (browser = new Browser()));
  afterEach(() => vi.unstubAllGlobals());

  it('can be put at every status, and tells it before it moves on', async () => {
    for (const chosen of STATUSES) {
      await putAt(chosen);
      expect(await status()).toEqual({ status: chosen });
    }
  });

  // The 409 comes from loanAt, as the stage is wrong. The 400 rows are at the right stage but send
  // no record.
  it.each([
    ['pre-approved', 'createApplication', 409],
    ['pre-approved', 'submitOfferDetail', 400],
    ['new-application', 'saveLoanInfo', 400],
    ['new-application', 'submitApplicationForm', 400],
  ])('at %s refuses an empty %s with %i', async (stage, operation, __status) => {
    await putAt(stage);
    await expect(browser.ask('lending', operation)).rejects.toMatchObject({ __status });
  });

  it('pays a signed loan into the account, once', async () => {
    await putAt('cu-documents-pending');
    // Asking repeatedly would show a second payment, which would change the balance expected
    // below.
    for (let visit = 0; visit < 3; visit++) await status();
    const accounts = await (await browser.fetch(`${ROOT}OnlineBanking/Accounts`)).text();
    expect(accounts).toContain('$11,718.07');
  });
});
