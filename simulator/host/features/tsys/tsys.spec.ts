/*
 * Checks over the host's own paths which requests for pending transactions are answered and which
 * are refused.
 */
import { Browser, ROOT } from '../../testing/browser';

const PENDING = 'transactions?accountId=credit-1001&transactionType=Pending';

/**
 * The token is fetched once, and the returned function sends it with every call, so a second call
 * repeats a spent token.
 */
async function signedIn(member: 'anna' | 'maximilian' | 'olivia') {
  const browser = new Browser();
  await browser.tellHost({ member });
  const { token } = (await (await browser.fetch(`${ROOT}rest/public/Login/token`)).json()) as { token: string };
  const headers = { 'X-Nuv-LoginToken': token };
  return async (path: string) => (await browser.fetch(`${ROOT}rest/tsys/${path}`, { headers })).status;
}

it('takes a token once', async () => {
  const statusOf = await signedIn('anna');
  expect([await statusOf(PENDING), await statusOf(PENDING)]).toEqual([200, 403]);
});

// Maximilian is holder 102 and not the primary one, so only his own id passes. Each case signs in
// afresh, because a used token would give 403 whatever the filter.
it.each([
  ['maximilian', '&cardHolderFilter=102', 200],
  ['maximilian', '&cardHolderFilter=101', 403],
  ['maximilian', '', 403],
  ['olivia', '', 404],
  ['anna', '&statementPeriod=Jan 03, 1999', 400],
] as const)('answers %s, asking with "%s", with %i', async (member, filter, status) => {
  const statusOf = await signedIn(member);
  expect(await statusOf(PENDING + filter)).toBe(status);
});
