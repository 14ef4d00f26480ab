/*
 * Tests the calculators through their screens: that they work out known figures, refuse bad
 * entries, warn, and keep or forget what was entered. A loop makes one test for each worked
 * example; the others go after single rules, such as a late rates feed, a jump by address or a
 * French device. In most of them tellHost, where it is needed, comes before the shell opens, then
 * calculate or enter fills fields by their labels, and screen, messages and marked read the
 * outcome. Within a test the state carries over: a later call names just the fields that change,
 * and the rest keep their earlier values.
 */
import { Page, expect, test } from '@playwright/test';
import { EXAMPLES, education, ownRate, payment, retirement, statesAfter, tfsa } from './calculatorExamples';
import { FLAWLESS, checkScreen } from './checkScreen';
import { calculate, enter, expectEntered, input, marked, messages, picker, screen } from './calculators';
import { button, tapThrough } from './controls';
import { tellHost } from './host';
import { atRest } from './screens';
import { openInShell } from './shell';

const open = (page: Page, route: string) => openInShell(page, {}, `calculators/${route}`);
/**
 * A name given as a string matches any part of the label, whatever its case. That is why 'Amount'
 * and the lower-case 'length of retirement' find their radios, and why a name must fit just one
 * radio on the screen.
 */
const choose = (page: Page, name: string) => page.getByRole('radio', { name }).click();

// The tests are made while the file loads, one for each entry. The key serves twice, as the title
// and as the label of the button in the list.
for (const [name, example] of Object.entries(EXAMPLES)) {
  const { steps, results } = example;
  test(`${name} works out an example, and keeps its entries for Edit`, async ({ page }) => {
    await tellHost(page, { scenarios: { savingsCalculator: 'listed' } });
    await openInShell(page, {}, 'calculators');
    await button(page, name).click();
    // State i is the one reached after steps[i] is filled in and its button pressed, so both lists
    // must have the same length.
    for (const [i, state] of statesAfter(example).entries()) {
      await enter(page, steps[i]);
      await button(page, i < steps.length - 1 ? 'Continue' : 'Calculate').click();
      await checkScreen(page, state);
    }
    for (const said of results) await expect(screen(page)).toContainText(said);
    await button(page, 'Edit').click();
    // Edit leads back to the first step, whatever the number of steps. With several of them its
    // button says Continue, and steps[0] is what must still be there.
    await expect(button(page, steps.length > 1 ? 'Continue' : 'Calculate')).toBeEnabled();
    await expectEntered(page, steps[0]);
  });
}

test('anyone reaches the calculators from home; one that is left forgets its entries', async ({ page }) => {
  const shell = await openInShell(page);
  await page.getByRole('main').getByRole('button', { name: 'Calculators' }).click();
  // The ten is written out and not taken from EXAMPLES, which has no entry for foreign exchange.
  await expect(page.locator('nuv-calculators .row')).toHaveCount(10);
  await button(page, 'Loan Calculator').click();
  await choose(page, 'Amount');
  await calculate(page, {
    'Loan Payment': 5,
    'Payment Frequency': 'Weekly',
    'Interest Rate': 30,
    'Loan Term': '5 years',
  });
  // A list of patterns must match in number and in order, so a third message would fail here as
  // well.
  await expect(messages(page)).toHaveText([/^The payment must be between \$10 and/, /^Interest rate must be/]);
  await expect(marked(page)).toHaveText(['Loan Payment', 'Interest Rate']);
  await checkScreen(page, await atRest(page), FLAWLESS);

  // Mending one field takes away its own mark and leaves the other until that is mended too.
  await enter(page, { 'Loan Payment': 250 });
  await expect(marked(page)).toHaveText(['Interest Rate']);
  await enter(page, { 'Interest Rate': 5 });
  // A slow press: the keyboard must not take the button away from under it.
  await button(page, 'Calculate').click({ delay: 100 });
  await expect(screen(page)).toContainText('Your loan amount:$57,487.47');
  await shell.pressBack();
  await expect(input(page, 'Loan Payment')).toHaveValue('250');
  await expect(messages(page)).toHaveCount(0);
  // The first step back led from the results to the form, with its entries kept. This one leaves
  // the calculator, and on the next visit the fields are empty.
  await shell.pressBack();
  await button(page, 'Loan Calculator').click();
  await expect(input(page, 'Interest Rate')).toHaveValue('');
  await expect(button(page, 'Calculate')).toBeDisabled();
});

