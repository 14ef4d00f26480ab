import type { Page } from '@playwright/test';
import type { Brand } from '../simulator/host/brands';
import type { MemberKey } from '../simulator/host/members';
import type { ShellSettings } from '../simulator/shell/settings';
import { tellHost } from './host';
import { atRest, countRequests, open } from './screens';
import { ShellInPage, openInShell } from './shell';

export type Device = Partial<ShellSettings> & { brand?: Brand };

/** These steps of a loan stand only while the host has it at that status. */
const LOAN_STATUS: Readonly<Record<string, string | undefined>> = {
  'app.lending.router': 'new-application',
  'app.lending.offer': 'pre-approved',
  'app.lending.incomeverification': 'income-documents-pending',
  'app.lending.funding.fundingdetails': 'funding-details-pending',
  'app.lending.edoc': 'e-documents-ready',
  'app.lending.application.confirmation': 'new-application',
};

/** Opens the app for a walk through its screens: no tutorial is in the way, and every request is waited for. */
export async function beginWalk(page: Page, member: MemberKey | null, settings: Device = {}): Promise<ShellInPage> {
  await countRequests(page);
  await page.addInitScript(() => {
    localStorage.setItem('hideModal', 'true');
    localStorage.setItem('tutorialIsShown', 'false');
  });
  await tellHost(page, { member, brand: settings.brand, scenarios: { loanPolling: 'brisk' } });
  const shell = await openInShell(page, settings);
  await atRest(page);
  return shell;
}

/** Opens a state with the host ready for it, and gives the state at which the app comes to rest. */
export async function visit(page: Page, state: string): Promise<string> {
  const loanStatus = LOAN_STATUS[state];
  if (loanStatus) await tellHost(page, { scenarios: { loanStatus } });
  return open(page, state);
}
