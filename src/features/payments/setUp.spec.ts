/*
 * Plays the set-up and the settings of mobile payments on a fake phone, from the opening of a
 * screen to what the plugin and the host were asked. Each test arranges the plugin's values in
 * `phone.vorn` and the host's answers in `phone.host`, mostly before it opens a screen, then
 * presses buttons and lets time pass with `phone.wait`. The outcome is read from the screen's
 * name, its text and the recorded calls. Before each test a new phone is started with one card and
 * a host that grants its activation, so a test names only what differs from that. Many waits are
 * counted from the two stages of 45 seconds in `Wait`.
 */
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { LaunchItem } from '@core/launchItem';
import { PaymentMarks } from '@core/services/tapFlow';
import { Navigation } from '@navigation/navigation';
import { PaymentValue } from '@platform/device/shell';
import { PayingPhone, eventually, fails, staysSilent, throws } from '@testing/fakePayments';
import { StateService } from '@uirouter/core';
import images from './data/payment-image.json';
import texts from './data/payment-text.json';

/**
 * The hash is the one that `beforeEach` gives the plugin as its default card, so the host's list
 * confirms the phone's card. `ANOTHER_CARD` further down breaks just this match.
 */
const CARDS = { cards_list: [{ cardHashCode: 'card-2', maskedCardPan: '**** 2222' }] };
const TOKEN = { operationStatus: 'SUCCESS', activationCode: 'code', userId: 'anna', maskedDpan: '**** 9000' };
/**
 * Its code 'kept' differs from the token's 'code', so that a test can tell from which source an
 * activation came. The masked number is left out, which the stored shape allows.
 */
const STORED = { activationCardHash: 'card-2', activationCode: 'kept', activationUserId: 'anna' };
const SETTING_UP = 'We are setting up';
const TAKES_LONGER = 'taking a little longer';
/**
 * Has to equal the constant of the same name in `twoStageWait.ts`, which is not exported. If one
 * changes alone, the tests below look at the wrong moments.
 */
const STAGE_MS = 45_000;

let phone: PayingPhone;

beforeEach(async () => {
  phone = await new PayingPhone().start({ 'payment-text': texts, 'payment-image': images });
  phone.vorn.getDefaultCardHash = 'card-2';
  phone.host
    .answers('paymentsCardsList.get', CARDS)
    .answers('paymentsActivation.add', TOKEN)
    .answers('passcodeReset.add', {});
});

/**
 * A function, because the injector can only be asked once `beforeEach` has started the phone. A
 * size of 0 means that no value is left which a later wait could take for its own.
 */
const nativeValues = () => TestBed.inject(PaymentMarks).nativeValues;
const nativeSideSets = (name: PaymentValue, value: unknown = true) => nativeValues().set(name, value);
const reaches = (screen: string) => eventually(() => expect(phone.screen).toBe(screen));
const says = (words: string) => eventually(() => expect(phone.text).toContain(words));
/** The device's browser closes a question with the button pressed; the unit tests' one has to be told. */
const answer = async (label: string): Promise<void> => {
  await eventually(() => expect(phone.button(label), label).toBeDefined());
  const button = phone.button(label);
  // The button's value becomes the dialog's return value, as it would in a form that closes its
  // dialog.
  button?.closest('dialog')?.close(button.value);
  await phone.wait(50);
};
/** The addresses to which the host's sign-in page was asked to lead on. */
const signInsFor = () =>
  phone.shell.heard
    .filter(([operation]) => operation === 'webvjump.executeLogin')
    .map(([, item]) => (item as LaunchItem).path);

describe('from the tutorial', () => {
  // For `isPaymentSetup` a plain no, a failing call and an exception are three different things:
  // the first leads to the cards, the second leaves the member where they are, and the third is an
  // error. A failing `getIsPasscodeSetPref` is an error at once, since a guess could pass over the
  // passcode.
  it.each([
    [{ isPaymentSetup: false }, 'get_cards_start'],
    [{ isPaymentSetup: fails() }, 'cards'],
    [{ isPaymentSetup: throws }, 'cards_errors'],
    [{ getIsPasscodeSetPref: false }, 'set_passcode'],
    [{ getIsPasscodeSetPref: fails() }, 'cards_errors'],
    [{ getIsPaymentOptionsSetPref: false }, 'set_options'],
    [{ nfcEnabledCheck: fails() }, 'home'],
  ])('%j leads to %s', async (plugin, screen) => {
    // The plugin's values are set before the screen opens, because the screen asks for them on its
    // way.
    Object.assign(phone.vorn, plugin, { getShouldDisplayQuenbyTutorial: true });
    await phone.open('cards');
    await phone.press('GET STARTED');
    await reaches(screen);
    // None of these answers describes a phone that is ready, so paying must not have begun on any
    // of the ways.
    expect(phone.tap.enablePayment).not.toHaveBeenCalled();
  });

  it('a tutorial that is switched off is not drawn while the next screen is on its way', async () => {
    Object.assign(phone.vorn, { getShouldDisplayQuenbyTutorial: false, isPaymentSetup: false });
    // The router waits for the promise of a hook, so the move is held for 60 seconds and `cards`
    // stays the current screen. The look after one second falls into this gap, where a tutorial
    // drawn too early would show its button.
    const slowMove = () => new Promise<void>((done) => setTimeout(done, 60_000));
    TestBed.inject(Navigation).router.transitionService.onStart({ to: '**.payment_get_cards_start' }, slowMove);
    await phone.open('cards');
    await phone.wait(1000);
    expect([phone.screen, phone.button('GET STARTED')]).toEqual(['cards', undefined]);
    await phone.wait(60_000);
    await reaches('get_cards_start');
  });

  it('a phone that is set up pays at once, without a tutorial that the member has switched off', async () => {
    phone.vorn.getShouldDisplayQuenbyTutorial = false;
    await phone.open('cards');
    // The countdown's element is the sign that paying has started. Nothing else is arranged here,
    // as the fake phone counts as set up unless a test says otherwise.
    await eventually(() => expect(document.querySelector('nuv-payment-countdown')).not.toBeNull());
  });
});

