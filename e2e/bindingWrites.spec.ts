/*
 * Checks what happens to requests that bind a member, such as payments, votes and invoices, when
 * the answer is late, the session ends or the form is used again. The writes are kept as data in
 * one table, and loops turn each entry into a test. A test goes to the route, runs the steps up to
 * the button, holds back the host's answer where needed and compares the host's record before and
 * after. Other tables name entries of the first one, so a renamed key must be changed in them too.
 */
import { Page, expect, test } from '@playwright/test';
import type { MemberKey } from '../simulator/host/members';
import { fillIn, toConfirmation } from './bills';
import { button } from './controls';
import { pickDate } from './device';
import { askHost, holdAnswer, sentByHost, tellHost } from './host';
import { addLine, fillInInvoice, listedAtHost, tap, toMoneyRequest, toTerms } from './invoicing';
import { arriveAt, field, fillInApplication, next, putAt, uncovered } from './lending';
import { balanceAtHost, dayIn } from './money';
import { atRest, countRequests, open } from './screens';
import { openInShell } from './shell';
import { PLUMBER, fillInRequest, toPaymentConfirmation } from './transfers';
import { ballotsAtHost, reachReview } from './vote';

/**
 * Describes one write so that the same test can run it for any feature. The steps may run twice on
 * one page, so they have to work again after the host has carried out the first request.
 */
interface BindingWrite {
  readonly member: MemberKey;
  readonly route: string;
  /** From there to the button that sends it. */
  readonly steps: (page: Page) => Promise<unknown>;
  readonly button: string;
  /** The host's method that acts. */
  readonly method: string;
  /** What the host has on record, and what would change again if it acted twice. */
  readonly atHost: (page: Page) => Promise<unknown>;
  /** What the screen says where the host offers no second one. */
  readonly over?: string;
}

/** A step of the loan, which the host confirms by mail. It is taken anew with the application put back to where it stood. */
function loanStep(
  loanStatus: string,
  screen: string,
  write: Pick<BindingWrite, 'steps' | 'button' | 'method'>,
): BindingWrite {
  // The write is spread first, so the member and the route below hold for each loan step. The
  // route is a page outside lending, from which the steps move in by themselves.
  return {
    ...write,
    member: 'anna',
    route: 'help',
    // Puts the application back before going to the screen. Without that, the second pass would
    // find a loan that has already moved on and the button might not be there.
    steps: async (page) => {
      await putAt(page, loanStatus, { loanDeclarations: 'none' });
      // The function runs in the browser and cannot see the test's variables, so the screen is
      // passed in as an argument.
      await page.evaluate((step) => (location.hash = `#/app/lending/${step}`), screen);
      await write.steps(page);
    },
    atHost: async (page) => (await sentByHost(page)).length,
  };
}

/** A signer's decision on the first transaction that waits. */
function decision(write: Pick<BindingWrite, 'steps' | 'button' | 'method'>): BindingWrite {
  return {
    ...write,
    member: 'bakery',
    route: 'messages',
    // The transaction is taken by its place and not by its name, so a second pass takes whichever
    // then heads the list.
    steps: async (page) => {
      await button(page, /^Business/).click();
      await page.locator('section').first().getByRole('button').first().click();
      await write.steps(page);
    },
    // The whole list is compared as text, so a change to any transaction in it shows.
    atHost: async (page) => (await askHost(page, 'api/allTransactions')).text(),
  };
}

/** A change of the addresses whose e-Transfers go into an account by themselves. */
function autodeposit(write: Pick<BindingWrite, 'member' | 'steps' | 'button' | 'method'>): BindingWrite {
  const addresses = 'api/interacCustomerDirectDepositRegistrationList';
  // The list of addresses as text differs after an addition, a move or a deletion, so one reading
  // serves the three writes.
  return { ...write, route: 'autodeposit', atHost: async (page) => (await askHost(page, addresses)).text() };
}

/**
 * The key becomes part of the test's name and is also how the later tests look up a member, a
 * route and a button.
 */