test('a launch straight into a calculator ends the shell’s overlay, and the moves within it leave that alone', async ({
  page,
}) => {
  const shell = await open(page, 'rrif');
  const ends = async () => (await shell.log('webvjump.transitionEnd')).length;
  // The end of the overlay is logged some time after the launch, so the count is polled and not
  // read once.
  await expect.poll(ends).toBe(1);
  await button(page, 'Continue').click();
  await button(page, 'Edit').click();
  await expect(screen(page)).toContainText('Step 1 of 2');

  // A later step cannot be calculated without the first.
  await page.evaluate(() => (location.hash = '#/app/calculators/retirement-planner-step3'));
  await expect(screen(page)).toContainText('Step 1 of 3');
  // One for the launch and one for the jump into another calculator; Continue and Edit in between
  // have added none.
  await expect.poll(ends).toBe(2);
});

test('results that are opened by their address alone give way to the first step', async ({ page }) => {
  // The function runs in the browser and cannot see variables of the test, so the route is handed
  // over as an argument.
  const show = (route: string) => page.evaluate((to) => (location.hash = `#/app/calculators/${to}`), route);
  await open(page, 'loan-results');
  await expect(page).toHaveURL(/calculators\/loan$/);
  // The order matters: mortgage-payment comes last because the calculation after the loop is made
  // on the screen where the loop ends.
  for (const name of ['tfsa', 'savings', 'rrif', 'education-savings', 'retirement-planner', 'mortgage-payment']) {
    await show(`${name}-results`);
    await expect(page).toHaveURL(new RegExp(`calculators/${name}$`));
  }

  // The figures of one mortgage calculator are none of another's.
  await calculate(page, { ...payment, ...ownRate });
  await expect(screen(page)).toContainText('$1,424.27');
  await show('mortgage-amortization-results');
  await expect(page).toHaveURL(/mortgage-amortization$/);
  // Affordability is the exception: its results stay on view without a calculation. The last row
  // must then read as its label alone, with no amount behind it.
  await show('mortgage-affordability-results');
  await expect(screen(page)).toContainText('Nothing has been calculated yet.');
  await expect(screen(page).locator('nuv-row').last()).toHaveText('Purchase price:');
});

test('without the rates feed a mortgage of eleven payments is worked out, and compared over one year', async ({
  page,
}) => {
  await tellHost(page, { fail: { getRatesData: 503 } });
  await open(page, 'mortgage-amortization');
  await page.setViewportSize({ width: 320, height: 568 });
  // The entries after the spread replace those of ownRate, which leaves a rate of 5 and a term of
  // six months.
  const rate = { ...ownRate, 'Interest Rate': 5, 'Mortgage Term': '6 months fixed' };
  // A month's interest on 1,000 at 5 % is a little over 4, so a payment of 4 does not even cover
  // it and the mortgage would not be paid off.
  await calculate(page, { 'Mortgage Amount': 1000, 'Payment Amount': 4, 'Payment Frequency': 'Monthly', ...rate });
  await expect(messages(page)).toHaveText([/exceeds 35 years/]);
  // On a screen this small the message can lie outside the view, so it must have been brought back
  // in full.
  await expect(messages(page)).toBeInViewport({ ratio: 1 });
  // A tap misses its button while the page still glides.
  await expect(screen(page)).toHaveJSProperty('scrollTop', 0);
  await expect(marked(page)).toHaveCount(0);

  // Ten payments of 100 cover the 1,000 but not the interest, hence the eleventh. A prepayment of
  // 0 is accepted and saves no time.
  await calculate(page, { 'Payment Amount': 100, Prepayment: 'Dollar increase', Amount: 0 });
  await expect(screen(page)).toContainText('0 years, 11 months');
  await expect(screen(page)).toContainText('Paid off earlier by: 0 years, 0 months');
  await button(page, 'Compare').click();
  // The comparison takes its amortization in years, so the eleven months arrive there as one year.
  await expectEntered(page, { 'Amortization Period': '1 year', 'Mortgage Amount': 1000, ...rate });
});