describe('the list of cards', () => {
  const SUSPENDED = { cardHashCode: 'card-1', maskedCardPan: null, cardTspStatus: 'SUSPENDED' };
  // Neither entry can be offered: the first card is suspended, and the second has no hash by which
  // it could be chosen.
  const HALF_READ = { cards_list: [SUSPENDED, { cardHashCode: null }] };

  it('offers what can be read of it, and says that something is missing', async () => {
    phone.host.answers('paymentsCardsList.get', { cards_list: [...HALF_READ.cards_list, ...CARDS.cards_list] });
    await phone.open('get_cards_start');
    await says('**** 2222');
    expect(phone.text).toContain('Some entries could not be shown.');
    // Three entries went in, and only 'card-2' may come out as a choice.
    expect(document.querySelectorAll('[type=radio]')).toHaveLength(1);
  });

  // Only 403 has words of its own; a 502 and an answer without a list both read as 500. An empty
  // list is a true answer, whereas one with an unreadable entry may hide a card and so counts as a
  // failure. An id that cannot be read leaves no cards to show, but an id that is merely undefined
  // does not stop the request.
  it.each([
    ['is not on the account', () => phone.host.refuses('paymentsCardsList.get', 403), 'not available on your account'],
    ['is refused', () => phone.host.refuses('paymentsCardsList.get', 502), 'unavailable. (Error code 500)'],
    ['is nonsense', () => phone.host.answers('paymentsCardsList.get', {}), 'unavailable. (Error code 500)'],
    ['is empty', () => phone.host.answers('paymentsCardsList.get', { cards_list: [] }), 'no debit cards'],
    [
      'has nothing else to offer than a card that cannot be read',
      () => phone.host.answers('paymentsCardsList.get', HALF_READ),
      '(Error code 500)',
    ],
    ['cannot be asked for', () => (phone.vorn.getMpaId = fails()), 'no debit cards'],
    ['is asked for without an id', () => (phone.vorn.getMpaId = undefined), 'SELECT'],
  ])('%s', async (_, arrange, words) => {
    arrange();
    await phone.open('get_cards_start');
    await says(words);
    // As long as the overlay lingers after an outcome. Before that its text could still be on the
    // page and the check would say nothing.
    await phone.wait(1800);
    expect(phone.text).not.toContain(SETTING_UP);
  });
});

describe('a list of cards that takes long', () => {
  // 2 × 45,000 − 5000 = 85,000 ms: after the text has changed at 45 seconds, but before the look
  // at 90.
  const LONG_MS = 2 * STAGE_MS - 5000;
  beforeEach(async () => {
    phone.host.answers('paymentsCardsList.get', new Promise((later) => setTimeout(() => later(CARDS), LONG_MS)));
  });

  it('is waited for under both texts', async () => {
    await phone.open('get_cards_start');
    await phone.wait(STAGE_MS);
    await says(TAKES_LONGER);
    // At 90 seconds the answer is about 5 seconds old, so even the overlay's 1800 ms have run out
    // and its second text must be gone.
    await phone.wait(STAGE_MS);
    await says('**** 2222');
    expect(phone.text).not.toContain(TAKES_LONGER);
  });

  it('is given up before anybody is asked whether to wait on', async () => {
    phone.host.neverAnswers('paymentsCardsList.get');
    await phone.open('get_cards_start');
    // 89,900 ms, just short of the look at 90 seconds that would put the question to the member.
    // The request has to have failed by then.
    await phone.wait(2 * STAGE_MS - 100);
    await says('unavailable. (Error code 500)');
  });
});

