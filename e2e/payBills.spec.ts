/*
 * Pays bills through the form, the confirmation and the receipt, and manages the payees that the
 * form offers. The helpers fill in the form and move on to the confirmation, while the tests
 * disturb the way between: double taps, lost answers, a missing network, a changed payee, a way
 * back. The page is not believed alone: the balance and the payments held at the host, or the
 * recorded requests, tell whether money has moved. Requests are recorded or held back only from
 * the moment a test asks for it, so that comes before the tap that sends them.
 */
import { Page, expect, test } from '@playwright/test';
import dayjs from 'dayjs';
import { fillIn, toConfirmation } from './bills';
import { checkScreen } from './checkScreen';
import { button, fromMenu, hostPage, tapThrough } from './controls';
import { calendar, pickDate } from './device';
import { holdAnswer, sentToHost, tellHost } from './host';
import { balanceAtHost, dayIn, heldAtHost } from './money';
import { atRest } from './screens';
import { openInShell } from './shell';

const COMPLETED = 'Bill Payment Status: Completed';

/**
 * Both dates are chosen in order, start before end, because the end date cannot be opened until a
 * start date is set. The span runs from the third to the twentieth day from now.
 */
async function chooseDates(page: Page): Promise<void> {
  await button(page, /^Start Date:/).click();
  await pickDate(page, dayIn(3));
  await button(page, /^End Date:/).click();
  await pickDate(page, dayIn(20));
}

test('a bill is paid once, through a double tap, and its receipt stands through a reload and a visit elsewhere', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page);
  await page.getByRole('main').getByRole('button', { name: 'Pay Bills' }).click();
  await fillIn(page);
  await button(page, /^To:/).click();
  await checkScreen(page, 'app.payBills.select');
  await shell.pressBack();
  await toConfirmation(page);

  // Holding the answer back keeps the first payment pending while the second tap of the double tap
  // falls, which is when a second request could slip out. The answer is let through only after the
  // host has booked the payment.
  const answer = await holdAnswer(page, 'mobileBillPayPayBill');
  await button(page, 'Confirm').dblclick();
  await answer.hostHasActed;
  answer.deliver();
  await expect(page.getByText(COMPLETED)).toBeVisible();
  await expect(page.getByText('B1001001')).toBeVisible();
  await checkScreen(page, 'app.payBills.confirm');
  // One payment of 18.07 turns 4218.07 into 4200; a second one would have left 4181.93.
  expect(await balanceAtHost(page)).toBe(4200);

  // The receipt has to survive both a reload of its state and a visit to another feature, after
  // which the back button returns to it rather than to the confirmation.
  await page.evaluate(() => window.NUVLaunch?.reloadCurrentState());
  await fromMenu(page, 'International Transfer');
  await expect(button(page, 'Decline')).toBeVisible();
  await shell.pressBack();
  await expect(page.getByText(COMPLETED)).toBeVisible();
  await button(page, 'Pay another bill').click();
  await expect(page.getByLabel('Amount:')).toHaveValue('');
  await shell.pressBack();
  await expect(page.getByText('$4,200.00').first()).toBeVisible();
});

test('a bill goes out to the payee as it is now and on the day of Confirm, and back from its receipt the form is empty', async ({
  page,
}) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, {}, 'paybills');
  // The list fills as requests go out, so it is begun early and read at the end.
  const payments = sentToHost(page, 'mobileBillPayPayBill');
  await fillIn(page);
  const renumbered = { id: 1, description: 'City Hydro', vendorAccountNumber: '5520', nickname: 'Hydro' };
  // Not a failure, in spite of the field's name: the entry replaces the host's answer by a good
  // one with status 200, in which the payee has a new account number. It comes after the payee was
  // chosen, so the form holds the old number at this moment.
  await tellHost(page, { fail: { 'mobileBillPayPayee.get': { status: 200, body: [renumbered] } } });
  await button(page, /^From:/).click();
  await button(page, /Chequing/)
    .first()
    .click();
  await toConfirmation(page);
  // The new number must show before Confirm, so that the member agrees to the payee that is really
  // sent.
  await expect(page.getByText('City Hydro - 5520 (Hydro)')).toBeVisible();

  // Moves the clock to the next day while the confirmation is open. A date taken when the form was
  // opened would be a day behind the one expected below. Noon keeps the day the same even if two
  // time zones differ by some hours.
  await page.clock.setFixedTime(`${dayIn(1)}T12:00`);
  await button(page, 'Confirm').click();
  await expect(page.locator('nuv-row').filter({ hasText: 'Confirmation:' })).toBeVisible();
  // Matching against a list also checks its length, so exactly one payment went out.
  expect(payments).toMatchObject([{ payee: renumbered, entryDate: dayIn(1), browserDate: dayIn(1) }]);

  await shell.pressBack();
  await expect(button(page, 'To: Select Payee')).toBeVisible();
  await expect(page.getByLabel('Amount:')).toHaveValue('');
});

