/*
 * Plays a business member's invoicing against a host whose data, failures and answers the tests
 * control. A test picks a member, drives the screens by the words on their buttons, and compares
 * what is on view with what the host has stored, mailed or received. A failure set with tellHost
 * stays until a later call replaces it, so the place of these calls among the taps decides which
 * step fails. Work done meanwhile on another device is played by writing to the host directly, or
 * by rewriting its answers while a screen is open.
 */
import { expect, test } from '@playwright/test';
import { FLAWLESS, checkScreen } from './checkScreen';
import { tapThrough } from './controls';
import { pickDate } from './device';
import { askHost, holdAnswer, sentByHost, sentToHost, tellHost } from './host';
import {
  addLine,
  backTo,
  changeAtHost,
  listedAtHost,
  offerAnotherAccount,
  storedAs,
  tap,
  writeInvoice,
} from './invoicing';
import { atRest } from './screens';
import { openInShell } from './shell';

// The credit union's announcement, which covers home at the first visit, has been seen.
test.beforeEach(({ page }) => page.addInitScript(() => localStorage.setItem('hideModal', 'true')));

test('a new business signs up from home’s icon, and later deregisters', async ({ page }) => {
  await tellHost(page, { member: 'florist' });
  const shell = await openInShell(page);
  await expect(page.getByText('$6,240.18')).toBeVisible();
  await page.getByRole('group', { name: '1 / 3' }).press('ArrowRight');
  await tap(page, 'Invoicing', 'Sign Up Now');
  const yearEnd = page.getByRole('button', { name: /fiscal year end/ });
  await expect(yearEnd).toContainText('December 31');
  await yearEnd.click();
  // The picker needs a full date, but the request below carries only day 31 and month 3, so the
  // test holds in whatever year it runs.
  await pickDate(page, `${new Date().getFullYear()}-03-31`);
  await page.getByLabel('industry').selectOption('Retail sales');
  await page.getByLabel('employees').selectOption('0-4');
  // Industry and employees are not enough: Next stays disabled while the customer base has not
  // been chosen.
  await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled();
  await page.getByLabel('customer base').selectOption('Provincial');
  await offerAnotherAccount(page);
  // The wait begins before the taps because the request goes out during them, and waitForRequest
  // does not see requests that were sent earlier.
  const registration = page.waitForRequest(/registerBusiness/);
  await tap(page, 'Next', 'Please select an Account', /^Business Chequing/, 'Agree', 'OK');
  expect((await registration).postDataJSON()).toEqual({
    restBusinessInsights: { industry: 'Retail sales', numberOfEmployees: '0-4', primaryCustomerBase: 'Provincial' },
    fiscalYearEndDay: 31,
    fiscalYearEndMonth: 3,
    micr: '001208091006101',
  });
  await expect(page.getByText('Create your first invoice')).toBeVisible();
  await shell.pressBack();
  await expect(page).toHaveURL(/#\/app\/home/);

  // Changing only the hash moves the router without loading the page again, so the app keeps the
  // state it has after the sign-up.
  await page.evaluate(() => (location.hash = '/app/invoicing/account-settings'));
  await tap(page, 'Deregister', 'Deregister', 'OK');
  await expect(page.getByText(/Remaining Days \d+/)).toBeVisible();
});

test('a first invoice keeps what was typed on every trip, and asks for its money', async ({ page }) => {
  await tellHost(page, { member: 'florist', scenarios: { invoicingEnrolment: 'trial' } });
  await page.goto('/#/app/invoicing');
  await tap(page, 'Create Invoice', 'Edit Info');
  await page.getByLabel('Default Memo').fill('Thank you');
  await page.getByLabel('Business Phone').fill('(604) 555-0100');
  await page.getByLabel('Business Phone').blur();
  await tap(page, 'Save');
  await page.getByLabel('Invoice #').fill('INV-100');
  await page.getByLabel('Memo', { exact: true }).fill('PO 4711');
  await addLine(page, '40');
  await tap(page, 'Add Customer');
  await page.getByLabel('Customer:').fill('Acme');
  await page.getByLabel('Email Address').fill('pay@acme.example.com');
  await tap(page, 'Create Customer', 'Acme', 'Preview & Send');
  await expect(page.locator('nuv-invoice-sheet')).toContainText('PO 4711');
  await checkScreen(page, 'app.invoicing-previewInvoice');
  await backTo(page, 'Create Invoice');
  await expect(page.getByLabel('Memo', { exact: true })).toHaveValue('PO 4711');

  await tap(page, 'Preview & Send', 'Send & Request Money', 'Continue');
  await page.getByLabel('Subject').fill('Your flowers');
  await checkScreen(page, 'app.invoicing-sendRequestMoney');
  await offerAnotherAccount(page);
  await tap(page, /^Select an account/);
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Sign up for Invoicing');
  await checkScreen(page, 'app.invoicing-accountList');
  await tap(page, 'Business Chequing', 'Send & Request Money', 'Confirm', 'Done');
  // The line was added with 40 and comes to $80.00, just as 100 gives a subtotal of $200.00 in the
  // next test: a line from addLine counts for twice the amount it is given.
  await expect(page.locator('.pending')).toContainText('$80.00');
  // The order matters to toEqual: first the invoice to the customer, then the member's own copy,
  // and last the request for money, which goes to the customer alone.
  expect(await sentByHost(page)).toEqual([
    { to: 'pay@acme.example.com', text: 'Your flowers: $80.00' },
    { to: 'florist@example.com', text: 'Your flowers: $80.00' },
    { to: 'pay@acme.example.com', text: 'Quayside Flowers requests $80.00.' },
  ]);
});

test('a draft comes back as it was saved, and its preview has the sums of the editor', async ({ page }) => {
  await tellHost(page, { member: 'bakery', scenarios: { requestToPay: 'off' } });
  await page.goto('/#/app/invoicing');
  await tap(page, 'Create Invoice', 'Add Customer', 'Harbour Hotel');
  await addLine(page, '100', ['PST', 'GST']);
  await tap(page, 'Add Discount');
  // One decimal more than the field keeps: 12.345 comes back from the saved draft as 12.35, and
  // the preview has to reckon with that rounded rate too.
  await page.getByRole('textbox', { name: 'Discount' }).fill('12.345');
  await tap(page, 'Save as Draft');
  await expect(page.getByText('The invoice has changed. Draft 57 has been saved')).toBeVisible();

  await tap(page, /^View Drafts/, /INV-0057/);
  await expect(page.getByRole('textbox', { name: 'Discount' })).toHaveValue('12.35');
  await expect(page.locator('.total')).toHaveText('Total $199.30');
  await tapThrough(page, 'Preview & Send', 'Send');
  // Both the discount and the taxes are taken from the subtotal of 200.00. The discount is 12.35%
  // of it, 24.70, GST at 5% is 10.00 and PST at 7% is 14.00, so the total is 200.00 - 24.70 +
  // 10.00 + 14.00 = 199.30. Taxes reckoned after the discount would come out lower.
  await expect(page.locator('nuv-invoice-sheet nuv-row')).toHaveText([
    'Subtotal $200.00',
    '12.35% Discount ($24.70)',
    'GST TOTAL $10.00',
    'PST TOTAL $14.00',
    'Total $199.30',
  ]);
  await checkScreen(page, await atRest(page), FLAWLESS);
  await tap(page, 'Edit');
  await backTo(page, 'Drafts');
});

test('adding or managing other customers leaves the invoice with its own', async ({ page }) => {
  // Leaves the editor open on an invoice for Harbour Hotel with the line Wedding cake, which the
  // host stores as INV-0057 once it is saved.
  await writeInvoice(page);
  await tap(page, 'Harbour Hotel', 'New Customer');
  await page.getByLabel('Email Address').fill('beta@example.com');
  // The new customer is left half written. Neither its address nor Alder Street Cafe, which is
  // merely opened under Manage below, may find its way into the invoice.
  await backTo(page, 'Customers');
  await tap(page, 'Manage', 'Harbour Hotel');
  await page.getByLabel('Email Address').fill('new@harbour.example.com');
  await page.getByLabel('Postal Code').fill('V5K 3A2');
  await tap(page, 'Save Customer', 'Manage', 'Alder Street Cafe');
  await expect(page.getByLabel('Customer:')).toHaveValue('Alder Street Cafe');
  await backTo(page, 'Customers');
  await backTo(page, 'Create Invoice');

  await tap(page, 'Preview & Send', 'Send');
  // The invoice still belongs to Harbour Hotel, yet it takes the address that was changed under
  // Manage after the customer had been chosen.
  await expect(page.getByLabel('To:')).toHaveValue('new@harbour.example.com');
  await tap(page, 'Send Invoice', 'Confirm');
  await expect(page.getByText('Email has been successfully sent.')).toBeVisible();
  expect(await storedAs(page, 'INV-0057')).toMatchObject([{ customerName: 'Harbour Hotel', invoiceStatus: 'SENT' }]);
  // The postal code was typed as V5K 3A2 and is stored without its space. Fields left blank have
  // to be there as empty strings, since toContainEqual compares the whole record.
  expect(await listedAtHost(page, 'invoiceCustomerUserList')).toContainEqual({
    customerId: 3,
    name: 'Harbour Hotel',
    restInvoiceContact: {
      address1: '1 Pier Road',
      address2: '',
      city: 'Vancouver',
      province: 'BC',
      postalCode: 'V5K3A2',
      phone1: '',
      email: 'new@harbour.example.com',
    },
  });
});

test('when the shell shows the editor again, a draft of an earlier visit stays away', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing/create/54');
  await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0054');
  // Only the part after the # differs, so the page is not loaded again and whatever the app
  // remembers of draft 54 is still there when the new invoice is begun.
  await page.goto('/#/app/invoicing');
  await tap(page, 'Create Invoice');
  await addLine(page, '5');

  // The event makes the editor ask for the business again. Saving only after that answer gives
  // draft 54 its chance to come back; the new number 57 then shows that it did not.
  const reloaded = page.waitForResponse(/invoiceBusinessUser/);
  await page.evaluate("NUV.fireViewLoadedEvent('CreateInvoice')");
  await reloaded;
  await tap(page, 'Save as Draft');
  await expect(page.getByText('Draft 57 has been saved')).toBeVisible();
});