describe('putting a card on a phone without a passcode', () => {
  // Without a passcode there is nothing to prove, so SELECT leads straight to the activation and
  // from there to the choice of a passcode.
  beforeEach(() => (phone.vorn.getIsPasscodeSetPref = false));
  const select = async (params = {}): Promise<void> => {
    await phone.open('get_cards_start', params);
    await phone.press('SELECT');
  };

  // Only the third case yields 'kept': the stored hash is that of the chosen card and nothing is
  // to be unlinked. With `unlinkRequest` the same details are void, and with 'card-1' they belong
  // to another card. A read that fails is treated like one that finds nothing.
  it.each([
    { stored: undefined, unlinkRequest: false, code: 'code' },
    { stored: fails(), unlinkRequest: false, code: 'code' },
    { stored: STORED, unlinkRequest: false, code: 'kept' },
    { stored: STORED, unlinkRequest: true, code: 'code' },
    { stored: { ...STORED, activationCardHash: 'card-1' }, unlinkRequest: false, code: 'code' },
  ])('uses what is stored only for the same card and a first try: %j', async ({ stored, unlinkRequest, code }) => {
    phone.vorn.getVORNActivationDetailsStored = stored;
    await select({ unlinkRequest });
    await reaches('set_passcode');
    // The order of the arguments matters to the plugin: user, code, card. What follows them is cut
    // off, as it has no part in this rule.
    expect(phone.given('activateUser')[0].slice(0, 3)).toEqual(['anna', code, 'card-2']);
    const request = { selectedCardHash: 'card-2', unlinkRequest, mpaId: 'mpa-1', phoneNumber: '' };
    // `toMatchObject` also compares the length of a list, so the empty one proves that stored
    // details spare the host a request. The status below is reported in either case.
    expect(phone.sent('paymentsActivation.add')).toMatchObject(code === 'kept' ? [] : [request]);
    expect(phone.sent('updateDpanStatus.add')).toEqual([{ mpaId: 'mpa-1', vornPluginStatus: 'ACTIVE' }]);
  });

  it('only switches to a card that is there already', async () => {
    // The answer has neither code nor user, which `getPaymentToken` accepts for this status alone.
    // The plugin is then told of the card without being asked to activate it.
    phone.host.answers('paymentsActivation.add', { operationStatus: 'SWITCHED', maskedDpan: '**** 9000' });
    await select();
    await reaches('set_passcode');
    expect([phone.given('updateSelectedCard'), phone.given('activateUser')]).toEqual([[['card-2', '**** 9000']], []]);
  });

  // An empty user is turned down by the check in `getPaymentToken`, an unknown status already by
  // the token's shape, and both end as 500. The plugin's 4002 is one of the known codes and is
  // shown as it is.
  it.each([
    ['no user', () => phone.host.answers('paymentsActivation.add', { ...TOKEN, userId: '' }), '(Error code 500)'],
    ['an error', () => phone.host.answers('paymentsActivation.add', { operationStatus: 'ERROR' }), '(Error code 500)'],
    ['a plugin that fails', () => (phone.vorn.activateUser = fails(4002)), 'unavailable.(Error code 4002)'],
    ['no device', () => (phone.vorn.getDeviceInfo = fails()), 'Something went wrong'],
  ])('fails with %s', async (_, arrange, words) => {
    arrange();
    await select();
    await says(words);
  });

  it('takes no success of an earlier activation for its own, and waits for the plugin', async () => {
    // Left before the activation begins. `watch` takes it away, or the look at 90 seconds would
    // report a card that was never activated.
    nativeSideSets('ACTIVATION_SUCCESSFUL');
    phone.vorn.activateUser = staysSilent;
    await select();
    await says(SETTING_UP);
    await phone.wait(4 * STAGE_MS);
    expect([phone.screen, phone.text.includes(TAKES_LONGER)]).toEqual(['get_cards_start', true]);

    // This one belongs to the running activation, but the plugin's own result follows and ends the
    // wait. `end` then has to take the value as well, hence the size of 0 below.
    nativeSideSets('ACTIVATION_SUCCESSFUL');
    await phone.succeedsLate('activateUser');
    await reaches('set_passcode');
    // The next screen is there already while the overlay still lies over it for 1800 ms.
    expect(phone.text).toContain(TAKES_LONGER);
    await phone.wait(1800);
    expect([phone.text.includes(TAKES_LONGER), nativeValues().size]).toEqual([false, 0]);
  });

  // The values are set after SELECT, so they count for this activation. The look comes 45 + 45 =
  // 90 seconds after the start: at 80 seconds nothing may have moved, and at 90 the value is taken
  // and acted on.
  it.each([
    ['ACTIVATION_SUCCESSFUL', true, 'Verify Passcode'],
    ['operationErrorCode', 4004, '(Error code 4004)'],
  ] as const)('goes by %s when the callback is lost', async (name, value, words) => {
    phone.vorn.activateUser = staysSilent;
    await select();
    nativeSideSets(name, value);
    await phone.wait(2 * STAGE_MS - 10_000);
    expect(phone.screen).toBe('get_cards_start');
    await phone.wait(10_000);
    await says(words);
    expect(nativeValues().size).toBe(0);
  });

  it('leaves no code behind that its callback has brought as well', async () => {
    // The callback brings the same failure and is quicker than the look. `follow` therefore takes
    // this value too, or the next operation would fail with a code that is not its own.
    nativeSideSets('operationErrorCode', 4001);
    phone.vorn.activateUser = fails(4001);
    await select();
    await reaches('activate_card_errors');
    expect(nativeValues().size).toBe(0);
  });

  it('may be left when it takes too long, and then calls nobody back', async () => {
    phone.vorn.activateUser = staysSilent;
    await select();
    // At 90 seconds the look finds no word from the native side, and the member is asked. Keep
    // Waiting puts the next look, and with it the next question, another 45 seconds off.
    await phone.wait(2 * STAGE_MS);
    await answer('Keep Waiting');
    await phone.wait(STAGE_MS);
    await says('this may go through all the same');
    await answer('Stop Waiting');
    await reaches('home');
    expect(phone.text).not.toContain(TAKES_LONGER);
    await phone.succeedsLate('activateUser');
    // The activation has gone through, so the host still learns of it, but the member is not
    // pulled back from the home screen.
    expect([phone.screen, phone.sent('updateDpanStatus.add')]).toMatchObject(['home', [{ mpaId: 'mpa-1' }]]);
  });

  it('ends with the sign-in', async () => {
    phone.vorn.activateUser = staysSilent;
    await select();
    // Goes further than leaving the wait: a result that arrives after the sign-in has ended is
    // dropped entirely, and not even the host's status is updated for whoever comes next.
    endSignIn();
    await phone.open('settings');
    await phone.succeedsLate('activateUser');
    expect([phone.screen, phone.text.includes(SETTING_UP), phone.sent('updateDpanStatus.add')]).toEqual([
      'settings',
      false,
      [],
    ]);
  });
});