test('a payee that was deleted on another device goes from the list as well', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, {}, 'paybills/manage_payee');
  await button(page, 'Delete Payee').click();
  await expect(page.getByText('4410 (City Hydro)')).toBeVisible();
  // Goes to the host directly and past the app, which therefore still lists the payee with id 1.
  // The delete that follows in the app meets a payee that is already gone, and has to count that
  // as done.
  await page.request.delete('/api-proxy/host/brindle.com/api/mobileBillPayPayee?id=1');
  await button(page, 'Delete Payee Hydro').click();
  await button(page, 'Delete').click();
  await expect(page.getByText('4410 (City Hydro)')).toBeHidden();
  // The neighbour must stay: an emptied list would also hide the deleted payee.
  await expect(page.getByText('90021 (Lakeside Telecom)')).toBeVisible();
  await expect(page.getByRole('alert')).toBeHidden();
});

test('a look at a list leaves the bill as it was, whichever part of it was chosen last', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, {}, 'paybills');
  const openList = async (field: 'From' | 'To', heading: string) => {
    await button(page, new RegExp(`^${field}:`)).click();
    await expect(page.getByRole('heading', { name: heading })).toBeVisible();
  };
  // A list of texts is compared in number and order, so the first is the account and the second
  // the payee. The amount is the same throughout, as no visit to a list may clear or change it.
  const expectBill = async (...chosen: string[]) => {
    await expect(page.locator('pay-bills-modal-select')).toHaveText(chosen);
    await expect(page.getByLabel('Amount:')).toHaveValue('18.07');
  };
  await page.getByLabel('Amount:').fill('18.07');
  // Here nothing but the amount is entered yet, so going back must also leave the two empty
  // choices empty.
  await openList('From', 'Select Account');
  await shell.pressBack();
  await expectBill('Select Account', 'Select Payee');

  await fillIn(page);
  await openList('From', 'Select Account');
  await shell.pressBack();
  await expectBill('Everyday Chequing', 'City Hydro');

  // The last case changes the account and then only looks at the payees: the new account has to
  // stay, and the payee chosen earlier with it.
  await openList('From', 'Select Account');
  await button(page, /Household Chequing/).click();
  await openList('To', 'Select Payee');
  await shell.pressBack();
  await expect(button(page, 'Pay This Bill')).toBeEnabled();
  await expectBill('Household Chequing', 'City Hydro');
});

test('a double tap on the form’s button does not confirm the payment unseen', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, {}, 'paybills');
  await fillIn(page);
  // The second tap lands where Confirm appears. That Cancel can still be tapped, and that the
  // balance is the full 4218.07, shows that the payment was not confirmed by it.
  await tapThrough(page, 'Pay This Bill', 'Confirm');
  await button(page, 'Cancel').click();
  expect(await balanceAtHost(page)).toBe(4218.07);
});