test('a send that is tried again after each failure stores one invoice, and mails it to the address on view', async ({
  page,
}) => {
  await writeInvoice(page);
  await tap(page, 'Preview & Send', 'Send');
  await checkScreen(page, 'app.invoicing-sendInvoice');
  const to = page.getByLabel('To:');
  await to.fill('new@harbour.example.com');
  // Showing the view again must not put the customer's stored address back over the one just
  // typed.
  await page.evaluate("NUV.fireViewLoadedEvent('SendInvoice')");
  await expect(to).toHaveValue('new@harbour.example.com');
  // This list fills as requests go out, so it has to be started before the first send.
  const mails = sentToHost(page, 'invoiceEmail');
  // In the first round the save fails, so no mail is tried. In the second the save succeeds and
  // only the mail fails. The third try, after the loop, goes through, which makes two mail
  // requests in all, though the host sends out the mails of just one.
  for (const [method, step, said] of [
    ['invoice', 'Update', 'Please try again later'],
    ['invoiceEmail', 'Email', 'Your invoice is saved but has not been emailed.'],
  ]) {
    await tellHost(page, { fail: { [method]: 500 } });
    await tap(page, 'Send Invoice', 'Confirm');
    await expect(page.getByRole('dialog', { name: `Error Occured on ${step} Invoice` })).toContainText(said);
    await tap(page, 'OK');
  }
  await tellHost(page, { fail: {} });
  await tap(page, 'Send Invoice', 'Confirm');
  await expect(page.getByText('Email has been successfully sent.')).toBeVisible();
  // toMatchObject also compares the length of an array, so a second invoice stored by one of the
  // repeated tries would fail here.
  expect(await storedAs(page, 'INV-0057')).toMatchObject([{ invoiceStatus: 'SENT' }]);
  expect((await sentByHost(page)).map(({ to }) => to)).toEqual(['new@harbour.example.com', 'bakery@example.com']);
  const fields = ['from', 'invoiceSubject', 'ccList', 'invoiceId', 'invoiceMsgBody', 'toList'];
  // Object.keys keeps the order in which the fields were written, so this holds the app to that
  // order as well as to the names, for the failed mail and the repeated one alike.
  expect(mails.map((mail) => Object.keys(Object(mail) as object))).toEqual([fields, fields]);
});