const tryPac = async (): Promise<void> => {
  const field = document.querySelector('input') as HTMLInputElement;
  field.value = 'secret';
  field.dispatchEvent(new Event('input'));
  // Lets the screen take in the typed value before the button is pressed.
  await phone.wait(0);
  await phone.press('Verify PAC');
  // The overlay lingers this long after an answer, so a caller finds the page without it.
  await phone.wait(1800);
};

const choose = async (...passcodes: string[]): Promise<void> => {
  await phone.enter(...passcodes);
  await phone.press('SET PASSCODE');
};

describe('setting the first passcode', () => {
  const set = async (...passcodes: string[]): Promise<void> => {
    // With the tutorial off and no passcode set, opening `cards` leads to `set_passcode` by
    // itself. That makes it a first passcode, which needs no PAC.
    Object.assign(phone.vorn, { getShouldDisplayQuenbyTutorial: false, getIsPasscodeSetPref: false });
    await phone.open('cards');
    await reaches('set_passcode');
    await choose(...passcodes);
  };

  it('refuses two that differ, and empties both fields', async () => {
    await set('1234', '1235');
    await says('do not match');
    const fields = [...document.querySelectorAll('.safe-passcode-label')];
    // Both entries have a valid length, so the first is not wrong in itself and only the second is
    // marked as differing.
    expect(fields.map(({ classList }) => classList.contains('has-errors'))).toEqual([false, true]);
    expect([phone.text.includes('*'), phone.given('resetPasscode')]).toEqual([false, []]);
  });

  it('gives it to the plugin alone, whose answer leads on while the host still takes note', async () => {
    phone.host.neverAnswers('passcodeReset.add');
    await set('2468', '2468');
    // The whole request is compared, so a passcode among its fields would fail the test.
    expect(phone.sent('passcodeReset.add')).toEqual([{ selectedCardHash: 'card-2', mpaid: 'mpa-1' }]);
    expect(phone.given('resetPasscode')).toEqual([['2468']]);
    await reaches('set_options');
  });

  // The host refuses after 5 seconds, when the plugin has long led on to the options. The error
  // may still replace a screen of mobile debit, but a member who has gone home is left alone.
  it.each([
    ['on the screens of mobile debit, whenever that is known', undefined, 'payment_common_errors'],
    ['but not over another feature', 'app.home', 'home'],
  ])('tells of a host that has not taken note, %s', async (_, next, screen) => {
    phone.host.answers(
      'passcodeReset.add',
      new Promise((_, refuse) => setTimeout(() => refuse({ __status: 500 }), 5000)),
    );
    await set('2468', '2468');
    await reaches('set_options');
    if (next) await TestBed.inject(StateService).go(next);
    await phone.wait(5000);
    // `phone.screen` gives the names without this prefix; 'home' has none and stays as it is.
    expect(phone.screen).toBe(screen.replace('payment_', ''));
  });

  it('leads on from the host’s failure once the plugin has it', async () => {
    phone.vorn.resetPasscode = staysSilent;
    phone.host.refuses('passcodeReset.add', 500);
    await set('2468', '2468');
    await says('unavailable. (Error code 500)');
    // The plugin's result counts for more than the host's note: the passcode is set, so the error
    // screen gives way to the options.
    await phone.succeedsLate('resetPasscode');
    await reaches('set_options');
  });

  it('calls nobody back who has gone on from the host’s failure', async () => {
    phone.vorn.resetPasscode = staysSilent;
    phone.host.refuses('passcodeReset.add', 500);
    await set('2468', '2468');
    // Leaves the error screen for home. From then on the late result must not move the member,
    // unlike in the test above.
    await phone.press('RETRY');
    await phone.succeedsLate('resetPasscode');
    expect(phone.screen).toBe('home');
  });

  it('goes on to the options, also after a reset that was begun and left', async () => {
    // Whoever is signed out is sent to sign in, and the reset stays begun. Looking at the settings
    // gives it up; otherwise this first passcode would end like a reset, on `passcode_success`,
    // and the options would be skipped.
    phone.host.answers('loginStatus.get', { authenticated: false });
    await phone.open('current_passcode_errors');
    await phone.press('RESET PASSCODE');
    phone.host.answers('loginStatus.get', { authenticated: true });
    await phone.open('settings');
    await set('2468', '2468');
    await reaches('set_options');
  });

  it('does not take an earlier passcode’s success for its own', async () => {
    nativeSideSets('RESET_PIN');
    phone.vorn.resetPasscode = staysSilent;
    await set('2468', '2468');
    // 135 seconds reach past the look at 90, which would act on the old value if it were still
    // there.
    await phone.wait(3 * STAGE_MS);
    expect(phone.screen).toBe('set_passcode');
  });
});

