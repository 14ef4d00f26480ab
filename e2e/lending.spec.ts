/*
 * Takes a loan from the application through the offer and the proof of income to the signing, and
 * then a member to the partner where an account is opened. The loan tests begin with putAt, which
 * sets the loan status at the host, and then open the shell, so a test can start midway without
 * the steps before it. Within the wizard, next clicks and waits for the heading it is given, which
 * keeps entries from landing on the screen before. Host settings change during a test only where a
 * refusal is to turn into success.
 */
import { expect, test } from '@playwright/test';
import { FLAWLESS, checkScreen } from './checkScreen';
import { button } from './controls';
import { browserPage, browserWindow, takePhoto } from './device';
import { tapHomeIcon } from './homeIcon';
import { sentByHost, tellHost } from './host';
import { answer, arriveAt, enter, field, fillInApplication, next, passLoanStep, putAt, uncovered } from './lending';
import { atRest } from './screens';
import { openInShell } from './shell';

// The wizard can only be walked from its first step, which takes a while on a busy machine.
test.slow();

test('a member begins an application from home, and finds the answers again after going back', async ({ page }) => {
  await putAt(page, 'not-exist');
  await openInShell(page);
  await tapHomeIcon(page, 'Loan Application');
  await button(page, 'Get your offer').click();
  await passLoanStep(page);

  // passLoanStep has ended on Personal Info, so the answers from here on belong to the second
  // step.
  await answer(page, /other country/, 'Yes');
  await field(page, 'Identification Type').selectOption('Tax number (10 digits)');
  // Ten digits, as the chosen type asks for. Nothing enters them again below, so finding them
  // after the way back and forth shows that they were kept.
  await enter(page, 'Identification Number', '1234567890');
  await checkScreen(page, await atRest(page), FLAWLESS);

  await button(page, 'Back').click();
  await arriveAt(page, 'Tavisk');
  await next(page, 'Personal Info');
  await expect(field(page, 'Identification Number')).toHaveValue('1234567890');
});

test('a member fills in the form, proves a new e-mail address and gets an offer', async ({ page }) => {
  // putAt spreads this scenario after its own, so it joins loanStatus and loanPolling and replaces
  // neither.
  await putAt(page, 'new-application', { loanDeclarations: 'none' });
  await openInShell(page, {}, 'lending/application');
  await fillInApplication(page);

  await button(page, 'Update Email Adddress').click();
  await enter(page, /email address/, 'anna.l@example.org');
  await next(page, 'Enter Code');
  // One digit of the four already enables Validate, and Enter submits it. The wrong code must
  // bring the message and leave the box open for the right one.
  await enter(page, /4-digit code/, '1');
  await expect(button(page, 'Validate')).toBeEnabled();
  await page.keyboard.press('Enter');
  await page.getByText('The code you entered is incorrect.').waitFor();
  // The right code is known only from the message the host sent, so it is read from there. The
  // first message must be the one to the new address, which the next line checks.
  const [{ to, code = '' }] = await sentByHost(page);
  expect(to).toBe('anna.l@example.org');
  await enter(page, /4-digit code/, code);
  await button(page, 'Validate').click();
  await next(page, 'Confirmation');

  // The sentence is made of the entries in passLoanStep: 4250, Debt Consolidation and 36 Months.
  // Whoever changes them there has to change them here.
  await expect(page.getByText('A Debt Consolidation loan for 4250 for a term of 36 months.')).toBeVisible();
  // all() takes the boxes that are there at that moment and does not wait, so the sentence above
  // has to be visible first.
  for (const consent of await page.getByRole('checkbox').all()) await consent.check();
  await button(page, 'Submit Application').click();
  await arriveAt(page, 'Loan Offer');
  await expect(page.getByText('interest rate of 8.99% and will include an origination fee of $35.')).toBeVisible();
});