test('an invoice that was saved and not mailed can be sent from wherever it is shown', async ({ page }) => {
  await writeInvoice(page);
  await tellHost(page, { fail: { invoiceEmail: 500 } });
  await tap(page, 'Preview & Send', 'Send & Request Money', 'Continue', /^Select an account/, 'Business Chequing');
  await tap(page, 'Send & Request Money', 'Confirm', 'OK', 'Done');
  const footer = page.locator('.footer button');
  // Given an array, toHaveText demands exactly these buttons. The money has been requested
  // already, so Send must stand alone, without a second offer to request it.
  await expect(footer).toHaveText(['Send']);
  await tap(page, 'Back');
  await tap(page, 'View All Invoices');
  await expect(page.getByRole('button', { name: /INV-0057/ })).toContainText('EMAIL NOT CONFIRMED');
  await tap(page, /INV-0057/);
  await expect(footer).toHaveText(['Send']);
  await tellHost(page, { fail: {} });
  await tap(page, 'Send', 'Send Invoice', 'Confirm');
  await expect(page.getByText('Email has been successfully sent.')).toBeVisible();
  expect(await storedAs(page, 'INV-0057')).toMatchObject([{ invoiceStatus: 'SENT' }]);

  await tap(page, 'View All Invoices', /INV-0057/);
  await expect(page.locator('nuv-invoice-sheet')).toContainText('INV-0057');
  // Once the mail has gone out, nothing is left to send and the same invoice has no buttons.
  await expect(footer).toHaveCount(0);
});