describe('a new passcode for a forgotten one', () => {
  // An accepted PAC is the proof that lets a member choose a new passcode without the old one. The
  // tests below settle how long it holds.
  const provePac = async (): Promise<void> => {
    phone.host.answers('passcodeValidatePac.add', { operationStatus: 'SUCCESS' });
    await phone.open('reset_passcode_login');
    await tryPac();
    await reaches('set_passcode');
  };

  it('is to be had at a host that takes long to list the cards', async () => {
    await provePac();
    // The list is made slow only after the PAC, so the delay falls on the check before the
    // passcode is set. The proof must outlast that wait.
    phone.host.answers('paymentsCardsList.get', new Promise((later) => setTimeout(() => later(CARDS), STAGE_MS)));
    await choose('2468', '2468');
    await phone.wait(STAGE_MS);
    await reaches('passcode_success');
  });

  // The proof serves once, on one visit and for one member. After each of these events the same
  // screen, opened anew, sends the member back to the PAC.
  it.each<[string, () => unknown]>([
    ['a PAC that has served', () => choose('2468', '2468').then(() => reaches('passcode_success'))],
    ['a PAC and a look elsewhere', () => phone.open('settings')],
    ['the PAC of a member who has left', () => endSignIn()],
  ])('is not to be had with %s', async (_, happens) => {
    await provePac();
    await happens();
    await TestBed.inject(Navigation).openAnew('app.payment.payment_set_passcode');
    await reaches('reset_passcode_login');
  });

  it('is not to be had with a PAC that is accepted after the member has gone', async () => {
    const accept = phone.host.answersLater('passcodeValidatePac.add');
    await phone.open('reset_passcode_login');
    await tryPac();
    await phone.wait(2 * STAGE_MS);
    await answer('Stop Waiting');
    await reaches('home');
    // The host accepts once the member has stopped waiting. That answer must not count as a proof
    // for a later visit.
    accept({ operationStatus: 'SUCCESS' });
    await phone.wait(50);
    await phone.open('set_passcode');
    await reaches('reset_passcode_login');
  });

  it('is not to be had with a sign-in that came after a look elsewhere', async () => {
    phone.host.answers('loginStatus.get', { authenticated: false });
    await phone.open('current_passcode_errors');
    await phone.press('RESET PASSCODE');
    // The sign-in would have served as the proof, had the member come straight back. With the
    // settings in between it does not, and a PAC is asked for.
    phone.host.answers('loginStatus.get', { authenticated: true });
    await phone.open('settings');
    await phone.open('set_passcode');
    await reaches('reset_passcode_login');
  });

  it.each([
    ['current_passcode_errors', 'RESET PASSCODE'],
    ['settings_changepasscode', 'Forgot Passcode'],
  ])('on %s, whoever is signed out gets one after a sign-in, and not by the way past it', async (screen, button) => {
    phone.host.answers('loginStatus.get', { authenticated: false });
    await phone.open(screen);
    await phone.press(button);
    // Opening the screen directly takes the way past the sign-in. It lets the member type a
    // passcode, but setting it asks for the sign-in again, which makes two requests, and the
    // plugin gets nothing.
    await phone.open('set_passcode');
    await choose('2468', '2468');
    expect(signInsFor()).toEqual(Array(2).fill('payment/payment_set_passcode'));
    expect(phone.given('resetPasscode')).toEqual([]);

    phone.host.answers('loginStatus.get', { authenticated: true });
    // Pressed without typing again: the entries have outlived the refused try, so the plugin now
    // gets '2468'.
    await phone.press('SET PASSCODE');
    await reaches('passcode_success');
    expect(phone.given('resetPasscode')).toEqual([['2468']]);
  });
});