test('a silent rates feed keeps the member waiting once, and briefly; its products come with a later screen', async ({
  page,
}) => {
  const cover = page.locator('dialog.busy');
  await tellHost(page, { fail: { getRatesData: 'never' } });
  // The clock has to be replaced before the page loads, or the timers that it starts would run in
  // real time.
  await page.clock.install();
  await open(page, 'mortgage-payment');
  await expect(cover).toBeVisible();
  await page.clock.fastForward(5000);
  await expect(cover).toHaveCount(0);
  await expect(picker(page, 'Product')).toHaveText('Loading');

  // Product is taken out because the picker has nothing to offer yet; the member's own rate stands
  // in for it. It is kept for the last line, where the products have come.
  const { Product, ...mortgage } = payment;
  await calculate(page, { ...mortgage, ...ownRate });
  await expect(screen(page)).toContainText('$1,424.27');
  // count() reads the number at once, without waiting for it to become 0, so a cover that had come
  // back would be caught.
  expect(await cover.count()).toBe(0);

  await tellHost(page, { fail: {} });
  // Long enough for the silent request to be given up, so that the next screen asks the feed
  // again.
  await page.clock.fastForward(20_000);
  // The wait starts before the click and is awaited after it. Started later, it could miss a quick
  // answer.
  const answered = page.waitForResponse(/getRatesData/);
  await button(page, 'Edit').click();
  await answered;
  // The switch for an own rate is turned off in the same call, since the product is what replaces
  // that rate.
  await enter(page, { 'Enter your own rate': false, Product });
});

test('each scenario keeps its entries, its messages and its result', async ({ page }) => {
  await open(page, 'mortgage-comparison');
  await calculate(page, { ...payment, ...ownRate });
  await expect(screen(page)).toContainText('Interest rate: 4.790%');
  // The payment entries name a product as well, but the own rate takes its place, so the result
  // must not mention it.
  await expect(screen(page)).not.toContainText('5 year closed');
  await expect(page.getByRole('radio', { name: 'Scenario 1' })).toBeInViewport({ ratio: 1 });

  await choose(page, 'Scenario 2');
  await calculate(page, { ...payment, 'Mortgage Amount': 99 });
  await expect(marked(page)).toHaveText(['Mortgage Amount']);
  await choose(page, 'Scenario 3');
  // Scenario 3 has not been touched, so neither the 99 nor the refusal of Scenario 2 may show up
  // in it.
  await expect(input(page, 'Mortgage Amount')).toHaveValue('');
  await expect(messages(page)).toHaveCount(0);
  await picker(page, 'Product').click();
  await expect(page.getByRole('dialog')).toContainText('Open mortgages');
  await expect(page.getByRole('dialog')).not.toContainText('Bridge');
  await page.keyboard.press('Escape');

  await choose(page, 'Scenario 2');
  await expect(messages(page)).toHaveText(['The mortgage amount must be at least $100.']);
  // On the return to a scenario its message and entries are back, but the marks on its fields are
  // not.
  await expect(marked(page)).toHaveCount(0);
  await expectEntered(page, { ...payment, 'Mortgage Amount': 99 });
  await choose(page, 'Scenario 1');
  await expect(screen(page)).toContainText('$1,424.27');
});

test('a double tap on Calculate leaves the scenario’s result on view', async ({ page }) => {
  await openInShell(page, { keyboard: false }, 'calculators/mortgage-comparison');
  await enter(page, { ...payment, ...ownRate, Prepayment: 'Lump sum', Amount: 500, 'Payment Period': 4 });
  // At the foot of the screen, Edit comes to stand where Calculate stood. The screen is held there for the second tap.
  await screen(page).evaluate((content) => {
    content.scrollTop = content.scrollHeight;
    // This shadows the element's own scrollTo, so a call by the page to bring the result into view
    // does nothing here.
    content.scrollTo = () => undefined;
  });
  await tapThrough(page, 'Calculate', 'Edit');
  // A trial runs the checks for a click without making it. It shows that Edit is there and can be
  // pressed, and leaves the result on view.
  await button(page, 'Edit').click({ trial: true });
  await expect(screen(page)).toContainText('$1,424.27');
});