test('an invoice that has gone out meanwhile is shown and not edited, also by its address', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing');
  await tap(page, /^View Drafts/);
  await expect(page.getByRole('button', { name: /INV-0054/ })).toBeVisible();
  // The word boundary lets the pattern match invoice and invoiceList but not longer names such as
  // invoiceBusinessUser. The route is set after the drafts are on view, so the list still shows a
  // draft while each later answer says that it was sent.
  await page.route(/\/api\/invoice(List)?\b/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: (await response.text()).replaceAll('"DRAFT"', '"SENT"') });
  });
  await tap(page, /INV-0054/);
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Preview Invoice');
  await expect(page.locator('nuv-invoice-sheet')).toContainText('INV-0054');
  await expect(page.locator('.footer')).toHaveCount(0);
  await backTo(page, 'Drafts');

  await page.goto('/#/app/invoicing/create/51');
  await expect(page.locator('nuv-invoice-sheet')).toContainText('INV-0051');
});

// The first word of each entry goes into the test's title, and the rest are the taps that lead to
// the attempt to write.
for (const [way, ...taps] of [
  ['saved', 'Save as Draft'],
  ['sent', 'Preview & Send', 'Send', 'Send Invoice', 'Confirm'],
]) {
  test(`a draft that goes out on a computer while it is open here is shown, not ${way}`, async ({ page }) => {
    await tellHost(page, { member: 'bakery' });
    await page.goto('/#/app/invoicing/create/53');
    // The draft has to be loaded before the route below is set, or the editor would already learn
    // at its opening that the invoice was sent.
    await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0053');
    await page.getByLabel('Memo', { exact: true }).fill('Changed here');
    // The question mark limits the route to requests with a query, which is how an invoice is
    // read. The save goes to the bare address and is not touched, so it would show up in the list
    // below.
    await page.route(/\/api\/invoice\?/, async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, body: (await response.text()).replaceAll('"DRAFT"', '"SENT"') });
    });
    const written = sentToHost(page, 'invoice');
    await tap(page, ...taps);
    await page.getByRole('dialog', { name: 'No longer a draft' }).getByRole('button').click();
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('Preview Invoice');
    await expect(page.locator('nuv-invoice-sheet')).not.toContainText('Changed here');
    await expect(page.locator('.footer')).toHaveCount(0);
    // The app must find out by reading before it writes: no save may reach the host, not even one
    // that the host would refuse.
    expect(written).toEqual([]);
  });
}

test('a draft that was sent on a computer under another id is said to be gone', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing/create/53');
  await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0053');
  const draft = (await (await askHost(page, 'api/invoice?invoiceId=53')).json()) as { invoiceDate: number };
  const invoiceDate = new Date(draft.invoiceDate);
  // The change is made at the host itself this time, not in its answers. The app then finds no
  // invoice to show in place of the draft, so the dialog can only say that it was sent or deleted.
  await changeAtHost(page, 'invoice', { ...draft, invoiceDate, invoiceStatus: 'SENT' });
  await tap(page, 'Save as Draft');
  await expect(page.getByRole('dialog', { name: 'No longer a draft' })).toContainText('sent or deleted');
});

test('a draft that was changed on a computer is written over only when the member confirms', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing/create/53');
  await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0053');
  const draft = (await (await askHost(page, 'api/invoice?invoiceId=53')).json()) as { invoiceDate: number };
  const invoiceDate = new Date(draft.invoiceDate);
  await changeAtHost(page, 'invoice', { ...draft, invoiceDate, invoiceMemo: 'Changed there' });
  // Listening starts after the change made elsewhere, so the list holds only what the member's own
  // taps send: nothing after Cancel, one save after Replace.
  const written = sentToHost(page, 'invoice');
  await tap(page, 'Save as Draft', 'Cancel');
  expect(written).toEqual([]);
  await tap(page, 'Save as Draft', 'Replace');
  // The request may go out a moment after the tap, so the length is polled and not read once.
  await expect.poll(() => written.length).toBe(1);
});

test('a draft whose save was lost is saved at the next try, and nobody else is said to have changed it', async ({
  page,
}) => {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing/create/53');
  await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0053');
  await page.getByLabel('Memo', { exact: true }).fill('PO 4711');
  // The save reaches the host and only its answer is dropped. The draft has therefore changed
  // there without the app knowing, which at the next try looks just like a change made by somebody
  // else.
  (await holdAnswer(page, 'invoice')).lose();
  await tap(page, 'Save as Draft');
  await expect(page.getByText(/^No answer came/)).toBeVisible();
  // The pattern must be the one under which the answer was held; otherwise the hold would stay and
  // the second try would get no answer either.
  await page.unroute('**/invoice');
  await tap(page, 'Save as Draft');
  await expect(page.getByRole('dialog')).toContainText('by your own last try');
  await tap(page, 'Replace', 'Go On');
  await expect(page.getByText(/Draft 53 has been saved/)).toBeVisible();
});