describe('changing the passcode', () => {
  const change = async (plugin: PayingPhone['vorn']): Promise<void> => {
    // The plugin judges the present passcode, whether or not the host can be reached.
    phone.host.neverAnswers('loginStatus.get').neverAnswers('passcodeChange.add');
    // 100 is the plugin's word for a change that was made. A case's own values come last and so
    // replace it.
    Object.assign(phone.vorn, { changePasscode: 100 }, plugin);
    await phone.open('settings_changepasscode');
    await phone.enter('1111', '2468', '2468');
    await phone.press('UPDATE PASSCODE');
  };

  // A wrong passcode costs one attempt, which is written back: 5 becomes 4, and 1 becomes 0, where
  // the member is locked out. The plugin's -100 locks as well, but writes nothing. A failing
  // change brings code 500, a failing id no code at all. An answer such as 7, or a check that
  // fails, settles nothing, so the form stays with what was typed.
  it.each([
    [{}, 'has been Updated', []],
    [{ verifyPasscode: false, getPasscodeAttempts: 5 }, 'try again.Attempts remaining: 4', [[4]]],
    [{ verifyPasscode: false, getPasscodeAttempts: 1 }, 'has been exceeded', [[0]]],
    [{ changePasscode: -100 }, 'has been exceeded', []],
    [{ changePasscode: fails() }, 'unavailable. (Error code 500)', []],
    [{ getMpaId: fails() }, 'unavailable.Please try again', []],
    [{ changePasscode: 7 }, 'Current Passcode:****', []],
    [{ verifyPasscode: fails() }, 'Current Passcode:****', []],
  ])('with %j says %j', async (plugin, words, attemptsWritten) => {
    await change(plugin);
    await says(words);
    expect([phone.given('setPasscodeAttempts'), phone.text.includes(SETTING_UP)]).toEqual([attemptsWritten, false]);
  });

  it('is not offered without any attempts left', async () => {
    phone.vorn.getPasscodeAttempts = 0;
    await phone.open('settings_changepasscode');
    await reaches('current_passcode_errors');
  });

  it('is not reported as done on the strength of an earlier change', async () => {
    nativeSideSets('PASSCODE_CHANGE_SUCCESSFUL');
    await change({ changePasscode: staysSilent });
    // Long enough for the look at 90 seconds, which must not find the value left by the earlier
    // change.
    await phone.wait(3 * STAGE_MS);
    expect(phone.screen).toBe('settings_changepasscode');
  });
});

describe('proving the PAC', () => {
  const REFUSED = { operationStatus: 'ERROR' };
  const launched = () => phone.shell.heard.filter(([operation]) => operation === 'webvjump.changeToLocal');
  beforeEach(() => phone.open('reset_passcode_login'));

  it('counts the refusals alone, and sends none after the third until the member is signed out', async () => {
    const left = [];
    // Starting from 3 tries: a refusal leaves 2, a request that fails costs nothing and shows no
    // number, an answer without a status counts as a refusal and leaves 1, and the last leaves 0.
    for (const answer of [REFUSED, () => Promise.reject({ __status: 0 }), {}, REFUSED]) {
      phone.host.answers('passcodeValidatePac.add', answer);
      await tryPac();
      left.push(/Attempts remaining: (\d)/.exec(phone.text)?.[1]);
    }
    expect(left).toEqual(['2', undefined, '1', '0']);

    // The shell has not shown the view that was launched.
    await tryPac();
    // Five tries were made, but the fifth never reached the host, because no attempts were left.
    expect(phone.sent('passcodeValidatePac.add')).toHaveLength(4);
    // Launched by the third refusal and again by the fifth try, as the member is not signed out
    // until that view has been shown.
    expect(launched().map(([, item]) => item)).toMatchObject(Array(2).fill({ path: 'payment_validate_pac_errors' }));
  });

  it('marks the field for a wrong PAC until another one is typed', async () => {
    const isMarked = () => document.querySelector('input')?.getAttribute('aria-invalid');
    phone.host.answers('passcodeValidatePac.add', REFUSED);
    await tryPac();
    expect(isMarked()).toBe('true');
    phone.host.neverAnswers('passcodeValidatePac.add');
    // The host stays silent, so it is the typing and not an answer that clears the mark.
    await tryPac();
    expect(isMarked()).toBe('false');
  });

  it('is never done by a value that the native side has left', async () => {
    nativeSideSets('RESET_PIN');
    phone.host.neverAnswers('passcodeValidatePac.add');
    await tryPac();
    // Set both before and during the wait, as only the host can say whether a PAC is right. The
    // wait for it therefore looks for errors alone, and 135 seconds pass without a success being
    // taken.
    nativeSideSets('RESET_PIN');
    await phone.wait(3 * STAGE_MS);
    expect(phone.screen).toBe('reset_passcode_login');
  });

  it('may be tried again when the native side reports an error while the host is silent', async () => {
    nativeSideSets('operationErrorCode', 4060);
    phone.host.neverAnswers('passcodeValidatePac.add');
    await tryPac();
    // The look at 90 seconds takes the code and ends the wait, which gives the member the form
    // back for another PAC.
    await phone.wait(2 * STAGE_MS);
    await says('currently unavailable');
    phone.host.answers('passcodeValidatePac.add', { operationStatus: 'SUCCESS' });
    await tryPac();
    await reaches('set_passcode');
  });
});