test('a warning stands above the result, and marks its field on the way back', async ({ page }) => {
  await open(page, 'tfsa');
  // 459 a month makes 5,508 a year, which is beyond the $5,500, but the refused rate comes first:
  // no warning is shown until the rate is mended.
  await calculate(page, { ...tfsa, 'Contribution Amount': 459, 'Annual Rate of Return': 25 });
  await expect(messages(page)).toHaveText([/^Annual rate of return must be/]);
  await calculate(page, { 'Annual Rate of Return': 5 });
  await expect(messages(page)).toHaveText([/^Contributions beyond the \$5,500/]);
  await button(page, 'Edit').click();
  await expect(marked(page, 'warning')).toHaveText(['Contribution Amount']);
});

test('a retirement that is provided for shows the table’s surplus, and its warning marks the steps', async ({
  page,
}) => {
  await open(page, 'retirement-planner');
  const [first, second] = retirement;
  const atSixty = {
    ...first,
    'Your Current Age': 59,
    'Length of Retirement (years)': 2,
    'Required Annual Income': 1000,
  };
  // The 4 % a year during retirement is kept from the example, and it is what earns the 40 on the
  // first year's 1,000.
  const nothingSaved = {
    ...second,
    'Current Retirement Savings': 0,
    'Annual Contributions': 0,
    'Annual Inflation Rate': 10,
  };
  const pension = { 'Annual Government Pension': 0, 'Annual Company Pension': 2100, 'Additional Annual Income': 0 };
  await calculate(page, atSixty, nothingSaved, pension);
  // 1,000 are left over in the first year and 1,100 in the second, with 40 of interest.
  await expect(screen(page)).toContainText('$2,140.00 surplus');
  await expect(messages(page)).toHaveText([/^Government and employer pensions/]);

  await button(page, 'Edit').click();
  await expect(marked(page, 'warning')).toHaveText(['Required Annual Income']);
  await button(page, 'Continue').click();
  await expect(screen(page)).toContainText('Step 2 of 3');
  await button(page, 'Continue').click();
  // One warning marks fields on two steps, the first and the third, so the test has to walk
  // through all of them to see it.
  await expect(marked(page, 'warning')).toHaveText(['Annual Government Pension', 'Annual Company Pension']);
});

test('savings that fall short of the studies get the whole contribution that is needed', async ({ page }) => {
  await open(page, 'education-savings');
  // The studies must start after the current age: with 20 in both fields, the two are marked
  // together.
  await enter(page, { ...education[0], 'Age Starting Post-Secondary': 20 });
  await button(page, 'Continue').click();
  await expect(marked(page)).toHaveText(["Child's Current Age", 'Age Starting Post-Secondary']);
  await calculate(page, education[0], {
    ...education[1],
    'Contribution Amount': 10,
    'Contribution Frequency': 'Monthly',
  });
  // 10 a month is 120 in the year, and 5 % makes it 126. Against costs of 1,000 that is 874 too
  // little, which the screen writes in brackets.
  await expect(screen(page)).toContainText('Increasing your contribution to $80 Monthly');
  await expect(screen(page)).toContainText('Surplus:($874.00)');

  // It may be more than the field takes.
  await button(page, 'Edit').click();
  // Together 127,540 for the year. The contribution of 10 stays as it was entered, and just its
  // frequency changes.
  const costs = { 'Annual Tuition': 90000, 'Annual Living Expenses': 37540 };
  await calculate(page, costs, { 'Contribution Frequency': 'Annually' });
  await expect(screen(page)).toContainText('Increasing your contribution to $121,469 Annually');
});

test('what is refused is said on its own step, and as long as its field is asked for', async ({ page }) => {
  await open(page, 'education-savings');
  await calculate(page, education[0], { ...education[1], 'Annual Rate of Return': 51 });
  await expect(messages(page)).toHaveText([/^Annual rate of return/]);
  await button(page, 'Edit').click();
  await expect(screen(page)).toContainText('Step 1 of 2');
  // The refused rate belongs to the second step, so the first must not show its message.
  await expect(messages(page)).toHaveCount(0);

  await page.evaluate(() => (location.hash = '#/app/calculators/loan'));
  const rest = { 'Payment Frequency': 'Weekly', 'Interest Rate': 30, 'Loan Term': '5 years' };
  await calculate(page, { 'Loan Amount': 5, ...rest });
  await expect(messages(page)).toHaveText([/^The loan must be/, /^Interest rate/]);
  // The loan is now what is worked out, so its field is gone and its message with it. The rate is
  // still asked for, and its message stays.
  await choose(page, 'Amount');
  await expect(messages(page)).toHaveText([/^Interest rate/]);
});