test('a discount that could not be read is asked for again after a trip to a line', async ({ page }) => {
  await writeInvoice(page);
  await tap(page, 'Add Discount');
  const discount = page.getByRole('textbox', { name: 'Discount' });
  // A comma is not taken for a decimal point, so 15,5 is refused and not read as some other
  // number. The trip to the line leaves the editor, and on return the complaint must still stand,
  // or the invoice could go on without the discount that the member meant.
  await discount.fill('15,5');
  await tap(page, /^Wedding cake/, 'Update Line Item');
  await expect(discount).toHaveAccessibleDescription(/^Please write the number like this/);
  await expect(page.getByRole('button', { name: 'Preview & Send' })).toBeDisabled();
  await discount.fill('15.5');
  await tap(page, 'Preview & Send');
  await expect(page.locator('nuv-invoice-sheet')).toContainText('15.5% Discount');
});

test('the preview says why no money can be requested', async ({ page }) => {
  await writeInvoice(page);
  await tellHost(page, { fail: { invoice: 500 } });
  await tap(page, 'Preview & Send', 'Send & Request Money', 'Continue', /^Select an account/, 'Business Chequing');
  await tap(page, 'Send & Request Money', 'Confirm', 'OK');
  await backTo(page, 'Preview Invoice');
  await backTo(page, 'Create Invoice');
  // Replacing the line changes the sum after the money was requested, so a further request would
  // ask for a different amount. The button is disabled and gives the reason in its accessible
  // description.
  await tap(page, 'Remove Wedding cake');
  await addLine(page, '90');
  await tap(page, 'Preview & Send');
  const request = page.getByRole('button', { name: 'Send & Request Money' });
  await expect(request).toBeDisabled();
  await expect(request).toHaveAccessibleDescription(/^Money has already been requested/);
});

test('the address of a draft opens that one, also while another is being changed', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing/create/54');
  await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0054');
  // A change of hash alone keeps the app running, so the open editor itself has to notice the new
  // address and give up draft 54.
  await page.goto('/#/app/invoicing/create/53');
  await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0053');
});

test('an e-mail that was begun keeps what was typed, and nothing of the customer or number before', async ({
  page,
}) => {
  await writeInvoice(page);
  const toEmail = ['Preview & Send', 'Send & Request Money', 'Continue'];
  await tap(page, ...toEmail);
  await page.getByLabel('Message').fill('Hello');
  await tap(page, /^Select an account/, 'Business Chequing');
  await backTo(page, 'Preview Invoice');
  await backTo(page, 'Create Invoice');
  // Subject and message are treated differently: the subject was never typed in, so it follows the
  // new number, while the typed message stays.
  await page.getByLabel('Invoice #').fill('INV-0100');
  await tap(page, ...toEmail);
  await expect(page.getByLabel('Message')).toHaveValue('Hello');
  await expect(page.getByLabel('Subject')).toHaveValue('Corner Bakery INV-0100');

  await backTo(page, 'Preview Invoice');
  await backTo(page, 'Create Invoice');
  // Another customer starts the e-mail afresh. A message written for Harbour Hotel must not go to
  // Birchwood School.
  await tap(page, 'Harbour Hotel', 'Birchwood School', ...toEmail);
  await expect(page.getByLabel('To:')).toHaveValue('office@birchwood.example.org');
  await expect(page.getByLabel('Message')).not.toHaveValue('Hello');
});

test('a line keeps the rates that its taxes had, and a customer is chosen as they are now', async ({ page }) => {
  await writeInvoice(page);
  await tap(page, /^Wedding cake/, 'Add a tax');
  const tax = page.getByRole('switch', { name: /^HST/ });
  await tax.check();
  await tap(page, 'Apply Tax');
  const restBusinessTax = { taxId: 3, name: 'HST', amount: 15 };
  await changeAtHost(page, 'invoiceBusinessTax', { restBusinessTax, updateForDraftsConfirmed: true });
  // Opening the taxes and applying them untouched keeps the 13% that the line was given, although
  // the host now says 15%.
  await tap(page, 'HST 13%');
  await expect(tax).toHaveAccessibleName('HST 13%');
  await tap(page, 'Apply Tax');
  await expect(page.getByRole('button', { name: 'HST 13%' })).toBeVisible();
  await tap(page, 'HST 13%');
  // Taking the tax off and putting it on again counts as a new choice, and that takes the rate of
  // today, 15%.
  await tax.uncheck();
  await tax.check();
  await tap(page, 'Apply Tax');
  await expect(page.getByRole('button', { name: 'HST 15%' })).toBeVisible();
  await backTo(page, 'Create Invoice');

  await tap(page, 'Harbour Hotel');
  const customer = { customerId: 3, name: 'Harbour Hotel', restInvoiceContact: { email: 'new@harbour.example.com' } };
  // The list has to be on view before the customer changes at the host. It then holds the old
  // address, and choosing from it must still bring the new one.
  await expect(page.getByRole('button', { name: 'Harbour Hotel' })).toBeVisible();
  await changeAtHost(page, 'invoiceCustomerUser', customer);
  await tap(page, 'Harbour Hotel', 'Preview & Send');
  await expect(page.locator('nuv-invoice-sheet')).toContainText('new@harbour.example.com');
});

