/*
 * Tests through the simulated browser that the host refuses unsuitable alerts, and that changes to
 * contacts show in the alerts that use them.
 */
import { Browser } from '../../testing/browser';

const EMAIL = { emailId: 1, email: 'anna@example.com', enabled: true };
/**
 * EPM needs neither accounts nor attributes, so each case below fails for its own change.
 */
const ALERT = { alertConfigId: 0, type: 'EPM', emails: [EMAIL], phones: [], accountAliases: [], attributes: {} };

afterEach(() => vi.unstubAllGlobals());

// In order: a field unknown to the host, a type for businesses, a missing account, a type already
// set up, and a disclaimer not yet accepted.
it.each([
  ['anna', { emails: [{ ...EMAIL, selected: true }] }, 400],
  ['anna', { type: 'PENDING_EXPIRY' }, 400],
  ['anna', { type: 'INSUFFICIENT_FUNDS' }, 400],
  ['anna', { type: 'PAC_CHANGE' }, 409],
  ['olivia', { emails: [] }, 403],
] as const)('refuses %s an alert with %j', async (member, changes, __status) => {
  const browser = new Browser();
  await browser.tellHost({ member });
  await expect(browser.ask('alertConfig', 'add', { ...ALERT, ...changes })).rejects.toMatchObject({ __status });
});

it('shows a change of a contact in the alerts that go to it', async () => {
  const browser = new Browser();
  await browser.tellHost({ member: 'anna' });
  await browser.ask('disableEmail', 'update', { emailId: 1 });
  await browser.ask('phone', 'remove', { phoneId: 1 });
  // Alert 1, the second, starts with the first email and the first phone. No request here updates
  // the alert itself.
  expect(await browser.ask('memberConfig', 'get')).toMatchObject({
    alertsConfig: { alertConfigs: { 1: { emails: [{ ...EMAIL, enabled: false }], phones: [] } } },
  });
});