const WRITES: Record<string, BindingWrite> = {
  'answering a message': {
    member: 'anna',
    route: 'messages',
    steps: async (page) => {
      await button(page, /^Your question/).click();
      await button(page, 'Reply').click();
      await page.getByPlaceholder('Message:').fill('Thank you');
    },
    button: 'Send Message',
    method: 'replyMessage',
    // A reply adds one to what the host has sent, and a second reply would add another.
    atHost: async (page) => (await sentByHost(page)).length,
  },
  'approving a transaction': decision({
    steps: (page) => arriveAt(page, 'Transactions'),
    button: 'Approve',
    method: 'pendingTransactions/approveTransaction',
  }),
  'rejecting a transaction': decision({
    steps: async (page) => {
      await button(page, 'Reject').click();
      await page.getByLabel('Reason:').fill('Paid twice');
    },
    button: 'Reject',
    method: 'pendingTransactions/rejectTransaction',
  }),
  'submitting a loan application': loanStep('new-application', 'application', {
    steps: async (page) => {
      await fillInApplication(page);
      await next(page, 'Confirmation');
      // The number of consents is left open: whatever boxes the confirmation shows are checked.
      for (const consent of await page.getByRole('checkbox').all()) await consent.check();
    },
    button: 'Submit Application',
    method: 'lending/submitApplicationForm',
  }),
  'accepting a loan offer': loanStep('pre-approved', 'offer', {
    steps: (page) => arriveAt(page, 'Loan Offer'),
    button: 'Accept this Offer',
    method: 'lending/submitOfferDetail',
  }),
  'handing in the proof of income': loanStep('income-documents-pending', 'incomeverification', {
    steps: async (page) => {
      // Made in memory, so no file is needed on disk: a bare PDF header under the matching name
      // and type.
      const payStub = { name: 'stub.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
      // A tap waits until the documents at the host have been read.
      const [chooser] = await Promise.all([
        page.waitForEvent('filechooser'),
        button(page, 'Browse for a File').click(),
      ]);
      await chooser.setFiles(payStub);
      await button(page, 'Send Files').click();
    },
    button: 'Next',
    method: 'lending/submitCompletedIncomeVerification',
  }),
  'choosing the account of a loan': loanStep('funding-details-pending', 'funding/funding-details', {
    steps: async (page) => {
      await arriveAt(page, 'Payment Frequency');
      await uncovered(page);
      await field(page, 'Payment Frequency').selectOption('Weekly');
      await next(page, 'Account Details');
      await field(page, 'Deposit Account').selectOption('Everyday Chequing');
    },
    button: 'Next',
    method: 'lending/submitFundingDetail',
  }),
  'registering an address for Autodeposit': autodeposit({
    member: 'anna',
    steps: async (page) => {
      await button(page, 'Add Email').click();
      await page.getByLabel('Your Email').fill('anna@example.com');
      await button(page, /Select account$/).click();
      await button(page, /^High Interest/).click();
      for (const consent of await page.getByRole('checkbox').all()) await consent.check();
    },
    button: 'Update',
    method: 'interacCustomerDirectDepositRegistrationAdd',
  }),
  'moving an address to another account': autodeposit({
    member: 'maximilian',
    steps: async (page) => {
      await page.locator('zq-m-autodeposit-email-selector .row').click();
      // Skips the account in use, since choosing it would move nothing. After the first move
      // another row is the current one, so a second pass still finds a real change to make.
      await page.locator('nuv-pick-list .row:not([aria-current=true])').first().click();
    },
    button: 'Yes',
    method: 'interacCustomerDirectDepositRegistrationUpdate',
  }),
  'deleting an address': autodeposit({
    member: 'olivia',
    steps: async (page) => {
      await button(page, 'Delete Email').click();
      // The dot asks for a character after the space. That leaves out the plain 'Delete Email'
      // button and matches the ones that name an address.
      await button(page, /^Delete Email ./)
        .first()
        .click();
    },
    button: 'Yes',
    method: 'interacCustomerDirectDepositRegistrationDelete',
  }),
  'paying a bill': {
    member: 'anna',
    route: 'paybills',
    steps: async (page) => {
      await fillIn(page);
      await toConfirmation(page);
    },
    button: 'Confirm',
    method: 'mobileBillPayPayBill',
    atHost: balanceAtHost,
  },
  'adding a payee': {
    member: 'anna',
    route: 'paybills/manage_payee/add_payee',
    steps: async (page) => {
      // Searches for 'gas' and picks the payee by name. The blank-form test further down reaches
      // the same payee by browsing.
      await page.getByRole('searchbox').fill('gas');
      await button(page, 'Northern Gas').click();
      await button(page, /^10012/).click();
      await page.getByLabel('Account #:').fill('555');
      await button(page, 'Add Payee').click();
    },
    button: 'Confirm',
    method: 'mobileBillPayPayee',
    atHost: async (page) => (await askHost(page, 'api/mobileBillPayPayee')).text(),
  },
  'requesting money': {
    member: 'anna',
    route: 'etransfers',
    steps: async (page) => {
      await fillInRequest(page);
      await button(page, 'Continue').click();
    },
    button: 'Confirm',
    method: 'initiateMoneyRequestSend',
    atHost: sentByHost,
  },
  'paying a request': {
    member: 'anna',
    route: PLUMBER,
    steps: toPaymentConfirmation,
    button: 'Confirm',
    method: 'fulfillMoneyRequestCreate',
    atHost: balanceAtHost,
    over: 'already been fulfilled',
  },
  'making an Interac profile': {
    member: 'florist',
    route: PLUMBER,
    steps: (page) => page.getByLabel('Your Name:').fill('Flo'),
    button: 'Save',
    method: 'interacCustomerRegister',
    // The status of the answer is enough to tell whether a profile exists, as it has to change
    // once one is made. The route then shows the request itself, so the form cannot be sent twice.
    atHost: async (page) => (await page.request.get('/api-proxy/host/brindle.com/api/interacCustomerProfile')).status(),
    over: 'Request Details',
  },
  'blocking a card': {
    member: 'anna',
    route: 'tamsel',
    steps: async (page) => {
      await button(page, 'GET STARTED').click();
      await button(page, /^Everyday card/).click();
      await page.getByRole('checkbox', { name: 'Block purchases and refunds' }).click();
    },
    button: 'Save Changes',
    method: 'cardLock',
    atHost: async (page) => (await askHost(page, 'rest/tamsel/cardsList')).text(),
  },
  'casting a ballot': {
    member: 'anna',
    route: 'voting',
    steps: reachReview,
    button: 'VOTE NOW',
    method: 'castBallot',
    atHost: ballotsAtHost,
    over: 'Vote already recorded',
  },
  'saving an invoice': {
    member: 'bakery',
    route: 'invoicing',
    steps: fillInInvoice,
    button: 'Save as Draft',
    method: 'invoice',
    // A saved draft must change the host's list of invoices, and a repeated save would change it
    // again.
    atHost: (page) => listedAtHost(page, 'invoiceList'),
  },
  'mailing an invoice': {
    member: 'bakery',
    route: 'invoicing',
    steps: async (page) => {
      await fillInInvoice(page);
      // Three taps in turn lead to the confirmation; the button that sends is left to the test.
      await tap(page, 'Preview & Send', 'Send', 'Send Invoice');
    },
    button: 'Confirm',
    method: 'invoiceEmail',
    atHost: sentByHost,
  },
  'requesting the money of an invoice': {
    member: 'bakery',
    route: 'invoicing',
    steps: toMoneyRequest,
    button: 'Confirm',
    method: 'initiateMoneyRequestSend',
    atHost: sentByHost,
  },
  'adding a customer': {
    member: 'bakery',
    route: 'invoicing/update-customer',
    steps: (page) => page.getByLabel('Customer:').fill('Acme'),
    button: 'Create Customer',
    method: 'invoiceCustomerUser',
    atHost: (page) => listedAtHost(page, 'invoiceCustomerUserList'),
  },
  'adding a tax': {
    member: 'bakery',
    route: 'invoicing/update-tax',
    steps: async (page) => {
      await page.getByLabel('Tax Name').fill('TVQ');
      await page.getByLabel('Percentage').fill('9.97');
    },
    button: 'Add Tax',
    method: 'invoiceBusinessTax',
    atHost: (page) => listedAtHost(page, 'invoiceBusinessTaxList'),
  },
  'signing up for invoicing': {
    member: 'florist',
    route: 'invoicing/invoice-settings',
    steps: toTerms,
    button: 'Agree',
    method: 'registerBusiness',
    atHost: balanceAtHost,
  },
};

// Each write goes through two passes. In the first, the host acts but its answer is held back, and
// the member tries to leave, waits and gives up. In the second, the same entries are made again,
// and the app must warn before it sends anything.
for (const [name, write] of Object.entries(WRITES)) {
  test(`${name}: nothing leads away from it, nobody waits for ever, and it is not sent again unasked`, async ({
    page,
  }) => {
    const lostAnswer = page.getByText(/^No answer came/);
    await tellHost(page, { member: write.member });
    // Has to come before the app opens, so that the app's timers run on this clock and follow the
    // jump made below.
    await page.clock.install();
    const shell = await openInShell(page, {}, write.route);
    await write.steps(page);
    // Read after the steps, so that what they change at the host is not taken for the work of the
    // button.
    const before = await write.atHost(page);
    // Set up before the tap, or the request could slip through. From hostHasActed on, the write is
    // done at the host while the page still waits.
    const answer = await holdAnswer(page, write.method);
    await button(page, write.button).click();
    await answer.hostHasActed;
    const after = await write.atHost(page);
    // Proves that the write took effect; without this, the last comparison could pass for a
    // request that did nothing.
    expect(after).not.toEqual(before);

    // A browser may let a page refuse the first Escape on a dialog and still close it on a later
    // one, so a single press would prove little.
    for (let i = 0; i < 3; i++) await page.keyboard.press('Escape');
    await shell.pressBack();
    await expect(page.getByRole('dialog')).toBeVisible();
    // Three more ways out while the dialog stands: a reload of the state, a move by name and a
    // changed address.
    await page.evaluate(() => {
      window.NUVLaunch?.reloadCurrentState();
      window.NUVLaunch?.runSection('app.home');
      location.hash = '#/app/help';
    });
    // Jumps the clock instead of waiting. After twenty seconds the member is offered a way to
    // stop.
    await page.clock.fastForward(20_000);
    await button(page, 'Stop Waiting').click();
    await expect(lostAnswer).toBeVisible();

    // Once the waiting has ended, the same move that was held up before must work, and the notice
    // goes with the screen.
    await page.evaluate(() => window.NUVLaunch?.runSection('app.home'));
    await expect(lostAnswer).toBeHidden();
    await page.evaluate((route) => (location.hash = `#/app/${route}`), write.route);
    // Here the test ends where the host itself rules out a second time, as with a ballot already
    // recorded.
    if (write.over) return expect(page.getByText(write.over)).toBeVisible();
    await write.steps(page);
    // The entries match the unanswered write, so this tap has to bring up a question instead of a
    // request.
    await button(page, write.button).click();
    await expect(page.getByRole('dialog')).toContainText('No answer came');
    // It is no answer, and least of all a yes.
    await shell.pressBack();
    await expect(lostAnswer).toBeVisible();
    // Compared with the reading taken after the first act: an equal record shows that the second
    // tap sent nothing that took effect.
    expect(await write.atHost(page)).toEqual(after);
  });
}

interface Form {
  /** From the route to the form, which may be the first screen. */
  readonly open?: (page: Page) => Promise<unknown>;
  /** Choices that are seldom made, and on to the button that sends them. */
  readonly fill: (page: Page) => Promise<unknown>;
}

/**
 * The keys must exist in WRITES, which supplies the member, route, button and method. The steps
 * there are split here into reaching the form and filling it in, because the blank form has to be
 * looked at in between.
 */
const FORMS: Record<string, Form> = {
  'answering a message': {
    open: async (page) => {
      await button(page, /^Your question/).click();
      await button(page, 'Reply').click();
    },
    fill: (page) => page.getByPlaceholder('Message:').fill('Thank you'),
  },
  'choosing the account of a loan': {
    open: async (page) => {
      // Sets the loan's status at the host again on each opening, so the same form is offered
      // after the first one was sent.
      await putAt(page, 'funding-details-pending');
      await page.evaluate(() => (location.hash = '#/app/lending/funding/funding-details'));
      await arriveAt(page, 'Payment Frequency');
    },
    fill: async (page) => {
      await field(page, 'Payment Frequency').selectOption('Monthly');
      await next(page, 'Account Details');
      await field(page, 'Deposit Account').selectOption('High Interest Savings');
    },
  },
  'paying a bill': {
    fill: async (page) => {
      // Recurring with two dates touches fields that a plain payment leaves alone, and those are
      // the likeliest to be forgotten when the form is cleared.
      await fillIn(page, /^City Property Tax/, /Household Chequing/);
      await page.getByRole('radio', { name: 'Recurring' }).click();
      await page.getByRole('radio', { name: 'weekly' }).click();
      await button(page, /^Start Date:/).click();
      // The offsets 3 and 20 keep the start before the end.
      await pickDate(page, dayIn(3));
      await button(page, /^End Date:/).click();
      await pickDate(page, dayIn(20));
      await toConfirmation(page);
    },
  },
  'adding a payee': {
    fill: async (page) => {
      // Browsing by category sets a choice that the search, used in WRITES, does not.
      await page.getByRole('radio', { name: 'Browse' }).click();
      await button(page, 'Utilities').click();
      await button(page, 'Northern Gas').click();
      await button(page, /^10012/).click();
      await page.getByLabel('Account #:').fill('555');
      await button(page, 'Add Payee').click();
    },
  },
  'requesting money': {
    fill: async (page) => {
      await fillInRequest(page);
      await button(page, /^Invoice due:/).click();
      await pickDate(page, dayIn(20));
      await button(page, 'Continue').click();
    },
  },
  'saving an invoice': {
    open: (page) => tap(page, 'Create Invoice'),
    fill: async (page) => {
      await tap(page, 'Add Customer', 'Harbour Hotel');
      await page.getByLabel('Memo', { exact: true }).fill('PO 4711');
      await addLine(page, '100', ['PST']);
      await tap(page, 'Add Discount');
      await page.getByRole('textbox', { name: 'Discount' }).fill('5');
    },
  },
  'mailing an invoice': {
    open: async (page) => {
      // Part of the opening, since the form under test is the mail and not the invoice: a fresh
      // invoice is written each time.
      await fillInInvoice(page);
      await tap(page, 'Preview & Send', 'Send');
    },
    fill: async (page) => {
      await page.getByLabel('To:').fill('desk@harbour.example.com');
      await page.getByLabel('Cc:').fill('chef@harbour.example.com');
      await page.getByLabel('Subject').fill('Your cake');
      await tap(page, 'Send Invoice');
    },
  },
  'adding a customer': {
    fill: async (page) => {
      await page.getByLabel('Customer:').fill('Acme');
      await page.getByLabel('Email Address').fill('pay@acme.example.com');
    },
  },
  'adding a tax': {
    fill: async (page) => {
      await page.getByLabel('Tax Name').fill('TVQ');
      await page.getByLabel('Percentage').fill('9.97');
    },
  },
};

/** What the screen says and holds. Each invoice has a number of its own. */
async function onView(page: Page): Promise<string> {
  await atRest(page);
  // The snapshot covers roles, names and values, so a leftover entry shows as well as a leftover
  // text. INV-12 and INV-13 both become INV, which lets two new invoices compare as equal.
  return (await page.getByRole('main').ariaSnapshot()).replace(/INV-\d+/g, 'INV');
}

for (const [name, { open: openForm, fill }] of Object.entries(FORMS)) {
  // Takes a picture of the blank form, fills it in, sends it, goes home and opens the form again.
  // The two pictures must be the same.
  test(`${name} leaves nothing of its choices in the next form`, async ({ page }) => {
    const { member, route, button: send, method } = WRITES[name];
    await tellHost(page, { member });
    // Begun before the app opens, so that the requests of its start are counted as well.
    await countRequests(page);
    await openInShell(page, {}, route);
    await openForm?.(page);
    const first = await onView(page);
    await fill(page);
    // The wait for the answer starts together with the tap, because a quick answer could be over
    // before a later wait began. Where several buttons share the name, the last on the page is
    // meant.
    await Promise.all([page.waitForResponse(`**/${method}`), button(page, send).last().click()]);
    await atRest(page);

    // The form has to be left first: setting the address to the one already open would change
    // nothing.
    await open(page, 'app.home');
    await page.evaluate((hash) => (location.hash = `#/app/${hash}`), route);
    await openForm?.(page);
    expect(await onView(page)).toBe(first);
  });
}

for (const name of ['paying a bill', 'paying a request']) {
  test(`a member whose session has ended under ${name} is told that it was not done`, async ({ page }) => {
    const { member, route, steps, button: confirm } = WRITES[name];
    await tellHost(page, { member });
    await openInShell(page, {}, route);
    await steps(page);
    // The session ends at the host alone and after the steps, so the app first learns of it from
    // the refused request. In contrast to a lost answer, it can say for certain that nothing was
    // done.
    await tellHost(page, { member: null });
    await button(page, confirm).click();
    await expect(page.getByRole('dialog')).toContainText('your request was not carried out');
    await button(page, 'OK').click();
    // The button must go with the dialog, so that the ended session cannot be used for another
    // try.
    await expect(button(page, confirm)).toBeHidden();
  });
}

/** The phone lies in a pocket meanwhile, and the member's session runs out. */
const WORST_MOMENTS: Record<string, BindingWrite> = {
  ...WRITES,
  'putting a card on the phone': {
    member: 'anna',
    route: 'payment/payment_get_cards',
    steps: async (page) => {
      await tap(page, 'GET STARTED');
      await page.getByRole('radio', { name: '2852' }).check();
    },
    button: 'SELECT',
    method: 'paymentsActivation',
    // The test below does not compare the host's record, so there is nothing to read here.
    atHost: () => Promise.resolve(),
  },
};

for (const [name, write] of Object.entries(WORST_MOMENTS))
  test(`${name}: who is signed out meanwhile is told what to check`, async ({ page }) => {
    // Looked for inside a dialog, since the screen that sent the request may be gone by then.
    const word = page.getByRole('dialog').getByText(/^No answer came/);
    await tellHost(page, { member: write.member });
    const shell = await openInShell(page, {}, write.route);
    // The shell must be ready before the steps, as the test later reports a changed session
    // through it.
    await shell.isReady();
    await write.steps(page);
    const answer = await holdAnswer(page, write.method);
    await button(page, write.button).click();
    await answer.hostHasActed;
    // Ends the session after the host has acted and before the page has heard of it, so the app
    // cannot know how the write ended.
    await tellHost(page, { member: null });
    // Tells the app that it is back in front, which makes it notice the ended session.
    await page.evaluate(() => document.dispatchEvent(new Event('resume')));
    await expect(word).toBeVisible();
    // The late answer arrives when the warning already stands, and must not take it away.
    answer.deliver();
    await tellHost(page, { member: 'olivia' });
    // Another member signs in under the open warning. It has to outlast this too, as nobody has
    // confirmed it yet.
    await page.evaluate(() => window.shell?.sessionChanged());
    // The open dialog hides the page behind it from the accessibility tree, so the button is
    // searched for among hidden ones and need only be attached.
    await expect(page.getByRole('button', { name: 'Log Out', includeHidden: true }).first()).toBeAttached();
    await expect(word).toBeVisible();
    await button(page, 'OK').click();
    // One tap on OK must be enough: the ended session, the late answer and the new member may not
    // have stacked up dialogs of their own.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });

test('a receipt that nobody has seen does not go with the session without a word', async ({ page }) => {
  const { member, route, steps, button: confirm, method } = WRITES['paying a bill'];
  await tellHost(page, { member });
  const shell = await openInShell(page, {}, route);
  await shell.isReady();
  await steps(page);
  const answer = await holdAnswer(page, method);
  await button(page, confirm).click();
  await answer.hostHasActed;
  // The app goes to the background before the answer is delivered, so the receipt is drawn while
  // nobody looks.
  await page.evaluate(() => window.shell?.leaveApp());
  answer.deliver();
  // Attached and not visible, because the simulated home screen lies over the app.
  await expect(page.getByText('Bill Payment Status: Completed')).toBeAttached();
  // The session ends before the member returns, so the receipt goes before it could be read.
  await tellHost(page, { member: null });
  // The button on the simulated home screen brings the app back to the front.
  await page.getByRole('dialog', { name: 'Home screen' }).getByRole('button').click();
  // The answer did come, but the member has not seen it, so the app has to speak of the payment as
  // unanswered and not drop it in silence.
  await expect(page.getByRole('dialog')).toContainText('No answer came to a payment');
});