test('the question about a new business is not asked again by a late answer', async ({ page }) => {
  await tellHost(page, { member: 'florist', scenarios: { invoicingEnrolment: 'trial' } });
  await page.goto('/#/app/invoicing');
  await expect(page.getByText('Create your first invoice')).toBeVisible();
  const first = await holdAnswer(page, 'invoiceBusinessUser');
  await tap(page, 'Create Invoice');
  // The host has answered by now, but the answer is held back, so it can arrive after a later one.
  await first.hostHasActed;
  // Playwright asks the route added last first, and continue passes the request straight on to the
  // host. The second request is thus answered at once while the first stays held.
  await page.route('**/invoiceBusinessUser', (route) => route.continue());
  await page.evaluate("NUV.fireViewLoadedEvent('CreateInvoice')");
  await tap(page, 'Yes, Continue');
  const question = page.getByText('Is This Information Correct?');
  await expect(question).toHaveCount(0);
  // The wait is set up before the answer is let go. Only when its body has arrived and the screen
  // is at rest does the absence of the question mean anything.
  const arrived = page.waitForResponse(/invoiceBusinessUser/);
  first.deliver();
  await (await arrived).finished();
  await atRest(page);
  await expect(question).toHaveCount(0);
});

test('an invoice that could not be saved stays a draft, and its money is requested once', async ({ page }) => {
  await writeInvoice(page);
  await tellHost(page, { fail: { invoice: 500 } });
  await tap(page, 'Preview & Send', 'Send & Request Money', 'Continue', /^Select an account/, 'Business Chequing');
  // With the save still failing, both ways out of the preview are tried. The member is told each
  // time that the money has been requested, and the invoice stays a draft that can be sent again.
  for (const way of [['Send & Request Money'], ['Send', 'Send Invoice']]) {
    await tap(page, ...way, 'Confirm');
    await expect(page.getByText(/^Your request for money has been sent/)).toBeVisible();
    await tap(page, 'OK');
    await backTo(page, 'Preview Invoice');
  }
  await tellHost(page, { fail: {} });
  await tap(page, 'Send & Request Money', 'Continue');
  // The preview and the e-mail screen both have a button with this name. Waiting for the subject
  // makes sure that the next tap meets the one on the e-mail screen.
  await expect(page.getByLabel('Subject')).toBeVisible();
  await tap(page, 'Send & Request Money', 'Confirm');
  await expect(page.getByText('Invoice Sent')).toBeVisible();
  await backTo(page, 'Invoicing');

  // The request was confirmed twice, once in the loop and once after the save worked again, yet
  // the customer may be asked for the money once only.
  expect((await sentByHost(page)).filter(({ text }) => text.includes('requests'))).toHaveLength(1);
  expect(await storedAs(page, 'INV-0057')).toMatchObject([{ invoiceStatus: 'SENT' }]);
});

test('a draft that has changed since its money was requested requests no other', async ({ page }) => {
  await writeInvoice(page);
  await tellHost(page, { fail: { invoice: 500 } });
  await tap(page, 'Preview & Send', 'Send & Request Money', 'Continue', /^Select an account/, 'Business Chequing');
  await tap(page, 'Send & Request Money', 'Confirm', 'OK');
  await tellHost(page, { fail: {} });
  await backTo(page, 'Preview Invoice');
  await backTo(page, 'Create Invoice');
  await tap(page, 'Add Discount');
  await page.getByRole('textbox', { name: 'Discount' }).fill('5');
  // Saving the draft and opening it again from the list shows that the earlier request is
  // remembered beyond the open editor.
  await tap(page, 'Save as Draft', /^View Drafts/, /INV-0057/, 'Preview & Send');
  // Without exact, the name Send would also match Send & Request Money.
  await expect(page.getByRole('button', { name: 'Send', exact: true })).toBeEnabled();
  await expect(page.getByRole('button', { name: 'Send & Request Money' })).toBeDisabled();
});