describe('the options', () => {
  const turn = async (name: string): Promise<void> => {
    document.querySelector<HTMLElement>(`[name=${name}-toggle]`)?.click();
    await phone.wait(0);
  };
  // Three lists in a fixed order: whether the passcode is always required, whether payments are
  // always on, and the mark that the options have been set.
  const written = () => [
    phone.given('setPasscodeAlwaysRequiredPref').flat(),
    phone.given('setPaymentAlwaysOnPref').flat(),
    phone.given('setIsPaymentOptionsSetPref').flat(),
  ];

  it('are saved in the settings only when changed, and never one that could not be read', async () => {
    phone.vorn.getPasscodeAlwaysRequiredPref = fails();
    await phone.open('settings_options');
    await turn('alwayson');
    await turn('alwayson');
    // Turned twice, the option is back at its stored value, so there is nothing to save. The third
    // turn makes it a change again.
    expect(phone.button('SAVE')?.disabled).toBe(true);
    await turn('alwayson');
    await phone.press('PUT APP ON HOME SCREEN');
    await phone.press('SAVE');
    await reaches('setoptions_success');
    // The option that could not be read is not written, since its default might undo an earlier
    // choice. Nor is the mark of the set-up, which belongs to the first time only.
    expect(written()).toEqual([[], [false], []]);
  });

  it('are all saved in the set-up, before the shortcut is made', async () => {
    Object.assign(phone.vorn, { getPasscodeAlwaysRequiredPref: fails(), getPaymentAlwaysOnPref: false });
    await phone.open('set_options');
    await phone.press('PUT APP ON HOME SCREEN');
    // Here even the unreadable option is written, with its default false, as a set-up has to leave
    // every option settled.
    expect([written(), phone.given('addQuenbyShortcut')]).toEqual([[[false], [false], [true]], [[]]]);
  });

  it('are saved without the host where they make the phone safer, whatever becomes of the others', async () => {
    // Requiring the passcode is the stricter choice and is written without asking. Payments that
    // are always on loosen the phone and need the host, whose refusal leads to the error but does
    // not take back the first.
    phone.host.refuses('loginStatus.get', 500);
    phone.vorn.getPaymentAlwaysOnPref = false;
    await phone.open('settings_options');
    await turn('requirepasscode');
    await turn('alwayson');
    await phone.press('SAVE');
    await reaches('common_errors');
    expect(written()).toEqual([[true], [], []]);
  });

  it('end a first set-up without the host', async () => {
    phone.host.neverAnswers('loginStatus.get');
    // While the options have never been set there is no earlier choice to guard, so even the
    // looser value is written although the host never answers.
    Object.assign(phone.vorn, { getIsPaymentOptionsSetPref: false, getPaymentAlwaysOnPref: false });
    await phone.open('set_options');
    await turn('alwayson');
    await phone.press('SAVE');
    await reaches('setup_complete');
    expect(written()).toEqual([[false], [true], [true]]);
  });

  it('do not pass for saved when the plugin refuses one', async () => {
    phone.vorn.setPaymentAlwaysOnPref = fails();
    await phone.open('set_options');
    await phone.press('SAVE');
    await reaches('common_errors');
  });

  it('do not pass for saved when the plugin refuses one after the next screen has opened', async () => {
    // The plugin calls the second argument when it refuses. A second's delay lets `setup_complete`
    // open first, and the error has to replace it afterwards.
    phone.vorn.setPaymentAlwaysOnPref = (_: unknown, refuse: () => void) => setTimeout(refuse, 1000);
    await phone.open('set_options');
    await phone.press('SAVE');
    await reaches('setup_complete');
    await phone.wait(1000);
    await reaches('common_errors');
  });

  it('stay closed until the set-up is complete', async () => {
    phone.vorn.getIsPaymentOptionsSetPref = false;
    await phone.open('settings_current');
    await phone.press('Options');
    await reaches('settings_error');
  });
});