test('after a lost answer the way back leads to the same bill, which is not paid again unasked', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, {}, 'paybills');
  await fillIn(page);
  await toConfirmation(page);
  const lost = await holdAnswer(page, 'mobileBillPayPayBill');
  // The loss is settled before Confirm is tapped. The host still books the payment and only its
  // answer goes missing, so the app cannot know whether the bill was paid.
  lost.lose();
  await button(page, 'Confirm').click();
  await expect(page.getByRole('alert')).toContainText('may have been made');

  await shell.pressBack();
  await toConfirmation(page);
  await button(page, 'Confirm').click();
  const question = page.getByRole('dialog');
  await expect(question).toContainText('may have been made');
  // Already 18.07 less than 4218.07, so the first payment was made. It would be 4181.93 if the
  // second Confirm had paid before the question was answered.
  expect(await balanceAtHost(page)).toBe(4200);
  // Takes away the route that loses the answers, so that the payment the member now insists on
  // gets its receipt.
  await page.unroute('**/mobileBillPayPayBill');
  await question.getByRole('button', { name: 'Go On' }).click();
  await expect(page.getByText(COMPLETED)).toBeVisible();
});

test('a form that opened without a network comes to life with its entries once the network is back', async ({
  page,
  context,
}) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, {}, 'paybills');
  await page.getByLabel('Amount:').fill('18.07');
  await button(page, /^From:/).click();
  await button(page, /Chequing/)
    .first()
    .click();
  await button(page, /^To:/).click();
  // The network goes after the payee list has opened and before the choice, so it is the return to
  // the form that finds no network.
  await context.setOffline(true);
  await button(page, /^City Hydro/).click();
  await expect(page.getByText('This could not be loaded')).toBeVisible();
  await expect(button(page, 'Pay This Bill')).toBeDisabled();
  await context.setOffline(false);
  // Nothing reloads the page or fills in the form again here: it has to recover by itself, and the
  // account, payee and amount must have been kept.
  await toConfirmation(page);
  await expect(page.getByText('City Hydro')).toBeVisible();
});

test('a later payment needs its date, and then stands on the Scheduled page', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  await openInShell(page, {}, 'paybills');
  await fillIn(page, /^City Property Tax/);
  await page.getByRole('radio', { name: 'Recurring' }).click();
  await page.getByRole('radio', { name: 'Later' }).click();
  // Closing the picker without a date leaves Later chosen but incomplete, and the form must not go
  // on with it.
  await calendar(page).getByRole('button', { name: 'Cancel' }).click();
  // The device has yet to tell the app, which opens no second picker before.
  await atRest(page);
  await expect(button(page, 'Pay This Bill')).toBeDisabled();

  await page.getByRole('radio', { name: 'Later' }).click();
  await pickDate(page, dayIn(5));
  await toConfirmation(page);
  // Written as the confirmation shows it, with no leading zero: 2030-03-04 would read 4 Mar 2030.
  const day = dayjs(dayIn(5)).format('D MMM YYYY');
  await expect(page.locator('nuv-row')).toHaveText([
    /Everyday Chequing/,
    /City Property Tax/,
    /\$18.07/,
    `When ${day}`,
  ]);
  await button(page, 'Confirm').click();
  await button(page, 'Scheduled bill payments').click();
  await expect(hostPage(page).getByText('City Property Tax')).toBeVisible();
  // A payment for a later day takes nothing yet, so the balance is still the whole 4218.07.
  expect(await balanceAtHost(page)).toBe(4218.07);
});