// Each entry names the host's method that is made to fail, the taps from the dashboard to the
// form, and the label of the button that saves it.
for (const { what, method, way, save } of [
  { what: 'draft', method: 'invoice', way: ['Create Invoice'], save: 'Save as Draft' },
  { what: 'business', method: 'invoiceBusinessUser', way: ['Invoice Settings', 'Business Settings'], save: 'Save' },
  { what: 'customer', method: 'invoiceCustomerUser', way: ['Manage Customers', 'Manage', /^Maya/], save: /^Save/ },
  { what: 'tax', method: 'invoiceBusinessTax', way: ['Invoice Settings', /Tax/, 'Manage', /^HST/], save: 'Update Tax' },
]) {
  test(`a ${what} that the host does not save says so, and can be saved again`, async ({ page }) => {
    await tellHost(page, { member: 'bakery' });
    await page.goto('/#/app/invoicing');
    await tap(page, ...way);
    const button = page.getByRole('button', { name: save, exact: true });
    await expect(button).toBeEnabled();
    await tellHost(page, { fail: { [method]: 500 } });
    await button.click();
    await expect(page.getByText('Please try again later')).toBeVisible();
    await tellHost(page, { fail: {} });
    await tap(page, 'OK', save);
    // The button has to survive the failure, so that the form can be saved again, and it
    // disappears only after the save has worked and the form is left.
    await expect(button).toBeHidden();
  });
}

test('the editor opened by its address alone begins a new invoice, and finds no fault with a number that is to come', async ({
  page,
}) => {
  await tellHost(page, { member: 'bakery' });
  const nextNumber = await holdAnswer(page, 'invoiceNumberProcessor*');
  await openInShell(page, {}, 'invoicing/create/');
  await nextNumber.hostHasActed;
  const fault = page.getByText('Invalid invoice number.');
  await expect(page.getByLabel('Invoice #')).toHaveValue('');
  // While the number is on its way the field is empty through no fault of the member, so nothing
  // is said. Once a number has come and the member clears it, the same empty field is a fault.
  await expect(fault).toHaveCount(0);
  nextNumber.deliver();
  await expect(page.getByLabel('Invoice #')).toHaveValue(/^INV-\d+$/);
  await page.getByLabel('Invoice #').clear();
  await expect(fault).toBeVisible();
});

test('an editor that has not learned the business says so, and asks for it again', async ({ page }) => {
  await tellHost(page, { member: 'bakery', fail: { invoiceBusinessUser: 503 } });
  await openInShell(page, {}, 'invoicing/create/54');
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();
  await tellHost(page, { fail: {} });
  await tryAgain.click();
  await expect(page.getByRole('heading', { name: 'Corner Bakery' })).toBeVisible();
  await expect(tryAgain).toHaveCount(0);
});

test('the address of a draft does not outlast the sign-in', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await openInShell(page, {}, 'invoicing/create/54');
  await expect(page.getByLabel('Invoice #')).toHaveValue('INV-0054');
  await page.evaluate(() => window.shell?.callApp('NUV.fireLogoutEvent'));
  await expect(page).toHaveURL(/#\/app\/invoicing$/);
});

test('settings that are opened by their address lead to the dashboard, not to an invoice', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing/invoice-settings');
  // Reached from an invoice, Save would lead back to it. Here no invoice was begun, so the
  // dashboard is where it has to end.
  await tap(page, 'Business Settings', 'Save');
  await expect(page.getByText('Total Invoices')).toBeVisible();
});

test('a later step that is opened by its address alone gives way to the dashboard', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await openInShell(page, {}, 'invoicing/registered-success');
  const dashboard = page.getByText('Total Invoices');
  await expect(dashboard).toBeVisible();
  for (const step of ['deregistered-success', 'terms-conditions', 'select-account', 'add-line-item', 'send-invoice']) {
    // The dashboard is on view before each step already, so looking for its text alone would pass
    // at once. The fresh request for the list shows that the app really went through the change of
    // address.
    const askedAnew = page.waitForResponse(/invoiceList/);
    await page.evaluate((to) => (location.hash = `/app/invoicing/${to}`), step);
    await askedAnew;
    await expect(dashboard).toBeVisible();
  }

  // Nor does it wait, empty, for a sign-in.
  await tellHost(page, { member: null });
  await page.goto('/#/app/invoicing/preview-invoice');
  await expect(page).toHaveURL(/#\/app\/invoicing$/);
});

test('a search finds the invoices of the customer of exactly that name', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing/view-invoice-list');
  for (const [name, found] of Object.entries({ 'Harbour Hotel': 9, Harbour: 0 })) {
    await tap(page, 'Search');
    await page.getByPlaceholder('Search').fill(name);
    await page.getByPlaceholder('Search').press('Enter');
    await expect(page.getByText(`Showing invoices for ${name}`, { exact: true })).toBeVisible();
    // The array fixes the number of rows as well as their text: nine rows named Harbour Hotel for
    // the full name, and none at all for Harbour, which is only its beginning.
    await expect(page.locator('nuv-invoice-row .grow b')).toHaveText(Array<string>(found).fill(name));
  }
});