describe('what guards the payments', () => {
  // Operations that change the card or the passcode. The table below expects that not one of them
  // is called when the guard says no.
  const PROTECTION = ['activateUser', 'updateSelectedCard', 'changePasscode', 'resetPasscode'] as const;
  // Each reader stands beside its writer, so that a written value can be held against the one that
  // the plugin had.
  const OPTIONS = [
    ['getPasscodeAlwaysRequiredPref', 'setPasscodeAlwaysRequiredPref'],
    ['getPaymentAlwaysOnPref', 'setPaymentAlwaysOnPref'],
  ] as const;
  const SIGN_IN = { authenticated: false };
  // A list without the phone's own card: the member who is signed in is not the one whose card
  // pays here.
  const ANOTHER_CARD = { cards_list: [{ cardHashCode: 'card-9', maskedCardPan: '**** 9999' }] };

  // Each entry goes through one change as a member would, up to the last press. They assert
  // nothing, so that the table can pair them with different answers of the host.
  const tries = {
    'payments that are always on': async () => {
      phone.vorn.getPaymentAlwaysOnPref = false;
      await phone.open('settings_options');
      document.querySelector<HTMLElement>('[name=alwayson-toggle]')?.click();
      await phone.wait(0);
      await phone.press('SAVE');
    },
    'payments without the passcode': async () => {
      phone.vorn.getPasscodeAlwaysRequiredPref = true;
      await phone.open('set_options');
      document.querySelector<HTMLElement>('[name=requirepasscode-toggle]')?.click();
      await phone.wait(0);
      await phone.press('SAVE');
    },
    'an option that is not known yet': async () => {
      // The read never ends, so the option shows its default false, the looser value. As the
      // stored one may have been true, `change` treats saving it as a loosening that needs the
      // host.
      phone.vorn.getPasscodeAlwaysRequiredPref = staysSilent;
      await phone.open('set_options');
      await phone.press('SAVE');
    },
    'a forgotten passcode': async () => {
      await phone.open('reset_passcode_login');
      await tryPac();
      // The host may have stopped the member at the PAC already, and then there are no fields to
      // fill.
      if (phone.screen === 'set_passcode') await choose('2468', '2468');
    },
    'the card': async () => {
      await phone.open('settings_changecard');
      await phone.press('SELECT');
    },
  };

  // Without an answer in the third column the host refuses the request with 500. A missing sign-in
  // leaves the member on the screen and asks for one; a list without the phone's card leads to an
  // error, except for a change of card, which can still be proved by a PAC.
  it.each<[keyof typeof tries, string, object | undefined, string]>([
    ['payments that are always on', 'loginStatus.get', SIGN_IN, 'settings_options'],
    ['payments that are always on', 'loginStatus.get', undefined, 'common_errors'],
    ['payments that are always on', 'paymentsCardsList.get', ANOTHER_CARD, 'settings_error'],
    ['payments without the passcode', 'loginStatus.get', SIGN_IN, 'set_options'],
    ['an option that is not known yet', 'loginStatus.get', undefined, 'common_errors'],
    ['a forgotten passcode', 'loginStatus.get', SIGN_IN, 'reset_passcode_login'],
    ['a forgotten passcode', 'paymentsCardsList.get', ANOTHER_CARD, 'settings_error'],
    ['the card', 'loginStatus.get', SIGN_IN, 'settings_changecard'],
    ['the card', 'paymentsCardsList.get', ANOTHER_CARD, 'reset_passcode_login'],
  ])('stays as it is: %s, where %s answers %j', async (change, method, answer, screen) => {
    phone.host.answers('passcodeValidatePac.add', { operationStatus: 'SUCCESS' });
    if (answer) phone.host.answers(method, answer);
    else phone.host.refuses(method, 500);
    await tries[change]();
    await reaches(screen);
    expect(signInsFor()).toHaveLength(answer === SIGN_IN ? 1 : 0);
    expect(PROTECTION.flatMap((operation) => phone.given(operation))).toEqual([]);
    // A write is allowed if it repeats what the plugin holds. For the option that never answers,
    // no written value could pass this comparison.
    for (const [read, write] of OPTIONS)
      for (const [value] of phone.given(write)) expect(value, write).toBe(phone.vorn[read]);
  });

  it('lets no other card in without the PAC where the plugin does not say whether there is a passcode', async () => {
    // Not knowing counts as having a passcode. Only a plain no, as in the tests without one above,
    // opens the way to the activation.
    phone.vorn.getIsPasscodeSetPref = fails();
    await tries['the card']();
    await reaches('reset_passcode_login');
    expect(phone.given('activateUser')).toEqual([]);
  });

  it('lets another card in after the PAC, without a second choice, and then asks for its passcode', async () => {
    phone.host.answers('passcodeValidatePac.add', { operationStatus: 'SUCCESS' });
    await tries['the card']();
    await reaches('reset_passcode_login');
    expect(phone.given('activateUser')).toEqual([]);
    await tryPac();
    await reaches('set_passcode');
    // The choice made before the PAC is remembered, so the activation runs once and without
    // another SELECT.
    expect(phone.given('activateUser')).toHaveLength(1);
    await choose('2468', '2468');
    // The new card's passcode ends like a first one, on the options, and not on
    // `passcode_success`.
    await reaches('set_options');
  });
});