test('a member accepts the offer and proves the income, which the host refuses at first', async ({ page }) => {
  await putAt(page, 'pre-approved', { loanUpload: 'refused' });
  await openInShell(page, {}, 'lending/offer');
  await button(page, 'Accept this Offer').click();
  await button(page, 'Take a Photo').click();
  await takePhoto(page);
  const payStub = { name: 'stub.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
  await page.locator('input[type=file]').setInputFiles(payStub);
  // The second remove button appears once both the photo and the file are listed. Sending before
  // that could leave one of them out.
  await button(page, 'remove').nth(1).waitFor();

  await button(page, 'Send Files').click();
  await page.getByText('We could not read your documents.').waitFor();
  await expect(page.getByText('upload failed')).toHaveCount(2);
  // Only the host's answer changes. Neither document is chosen again, so the second try must work
  // with the two that are still listed.
  await tellHost(page, { scenarios: { loanUpload: 'received' } });
  await button(page, 'Send Files').click();
  await button(page, 'Next').click();
  await page.getByText('Your documents are being reviewed.').waitFor();
});

test('a member who comes back resumes at the funding, and signs', async ({ page }) => {
  // The shell opens at plain lending, without a step, so it is this status that must lead to
  // Payment Frequency.
  await putAt(page, 'funding-details-pending');
  await openInShell(page, {}, 'lending');
  await arriveAt(page, 'Payment Frequency');
  // Choosing from a list does not check whether something lies over the field, as a click does, so
  // the cover has to be gone first.
  await uncovered(page);
  await field(page, 'Payment Frequency').selectOption('Weekly');
  await expect(page.getByText('Your weekly payment will be')).toBeVisible();
  await next(page, 'Account Details');
  await field(page, 'Deposit Account').selectOption('Everyday Chequing');
  await checkScreen(page, 'app.lending.funding.fundingaccountdetails');
  await next(page, 'Sign Documents');

  await button(page, 'View and Sign Documents').click();
  await browserPage(page).getByRole('button', { name: 'Sign' }).click();
  await browserPage(page).getByText('Signed.').waitFor();
  // Sign belongs to the page on view and Done to the window around it, so each is looked up in its
  // own place.
  await browserWindow(page).getByRole('button', { name: 'Done' }).click();
  await arriveAt(page, 'Finish');
});

test('a member who opens an account arrives at the partner’s signed in, by one post of the assertion', async ({
  page,
}) => {
  const posts: string[] = [];
  // Listens before the shell opens, so that no post is missed. The push runs only for addresses
  // with that ending.
  page.on('request', (request) => request.url().endsWith('/v1/auth/saml') && posts.push(request.postData() ?? ''));
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page);
  await tapHomeIcon(page, 'Open an Account');
  await button(page, 'Go to GROW').click();

  await browserPage(page).getByText('Welcome, Anna').waitFor();
  await browserWindow(page).getByRole('button', { name: 'Done' }).click();
  // The list must hold exactly one post, and its body a single parameter: an ampersand after the
  // value would break the match.
  expect(posts).toEqual([expect.stringMatching(/^SAMLResponse=[^&]+$/)]);
  const scripts = await shell.log('browserWindow.executeScript');
  // Two scripts ran in the window, and each was answered exactly once.
  expect(scripts.map(({ answers }) => answers.length)).toEqual([1, 1]);
});

test('an iPhone that tells nothing of its window keeps nobody from signing, or from opening an account', async ({
  page,
}) => {
  await putAt(page, 'e-documents-ready');
  // The const assertion keeps the two values as literal types, so that one object can serve both
  // openings below.
  const iPhone = { platform: 'iOS', inAppBrowser: 'silent' } as const;
  await openInShell(page, iPhone, 'lending/edoc');
  await button(page, 'View and Sign Documents').click();
  await browserPage(page).getByRole('button', { name: 'Sign' }).click();
  await browserPage(page).getByText('Signed.').waitFor();
  await browserWindow(page).getByRole('button', { name: 'Done' }).click();
  await arriveAt(page, 'Finish');

  // The member set by putAt still holds at the host, so the second opening needs no new setup.
  await openInShell(page, iPhone, 'quibgrow');
  await button(page, 'Go to GROW').click();
  await browserPage(page).getByText('Welcome, Anna').waitFor();
});
