/*
 * Plays two journeys in the simulated shell: asking a contact for money, and paying a request that
 * somebody else has sent. A test sets up the simulated host with tellHost, opens the app at a
 * path, drives the screens by their labels and the shell's back button, and compares what is shown
 * with what the host received or did. Answers that are held back, failed or cut off put a double
 * tap or a late reply exactly where the test needs it. Much of the checking concerns where back
 * leads and what the form still holds afterwards.
 */
import { Page, expect, test } from '@playwright/test';
import dayjs from 'dayjs';
import { checkScreen } from './checkScreen';
import { button, fromMenu, hostPage, tapThrough } from './controls';
import { calendar, pickDate } from './device';
import { holdAnswer, sentByHost, sentToHost, tellHost } from './host';
import { balanceAtHost, dayIn, heldAtHost } from './money';
import { openInShell } from './shell';
import { PLUMBER, fillInRequest, toPaymentConfirmation } from './transfers';

/** The shell opens a link from a mail. */
function openLink(page: Page, path: string): Promise<void> {
  // The path is handed over as an argument because the function runs in the page, where variables
  // of the test do not exist.
  return page.evaluate((local) => window.webvjump?.changeToLocal?.({ path: local }), path);
}

test.describe('requesting money', () => {
  // The member is set before any test opens the app, so the first requests already get Anna's
  // data.
  test.beforeEach(({ page }) => tellHost(page, { member: 'anna' }));

  test('goes from the form over the fee to a receipt, and sends one request', async ({ page }) => {
    const shell = await openInShell(page, {}, 'paybills');
    await fromMenu(page, 'Request Money');
    // Continue is disabled without this consent, so it is ticked first to let the empty form
    // report its three errors together.
    await page.getByRole('checkbox').check();
    await button(page, 'Continue').click();
    await expect(page.getByRole('alert').getByRole('listitem')).toHaveText([
      /recipient/,
      /account/,
      /\$0.01 to \$3000.00/,
    ]);
    await fillInRequest(page);
    await button(page, /^Invoice due:/).click();
    await pickDate(page, dayIn(20));
    await expect(button(page, /^Invoice due: \w+ \d/)).toBeVisible();
    await button(page, 'Continue').click();
    // A list of expectations also fixes the number and order of the rows: exactly these nine. A
    // string has to match the whole text of a row, a pattern only part of it.
    await expect(page.locator('nuv-row')).toHaveText([
      'From: Maya Chen',
      /maya@example.com/,
      'To: Household Chequing',
      /^When/,
      /\$120\.50/,
      /\$1\.50/,
      /For the sink/,
      /INV-7/,
      `Invoice due: ${dayjs(dayIn(20)).format('MMMM D, YYYY')}`,
    ]);
    await checkScreen(page, 'app.etransfers.confirm');

    await tellHost(page, { fail: { initiateMoneyRequestSend: 500 } });
    // Each failed attempt adds a message and leaves Confirm usable: one entry after the first tap,
    // two after the second.
    for (const failures of [1, 2]) {
      await button(page, 'Confirm').click();
      await expect(page.getByRole('alert').getByRole('listitem')).toHaveCount(failures);
    }
    await tellHost(page, { fail: {} });
    // Begun after the two failures, so they are not in the list, and before the next tap, so that
    // one is. The array fills while the test goes on.
    const requests = sentToHost(page, 'initiateMoneyRequestSend');
    // With the answer held back, both taps of the double click fall while the first request is
    // still under way. Without that, a quick answer could replace the screen before the second tap
    // and the test would prove nothing.
    const answer = await holdAnswer(page, 'initiateMoneyRequestSend');
    await button(page, 'Confirm').dblclick();
    await answer.hostHasActed;
    answer.deliver();
    await expect(page.getByText(/^CR\d+$/)).toBeVisible();
    await checkScreen(page, 'app.etransfers.receipt');
    // One entry, although Confirm was tapped twice. The amount travels as the number 120.5, while
    // the screen shows $120.50.
    expect(requests).toEqual([
      {
        amount: 120.5,
        accountId: 'account-1001201',
        contactId: 'maya',
        dueDate: expect.stringContaining(dayIn(20)),
        invoiceNumber: 'INV-7',
        message: 'For the sink',
      },
    ]);
    const mails = (await sentByHost(page)).filter(({ to }) => to === 'maya@example.com');
    // The match also compares the length of the list, so a second mail to the contact would fail
    // here.
    expect(mails).toMatchObject([{ text: 'Anna requests $120.50.' }]);

    // Back from the receipt gives an empty form, so the request just sent cannot go out again by
    // accident.
    await shell.pressBack();
    await expect(page.getByLabel('Amount:')).toHaveValue('');
  });

  test('on every visit, a trip to the host’s page takes the consent back and a late fee leads nowhere', async ({
    page,
  }) => {
    // Opened at the confirmation with nothing to confirm, the app shows the form instead, with
    // Continue disabled until the consent is given.
    const shell = await openInShell(page, {}, 'etransfers/confirm');
    await expect(button(page, 'Continue')).toBeDisabled();
    // Leaving for another feature and returning makes what follows a later visit, where leftovers
    // of the first could do harm.
    await fromMenu(page, 'Pay Bills');
    await expect(button(page, 'Pay This Bill')).toBeVisible();
    await fromMenu(page, 'Request Money');
    await fillInRequest(page);

    // The fee is still awaited when the member goes back, and it arrives only once the host's page
    // is showing. It must not open the confirmation then.
    const answer = await holdAnswer(page, 'initiateMoneyRequestFees');
    await button(page, 'Continue').click();
    await shell.pressBack();
    await expect(hostPage(page).getByText('Pete the Plumber')).toBeVisible();
    answer.deliver();
    await shell.pressBack();
    // The consent has to be given anew after the trip, while the amount checked below is kept.
    await expect(page.getByRole('checkbox')).not.toBeChecked();
    await page.getByRole('checkbox').check();
    await expect(button(page, 'Continue')).toBeEnabled();
    await expect(page.getByLabel('Amount:')).toHaveValue('120.50');
  });

  test('a cancelled request is gone when the member comes back from the host’s page', async ({ page }) => {
    const shell = await openInShell(page, {}, 'etransfers');
    await fillInRequest(page);
    await tapThrough(page, 'Continue', 'Confirm');
    await button(page, 'Cancel').click();
    await expect(hostPage(page).getByText('Pete the Plumber')).toBeVisible();
    // Cancel drops the request for good, so the way back finds an empty form, unlike a mere trip
    // to the host's page, which keeps the amount.
    await shell.pressBack();
    await expect(page.getByLabel('Amount:')).toHaveValue('');
    expect(await sentByHost(page)).toEqual([]);
  });

  test('a contact made on the host’s page can be chosen on the way back', async ({ page }) => {
    const shell = await openInShell(page, {}, 'etransfers');
    await fillInRequest(page);
    await shell.pressBack();
    await hostPage(page).getByText('Contacts').click();
    await hostPage(page).getByLabel('Name').fill('Zoe Park');
    await hostPage(page).getByLabel('Email').fill('zoe@example.com');
    await hostPage(page).getByRole('button', { name: 'Add Contact' }).click();
    await expect(hostPage(page).getByText('Zoe Park')).toBeVisible();
    // Waiting for the contacts to be fetched again makes sure that the list opened next can hold
    // the new one. The wait starts together with the press so that a quick response is not missed.
    await Promise.all([page.waitForResponse('**/interacGetContacts'), shell.pressBack()]);
    await button(page, /^From:/).click();
    await button(page, /^Zoe Park/).click();
    await expect(button(page, 'From: Zoe Park')).toBeVisible();
    await expect(page.getByLabel('Amount:')).toHaveValue('120.50');
  });

  test('back on the confirmation leaves for the host’s page, and only another contact leads from there to the form', async ({
    page,
  }) => {
    const shell = await openInShell(page, {}, 'etransfers');
    await fillInRequest(page);
    await button(page, 'Continue').click();
    await expect(page.getByText('maya@example.com')).toBeVisible();
    await shell.pressBack();
    await expect(hostPage(page).getByText('Pete the Plumber')).toBeVisible();
    await shell.pressBack();
    // The contact is unchanged, so coming back leads to the same confirmation, ready to send.
    await expect(button(page, 'Confirm')).toBeEnabled();
    await expect(page.getByText('maya@example.com')).toBeVisible();

    // From here on the host's real answer is passed on with Maya's address altered, as if she had
    // been edited on the host's page.
    await page.route('**/interacGetContacts', async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, body: (await response.text()).replaceAll('maya@', 'maya.chen@') });
    });
    await shell.pressBack();
    await expect(hostPage(page).getByText('Pete the Plumber')).toBeVisible();
    await shell.pressBack();
    // The confirmation was for the old address, so it is given up. The form keeps the amount but
    // wants the consent again, and the next confirmation shows the new address.
    await expect(page.getByText('changed or removed')).toBeVisible();
    await button(page, 'OK').click();
    await expect(page.getByLabel('Amount:')).toHaveValue('120.50');
    await page.getByRole('checkbox').check();
    await button(page, 'Continue').click();
    await expect(page.getByText('maya.chen@example.com')).toBeVisible();
  });

  test('back on help or another feature returns to the form, and home has its own back again', async ({ page }) => {
    const shell = await openInShell(page, {}, 'etransfers');
    await expect(button(page, 'Continue')).toBeVisible();
    // A change of the hash moves within the running app without reloading it, so the history that
    // back relies on is kept.
    await page.evaluate(() => (location.hash = '#/app/help'));
    await expect(button(page, 'Continue')).toBeHidden();
    await shell.pressBack();
    await expect(button(page, 'Continue')).toBeVisible();
    await fromMenu(page, 'Calculators');
    await expect(button(page, 'Loan Calculator')).toBeVisible();
    await shell.pressBack();
    await expect(button(page, 'Continue')).toBeVisible();
    await fromMenu(page, 'Home');
    await expect(page.getByRole('heading', { name: 'Anna' })).toBeVisible();
    // Home does not return to the form it was reached from: back offers to leave the app.
    await shell.pressBack();
    await expect(button(page, 'Exit')).toBeVisible();
  });

  test('a member without contacts is led to the host’s page for them', async ({ page }) => {
    await tellHost(page, { member: 'olivia' });
    await openInShell(page, {}, 'etransfers');
    // With nobody to choose from, the tap opens the host's page for contacts instead of an empty
    // list.
    await button(page, /^From:/).click();
    await expect(hostPage(page).getByText('You have no contacts yet.')).toBeVisible();
  });
});