test('results keep the inputs that they were made from', async ({ page }) => {
  const shell = await open(page, 'mortgage-payment');
  await calculate(page, { ...payment, ...ownRate });
  await expect(screen(page)).toContainText('$1,424.27');
  await button(page, 'Compare').click();
  // The amount, the rate and the rest came along with Compare, so the prepayment is all that is
  // entered here.
  await calculate(page, { Prepayment: 'Dollar increase', Amount: 100 });
  await expect(screen(page)).toContainText('Mortgage amount: $250,000.00');
  await shell.pressBack();
  await expect(screen(page)).toContainText('Total interest: $177,281.54');
  // The prepayment was added in the comparison. The results of the payment calculator must not
  // have picked it up.
  await expect(screen(page)).not.toContainText('prepayment savings');
});

test('a French device reads amounts, durations and refusals in French', async ({ page }) => {
  await openInShell(page, { language: 'fr' }, 'calculators/loan');
  await input(page, 'Montant du prêt').fill('5');
  await input(page, "Taux d'intérêt").fill('5');
  for (const [label, choice] of [
    ['Fréquence des versements', 'Mensuelle'],
    ['Durée du prêt', '5 ans'],
  ])
    await enter(page, { [label]: choice });
  await button(page, 'Calculer').click();
  // French amounts are written with special spaces that do not break, and \s matches those as well
  // as the plain one.
  await expect(page.getByRole('alert')).toHaveText(
    /Il semble y avoir une erreur.*entre 300\s\$ et 999\s999\s999\s\$\./,
  );

  await page.evaluate(() => (location.hash = '#/app/calculators/rrif'));
  await choose(page, "Nombre d'années");
  await button(page, 'Continuer').click();
  await button(page, 'Calculer').click();
  await expect(page.locator('nuv-figure .money')).toHaveText('21 ans');
});

test('a RRIF pays out over the years wanted, from the age in use', async ({ page }) => {
  await open(page, 'rrif');
  await choose(page, 'length of retirement');
  // The first step is passed as it stands. The last payment falls at the starting age plus the
  // length less one, and with 37 years that is beyond 100.
  await calculate(page, {}, { 'Length of Retirement': 37 });
  await expect(messages(page)).toHaveText([/beyond 100 years/]);
  await expect(marked(page)).toHaveCount(0);
  await enter(page, { 'Your Current Age': 100 });
  // Moving to another field leaves the age, and that is when its error appears.
  await input(page, 'Length of Retirement').focus();
  await expect(page.locator('nuv-field.has-error')).toContainText('Your age must be between 50 and 99 years old.');
  await expect(button(page, 'Calculate')).toBeDisabled();
  // 5.4 % of 300,000 are due in the first year.
  await calculate(page, {
    'Your Current Age': 72,
    'RRIF Balance': 300000,
    'Expected Annual Rate of Return': 2,
    'Length of Retirement': 29,
  });
  await expect(screen(page)).toContainText('$9,613.61');
  await expect(screen(page)).toContainText('from $9,613.61 to $16,200.00.');
  await button(page, 'Edit').click();
  await button(page, 'Continue').click();
  // One set of entries is enough, as Continue has already led to the second step. A single payout
  // comes after a year's interest: 500,000 x 1.05 = 525,000, at 70 + 1 - 1 = 70.
  await calculate(page, {
    'Do you already have a RRIF?': false,
    'Age at RRIF Start Date': 70,
    'RRIF Balance': 500000,
    'Expected Annual Rate of Return': 5,
    'Length of Retirement': 1,
  });
  await expect(screen(page)).toContainText('Over 1 year, your annual RRIF payout will be:$525,000.00');
  await expect(screen(page)).toContainText('Age at last RRIF payment: 70');
});