test('a payment recurs every so many weeks', async ({ page }) => {
  await tellHost(page, { member: 'anna', scenarios: { billFrequency: 'noun' } });
  await openInShell(page, {}, 'paybills');
  const payments = sentToHost(page, 'mobileBillPayPayBill');
  await fillIn(page, /^City Property Tax/, /Household Chequing/);
  await page.getByRole('radio', { name: 'Recurring' }).click();
  await expect(button(page, /^End Date:/)).toBeDisabled();
  await chooseDates(page);
  // A number alone is no schedule: the button stays disabled until the unit is chosen too.
  await page.getByLabel('Once Every:').fill('2');
  await expect(button(page, 'Pay This Bill')).toBeDisabled();
  await page.getByRole('radio', { name: 'week' }).click();
  await toConfirmation(page);
  await expect(page.getByText('2 week')).toBeVisible();
  await button(page, 'Confirm').click();
  await button(page, 'Scheduled bill payments').click();
  // An exact comparison, so a missing or an extra field fails as well. The typed 2 goes out as a
  // number and the unit as a text, and the entry date is the chosen start, not today. The
  // browser's date is left open to any text.
  expect(payments).toEqual([
    {
      fromAccount: { number: '1001201', description: 'Household Chequing', balance: 986.13, currency: 'CAD' },
      payee: { id: 3, description: 'City Property Tax', nickname: 'House', vendorAccountNumber: '77-104-2' },
      amount: { value: 18.07, currency: 'CAD' },
      browserDate: expect.any(String),
      entryDate: dayIn(3),
      expiryDate: dayIn(20),
      frequency: 2,
      frequencyType: '1',
    },
  ]);
  await expect(hostPage(page).getByText('then every 2 weeks')).toBeVisible();
});

test('a business’s payment waits for approval, but one that the host refuses gets no receipt', async ({ page }) => {
  await tellHost(page, { member: 'bakery', scenarios: { billFrequency: 'adve' } });
  const shell = await openInShell(page, {}, 'paybills');
  await fillIn(page);
  await page.getByRole('radio', { name: 'Recurring' }).click();
  await chooseDates(page);
  await toConfirmation(page);
  await button(page, 'Confirm').click();
  await expect(page.getByRole('alert')).toContainText('There was a problem');
  // Counted at the host, since a refused payment that was held all the same would be approved
  // later without the member knowing of it.
  expect(await heldAtHost(page)).toBe(0);

  // Back leads to the form as it was filled, so changing the schedule to Now is enough to send the
  // same bill again; this time exactly one payment is held.
  await shell.pressBack();
  await page.getByRole('radio', { name: 'Now' }).click();
  await toConfirmation(page);
  await button(page, 'Confirm').click();
  await expect(page.getByText('Transactions require approval from others')).toBeVisible();
  expect(await heldAtHost(page)).toBe(1);
});

test('a payment that waits for approval stands in the business’s inbox, with its schedule', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await openInShell(page, {}, 'paybills');
  await fillIn(page, /^City Property Tax/);
  await page.getByRole('radio', { name: 'Recurring' }).click();
  await page.getByRole('radio', { name: 'weekly' }).click();
  await chooseDates(page);
  await toConfirmation(page);
  await button(page, 'Confirm').click();
  await expect(page.getByText('Transactions require approval from others')).toBeVisible();

  // Leaves by the menu rather than by the receipt, so the inbox has to learn of the new payment
  // from the host.
  await fromMenu(page, 'Messages');
  await button(page, /^Business/).click();
  await button(page, /To: City Property Tax/).click();
  await expect(page.getByText('Weekly')).toBeVisible();
});