test('a line takes three taxes at most, and an invoice without lines or below a dollar goes no further', async ({
  page,
}) => {
  await writeInvoice(page);
  await tap(page, /^Wedding cake/, 'Add a tax');
  const tax = (name: string) => page.getByRole('switch', { name });
  for (const name of ['GST', 'PST', 'HST']) await tax(name).check();
  await expect(tax('Eco Fee')).toBeDisabled();
  await tax('No Tax').check();
  await expect(tax('GST')).not.toBeChecked();
  // A plain click is used because the switch is meant to stay on: uncheck would fail when the
  // state does not change.
  await tax('No Tax').click();
  await expect(tax('No Tax')).toBeChecked();

  await tap(page, 'Apply Tax');
  await page.getByLabel('Quantity').fill('-');
  await expect(page.getByRole('button', { name: 'Update Line Item' })).toBeDisabled();
  // So small a quantity brings the invoice below a dollar; a price of 100, for example, would give
  // 0.99. The line itself is accepted, and only the request for money is refused.
  await page.getByLabel('Quantity').fill('0.0099');
  await tap(page, 'Update Line Item', 'Preview & Send');
  await expect(page.getByRole('button', { name: 'Send & Request Money' })).toBeDisabled();
  await backTo(page, 'Create Invoice');
  await tap(page, 'Remove Wedding cake');
  await expect(page.getByRole('button', { name: 'Preview & Send' })).toBeDisabled();
});

test('the editor takes no date of issue after today', async ({ page }) => {
  // The time stands still but timers go on running. At 15:00 UTC it is March 10 in the Americas as
  // well, so the expected date does not hang on their time zones.
  await page.clock.setFixedTime('2025-03-10T15:00:00Z');
  await tellHost(page, { member: 'bakery' });
  const shell = await openInShell(page, {}, 'invoicing/create/0');
  await shell.isReady();
  await tap(page, /^Inv. Date/);
  await pickDate(page, '2025-04-01');
  await tap(page, /^Due Date/);
  await pickDate(page, '2025-04-09');
  // April 1 lies after today, so the date of issue stays at March 10. The due date has no such
  // limit and takes April 9.
  await expect(page.locator('zq-m-date-picker')).toHaveText(['March 10, 2025', 'April 9, 2025']);
});

test('a tax that drafts use changes or goes only when the member confirms', async ({ page }) => {
  await tellHost(page, { member: 'bakery' });
  await page.goto('/#/app/invoicing');
  await tap(page, 'Invoice Settings', 'Business Tax Settings', 'Manage', 'GST 5%');
  await page.getByLabel('Percentage').fill('7.55');
  // Cancel leaves the form open with the typed rate, so the update can be asked for again. The row
  // that reads GST 7.55% afterwards shows that the confirmed change was kept with both its
  // decimals.
  await tap(page, 'Update Tax', 'Cancel', 'Update Tax', 'Yes, Update Tax', 'Manage', 'GST 7.55%');
  await tap(page, 'Delete Tax');
  await tapThrough(page, 'Confirm', 'Yes, Delete Tax');
  await tap(page, 'Yes, Delete Tax', 'Add New Tax');
  await page.getByLabel('Tax Name').fill('TVQ');
  await page.getByLabel('Percentage').fill('9.97');
  await tap(page, 'Add Tax');
  await expect(page.locator('.content .row')).toHaveText(['PST 7%', 'HST 13%', 'Eco Fee 1.5%', 'TVQ 9.97%']);
  await backTo(page, 'Invoice Settings');
});

test('the last choice of dates counts, and a thousand invoices are drawn as the member scrolls', async ({ page }) => {
  await tellHost(page, { member: 'bakery', scenarios: { invoiceCount: '1000' } });
  await openInShell(page, {}, 'invoicing');
  const rows = page.locator('nuv-invoice-rows .row');
  const lastYear = new Date().getFullYear() - 1;
  await tap(page, 'View All Invoices', 'Filter');
  // Custom is chosen after 1m and replaces it, while Overdue is a choice of its own and stays in
  // force beside the dates.
  await page.getByLabel('Overdue').check();
  await page.getByLabel('1m').check();
  await page.getByLabel('Custom').check();
  await tap(page, /^From:/);
  await pickDate(page, `${lastYear}-12-15`);
  await tap(page, 'Save');
  await expect(page.getByText(`Showing OVERDUE invoices from 12/15/${lastYear} to`)).toBeVisible();
  await expect(rows).toHaveCount(2);

  await tap(page, 'See All');
  // Waiting for the newest invoice makes sure that the rows counted next are those of the full
  // list, not the two left by the filter.
  await expect(rows.first()).toContainText('INV-1000');
  expect(await rows.count()).toBeLessThan(200);
  // Scrolling to the last row makes the app draw more, which takes a moment, so scroll and count
  // are repeated together until more than 100 rows are there.
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    expect(await rows.count()).toBeGreaterThan(100);
  }).toPass({ intervals: [50] });
  // A day whose invoices lie on two pages has one divider.
  const days = await page.locator('nuv-invoice-rows .divider').allTextContents();
  // A Set drops repeated texts, so the two lists are equal only if no day is written twice.
  expect(days).toEqual([...new Set(days)]);
});