test('currencies are converted as the member types, in both directions', async ({ page }) => {
  await open(page, 'foreign-exchange');
  const figure = page.locator('nuv-figure');
  await enter(page, {
    'Amount you have': 100,
    'Your currency': 'Canadian Dollars',
    'Desired currency': 'United States (Dollar)',
  });
  await expect(figure).toHaveText(/75\.06 USD\s*to sell 1 CAD = 0\.7506 USD/);
  await button(page, 'Switch to buying').click();
  // The 100 stays in the field while its meaning turns round. It is now the amount wanted, and
  // costs 100 x 1.3323 = 133.23 CAD.
  await expect(figure).toHaveText(/133\.23 CAD\s*to buy 1 USD = 1\.3323 CAD/);
  await expect(button(page, 'Switch to selling')).toBeVisible();

  await enter(page, { 'Amount you want': 0 });
  await expect(marked(page)).toHaveText(['Amount you want']);
  await expect(figure).toHaveCount(0);
  // An emptied field gets the same message as the 0 did, so the message must stay on view.
  await input(page, 'Amount you want').clear();
  await expect(messages(page)).toHaveText(['The amount must be a number greater than 0.']);
  await enter(page, { 'Amount you want': 1000 });
  await expect(figure).toContainText('1,332.30 CAD');
  await expect(messages(page)).toHaveCount(0);
});

test('what is no number yet leaves a calculator waiting, and is complained of once its field is left', async ({
  page,
}) => {
  await open(page, 'foreign-exchange');
  // With the same currency on both sides the figure repeats the amount, which shows how the text
  // was read.
  await enter(page, { 'Your currency': 'Canadian Dollars', 'Desired currency': 'Canadian Dollars' });
  const amount = input(page, 'Amount you have');
  // Typing key by key lets the screen react to the unfinished '1,2' and keeps the field in focus.
  // The next keys complete it to '1,234', which is a number.
  await amount.pressSequentially('1,2');
  await expect(messages(page)).toHaveCount(0);
  await expect(page.locator('.has-error')).toHaveCount(0);
  await amount.pressSequentially('34');
  await expect(page.locator('nuv-figure')).toContainText('1,234.00 CAD');

  await page.evaluate(() => (location.hash = '#/app/calculators/loan'));
  // The other fields are filled in first, so that the loan amount alone can keep Calculate
  // disabled.
  await enter(page, { 'Payment Frequency': 'Weekly', 'Interest Rate': 5, 'Loan Term': '5 years' });
  await input(page, 'Loan Amount').fill('1,2');
  await expect(button(page, 'Calculate')).toBeDisabled();
  await input(page, 'Loan Amount').blur();
  await expect(page.locator('.has-error')).toContainText('Please write the number like this: 1234');
});

test('a currency whose rate is the text "0" is unavailable, and so is one without a rate', async ({ page }) => {
  // The text '0' counts as true in JavaScript, so a mere test for a present rate would let the
  // peso through. Gold has a text that is no number, and no sellRate.
  const products = [
    { id: 'peso', name: 'Peso', code: 'DOP', buyRate: '0', sellRate: '0' },
    { id: 'gold', name: 'Gold', code: 'XAU', buyRate: 'N/A' },
  ];
  await tellHost(page, { fail: { getRatesData: { status: 200, body: [{ id: 'all', name: 'All', products }] } } });
  await open(page, 'foreign-exchange');
  await enter(page, { 'Amount you have': 100, 'Your currency': 'Peso', 'Desired currency': 'Peso' });
  // Each of the two fields holds the peso and gets its own message. With gold on one side only,
  // there is a single one.
  await expect(messages(page)).toHaveText(['This transaction is unavailable.', 'This transaction is unavailable.']);
  await enter(page, { 'Your currency': 'Canadian Dollars', 'Desired currency': 'Gold' });
  await expect(messages(page)).toHaveText(['This transaction is unavailable.']);
});

for (const [route, picked] of [
  ['foreign-exchange', 'Your currency'],
  ['mortgage-payment', 'Product'],
])
  test(`${route} lets go of a member whom a silent rates feed keeps waiting, and says in the end that it has none`, async ({
    page,
  }) => {
    await tellHost(page, { fail: { getRatesData: 'never' } });
    await page.clock.install();
    await open(page, route);
    const cover = page.locator('dialog.busy');
    await expect(cover).toBeVisible();
    await page.clock.fastForward(5000);
    await expect(cover).toHaveCount(0);

    // With the 5 seconds before, the feed has now been silent for 20, and the wait ends in a
    // message.
    await page.clock.fastForward(15_000);
    await expect(page.getByText('This could not be loaded. Please try again later.')).toBeVisible();
    await picker(page, picked).click();
    // Without products or currencies there is nothing to choose from, so the picker must not open
    // an empty list.
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