test('a member of two memberships finds a vendor, adds it, chooses it and deletes it', async ({ page }) => {
  await tellHost(page, { member: 'anna' });
  const shell = await openInShell(page, {}, 'paybills');
  const payees = sentToHost(page, 'mobileBillPayPayee');
  await button(page, 'Manage Payees').click();
  await button(page, 'Add Payee').click();
  // The tag must come back in the message letter by letter; if it were put into the page as
  // markup, it would vanish from the text.
  await page.getByRole('searchbox').fill('<b>gas');
  await page.getByRole('searchbox').press('Enter');
  await expect(page.getByRole('alert')).toContainText('no results for "<b>gas"');
  // Capitals and blanks around the word must not matter, and the search still has to find Northern
  // Gas.
  await page.getByRole('searchbox').fill(' GAS ');
  await button(page, 'Northern Gas').click();
  await checkScreen(page, 'app.payBills.managePayee.addPayeeMembers');
  // With two memberships the member first says for which one the payee is meant, which makes the
  // account number step 3; with one membership it is step 2.
  await button(page, /^10012/).click();
  await expect(page.getByRole('heading', { name: 'Add Payee - Step 3' })).toBeVisible();
  await checkScreen(page, 'app.payBills.managePayee.addPayeeAccount');
  // The blanks around the number are dropped on the way: 555 is what goes out below.
  await page.getByLabel('Account #:').fill(' 555 ');
  await button(page, 'Add Payee').click();
  await checkScreen(page, 'app.payBills.managePayee.addPayeeConfirmation');
  await button(page, 'Confirm').click();
  await expect(page.getByText('Add Payee: Completed')).toBeVisible();
  expect(payees).toEqual([
    {
      membership: { memberName: 'Anna', memberNumber: '10012' },
      vendorId: 101,
      categoryId: 1,
      description: 'Northern Gas',
      nickname: 'Northern Gas',
      vendorAccountNumber: '555',
    },
  ]);
  await shell.pressBack();
  await expect(page.getByText('555 (Northern Gas)')).toBeVisible();
  await shell.pressBack();
  // The new payee is made part of the bill on purpose, as its deletion below must also empty the
  // form's choice and not only the list.
  await fillIn(page, /^Northern Gas/);

  await button(page, 'Manage Payees').click();
  await button(page, 'Delete Payee').click();
  await button(page, 'Delete Payee Northern Gas').click();
  await button(page, 'Delete').click();
  await expect(page.getByText('4410 (City Hydro)')).toBeVisible();
  await expect(page.getByText('555 (Northern Gas)')).toBeHidden();
  await shell.pressBack();
  await expect(button(page, 'To: Select Payee')).toBeVisible();
});

test('a member of one membership browses to a first payee, tries again after a refusal, and pays it', async ({
  page,
}) => {
  await tellHost(page, { member: 'florist', fail: { 'mobileBillPayPayee.add': 500 } });
  const shell = await openInShell(page, {}, 'paybills');
  await expect(button(page, 'To: No payees available')).toBeDisabled();
  await button(page, 'Manage Payees').click();
  await expect(page.getByRole('status')).toHaveText('No payees available');
  await button(page, 'Add Payee').click();
  await page.getByRole('radio', { name: 'Browse' }).click();
  await button(page, 'Insurance').click();
  // Back from a category leads to the list of categories, not out of the search, so another can be
  // opened at once.
  await shell.pressBack();
  await button(page, 'Utilities').click();
  await button(page, 'City Hydro').click();
  await expect(page.getByRole('heading', { name: 'Add Payee - Step 2' })).toBeVisible();
  await page.getByLabel('Account #:').fill('77');
  await button(page, 'Add Payee').click();
  await button(page, 'Confirm').click();
  await button(page, 'Try Again').click();

  // Clears the refusal set at the start. The account number is not typed again afterwards, so the
  // 77 in the list shows that the entry was kept through the failure.
  await tellHost(page, { fail: {} });
  await button(page, 'Add Payee').click();
  await button(page, 'Confirm').click();
  await button(page, 'Manage Payees').click();
  await expect(page.getByText('77 (City Hydro)')).toBeVisible();
  await shell.pressBack();
  await fillIn(page);
  await toConfirmation(page);
  await button(page, 'Confirm').click();
  await expect(page.getByText(COMPLETED)).toBeVisible();
});

// Each of these steps builds on choices made in the one before, which an address alone does not
// bring. The code is what the app is expected to write to the console for it.
for (const [step, code] of [
  ['add_payee_members', 'ERR-PB-001'],
  ['add_payee_account', 'ERR-PB-001'],
  ['add_payee_confirmation', 'ERR-PB-003'],
]) {
  test(`${step}, opened by its address alone, reports it and leads to the first step`, async ({ page }) => {
    await tellHost(page, { member: 'anna' });
    const reported = page.waitForEvent('console', (message) => message.text().includes(code));
    await openInShell(page, {}, `paybills/manage_payee/${step}`);
    await reported;
    await expect(page.getByRole('heading', { name: 'Add Payee - Step 1' })).toBeVisible();
    // The pattern is closed at the end, so the address of the later step, which begins with the
    // same words, does not match.
    await expect(page).toHaveURL(/add_payee$/);
  });
}
