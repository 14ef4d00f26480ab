import type { Page } from '@playwright/test';
import { askHost } from './host';

/** The balance of the member's first account, in the host's own books. */
export async function balanceAtHost(page: Page): Promise<number> {
  const answer = await askHost(page, 'api/memberAccounts');
  const { memberships } = (await answer.json()) as { memberships: { accounts: { balance: number }[] }[] };
  return memberships[0].accounts[0].balance;
}

/** How many of the member's payments the host holds for approval. */
export async function heldAtHost(page: Page): Promise<number> {
  const scheduled = await askHost(page, 'OnlineBanking/Scheduled');
  return (await scheduled.text()).split('Waiting for approval').length - 1;
}

/** "YYYY-MM-DD", far enough from today for any time zone. */
export function dayIn(days: number): string {
  return new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10);
}