test.describe('paying a received request', () => {
  test('opens from the host’s page, and pays once through a double tap', async ({ page }) => {
    await tellHost(page, { member: 'anna' });
    await openInShell(page, {}, 'paybills');
    await fromMenu(page, /^Interac/i);
    await hostPage(page).getByText('Pete the Plumber').click();
    await checkScreen(page, 'app.fulfillMoneyRequest.step1');
    await toPaymentConfirmation(page, /^Household Chequing account/);

    await checkScreen(page, 'app.fulfillMoneyRequest.step2');
    await button(page, 'Confirm').dblclick();
    await expect(page.getByRole('status')).toHaveText('Transfer Status: Completed');
    await checkScreen(page, 'app.fulfillMoneyRequest.receipt');
    await button(page, 'Done').click();
    // The status would read the same after one payment or two, so the proof is the figure on the
    // host's page.
    await expect(hostPage(page).getByText('$599.63')).toBeVisible();
  });

  test('a request that was paid is not offered again when its link is opened once more', async ({ page }) => {
    await tellHost(page, { member: 'anna' });
    const shell = await openInShell(page, {}, PLUMBER);
    await toPaymentConfirmation(page);
    await button(page, 'Confirm').click();
    await expect(page.getByRole('status')).toHaveText('Transfer Status: Completed');
    await button(page, 'Done').click();
    await expect(hostPage(page).getByText('Everyday Chequing')).toBeVisible();
    // The link arrives in the app that is already running, so anything still kept from the first
    // payment could show here.
    await openLink(page, PLUMBER);
    await expect(page.getByRole('alert')).toContainText('This request has already been fulfilled.');
    await expect(button(page, 'Send Money')).toBeHidden();
    await shell.pressBack();
    await expect(hostPage(page).getByText('Requests that you have received')).toBeVisible();
  });

  test('back keeps the form, Cancel empties it, and leaving asks first', async ({ page }) => {
    await tellHost(page, { member: 'anna' });
    const shell = await openInShell(page, {}, PLUMBER);
    await toPaymentConfirmation(page);
    await shell.pressBack();
    // Goes straight through without filling anything in, which works only if back has kept the
    // form.
    await tapThrough(page, 'Send Money', 'Confirm');
    await button(page, 'Cancel').click();
    await expect(button(page, 'From: Select Account')).toBeVisible();
    // Back from the form asks before it leaves, and only OK leads on to the host's page.
    await shell.pressBack();
    await page.getByRole('dialog', { name: 'Exit?' }).getByRole('button', { name: 'OK' }).click();
    await expect(hostPage(page).getByText('Pete the Plumber')).toBeVisible();
  });

  test('back on the new profile’s receipt leads home, without the receipt', async ({ page }) => {
    await tellHost(page, { member: 'florist' });
    const shell = await openInShell(page, {}, PLUMBER);
    // Waits for the host's data to arrive first, so that Save is judged on the filled-in form and
    // not on one that is still loading.
    await expect(page.getByLabel('Email:')).toHaveValue('florist@example.com');
    await expect(button(page, 'Save')).toBeDisabled();
    await page.getByLabel('Your Name:').fill('Flo');
    await page.getByLabel('Your Name:').press('Enter');
    await expect(page.getByText('via Email')).toBeVisible();
    // The profile has been made, so back must not return to its form or leave the receipt on the
    // screen; it leads home.
    await shell.pressBack();
    await expect(page).toHaveURL(/#\/app\/home$/);
    await expect(page.getByText('via Email')).toBeHidden();
  });

  test('who wants no profile gets out by the back button', async ({ page }) => {
    await tellHost(page, { member: 'florist' });
    const shell = await openInShell(page, {}, PLUMBER);
    await expect(button(page, 'Save')).toBeVisible();
    // The first back gives up the profile and shows the request, which cannot be loaded without
    // one; the second leads out to the host's list.
    await shell.pressBack();
    await expect(page.getByText('This could not be loaded.')).toBeVisible();
    await shell.pressBack();
    await expect(hostPage(page).getByText('Requests that you have received')).toBeVisible();
  });

  test('back from a new profile whose answer was lost leads to the request', async ({ page }) => {
    await tellHost(page, { member: 'florist' });
    const shell = await openInShell(page, {}, PLUMBER);
    await page.getByLabel('Email:').fill('shop@example.com');
    await expect(page.getByLabel('Your Name:')).toHaveValue('Quayside Flowers');
    // The registration reaches the host, but its answer is thrown away: the profile exists while
    // the app sees a failed call and cannot know which it is.
    await page.route('**/interacCustomerRegister', async (route) => {
      await route.fetch();
      await route.abort();
    });
    await button(page, 'Save').click();
    await expect(page.getByText('your Interac profile may have been made')).toBeVisible();
    // Back tries the request again. Since the profile was made after all, it loads, and the member
    // need not register twice.
    await shell.pressBack();
    await expect(page.getByLabel('Memo:')).toBeVisible();
  });

  test('a business’s payment waits for approval; a step opened without its data leads to the first', async ({
    page,
  }) => {
    await tellHost(page, { member: 'bakery' });
    // The address names the last step, but there is no payment to show a receipt for, so the app
    // starts at the first step, with the request still known from the address.
    await openInShell(page, {}, 'fulfillMoneyRequest/receipt?requestId=CA7PIPES');
    await toPaymentConfirmation(page);
    await button(page, 'Confirm').click();
    await expect(page.getByRole('status')).toContainText('Requires additional approval');
    await expect(page.getByText('P1002001')).toBeVisible();
    // Read from the host and not from the screen: one payment is held for approval, together with
    // the balance at that moment.
    expect([await heldAtHost(page), await balanceAtHost(page)]).toEqual([1, 23877.64]);
  });

  test('a member without a profile makes one, keeps what was typed, and comes back to the request', async ({
    page,
  }) => {
    await tellHost(page, { member: 'florist' });
    // Holding the prefilled data lets the member type first. When it arrives it fills the name,
    // but must leave the typed email alone.
    const prefill = await holdAnswer(page, 'interacCustomerPrepopProfile');
    await openInShell(page, {}, PLUMBER);
    await page.getByLabel('Email:').fill('shop@example.com');
    prefill.deliver();
    await expect(page.getByLabel('Your Name:')).toHaveValue('Quayside Flowers');
    await checkScreen(page, 'app.fulfillMoneyRequest.createProfile');
    await page.getByRole('checkbox', { name: 'Phone:' }).check();
    // Choosing the phone makes its number a condition for Save, which the next line meets.
    await expect(button(page, 'Save')).toBeDisabled();
    await page.getByLabel('Cell:').fill('6045550100');
    const profiles = sentToHost(page, 'interacCustomerRegister');
    await button(page, 'Save').click();
    await expect(page.getByRole('dialog')).toContainText(/shop@example.com.*\(604\) 555-0100.*Email and Phone/);
    await button(page, 'Continue').click();
    await toPaymentConfirmation(page);
    // Checked only after the request has been reached again, so a second registration on the way
    // would show. The phone number is sent as bare digits, although the dialog shows it as (604)
    // 555-0100.
    expect(profiles).toEqual([
      {
        contactName: 'Quayside Flowers',
        emailAddress: 'shop@example.com',
        mobilePhoneNumber: '6045550100',
        notificationIndicator: '2',
      },
    ]);
  });

  test('a requestor’s name is shown as it is spelled, never as markup', async ({ page }) => {
    // Both names contain tags, which would vanish from the visible text if they were taken as
    // HTML. The %2 must likewise come out as written and not be taken for a gap to fill.
    const registrationName = '<a href="https://example.com">%2</a>';
    const requestorName = { registrationName, legalName: { businessName: { companyName: '<img src=x>' } } };
    await tellHost(page, {
      member: 'anna',
      fail: { moneyRequestGetDetails: { status: 200, body: { amount: 5, requestorName } } },
    });
    await openInShell(page, {}, PLUMBER);
    await expect(page.getByText(`Yes, I know ${registrationName} (<img src=x>) and`)).toBeVisible();
  });
});

test('on iOS, leaving the request’s form closes its date picker', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, { platform: 'iOS' }, 'etransfers');
  await button(page, /^Invoice due:/).click();
  await expect(calendar(page)).toBeVisible();
  // The picker belongs to the shell and not to the form, so it does not disappear with the screen
  // by itself; the app has to close it.
  await page.evaluate(() => (location.hash = '#/app/home'));
  await expect(calendar(page)).toBeHidden();
});
