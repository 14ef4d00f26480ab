/*
 * Describes two groups of controls for the simulator's Android payments as plain data: the phone's
 * mobile debit and the terminal it is held to. A control's `name` is a key of the shell settings,
 * and the keys of its `choices` are the values that setting can take, so both must change together
 * with the settings. The `actions` are different: each is a function that gets the shell and makes
 * it do something at once.
 */
import { TAP_FAILURES } from '../tapFailures';
import type { Group } from './controls';

/**
 * Cuts a failure's name down to a short label. PAYMENT_ERROR_CARD_EXPIRED, say, would become "card
 * expired". A name without the prefix is kept, and whatever goes beyond 22 characters is dropped.
 */
const inWords = (name: string): string =>
  name.replace('PAYMENT_ERROR_', '').replaceAll('_', ' ').toLowerCase().slice(0, 22);
/**
 * The code leads the label, so two names that are cut to the same words can still be told apart.
 * The pairs become choices of `terminalAnswer`, whose value is then the code itself as text.
 */
const failures = Object.entries(TAP_FAILURES).map(([code, name]) => [code, `${code} ${inWords(name)}`] as const);

export const paymentGroups: readonly Group[] = [
  {
    title: 'Mobile debit',
    platform: 'Android',
    controls: [
      { name: 'isPaymentsEnabled', label: 'Offered', restarts: true },
      { name: 'nfc', label: 'NFC' },
      { name: 'paymentApplication', label: 'Payment application' },
      { name: 'cardProvisioned', label: 'Card on the device' },
      { name: 'passcodeSet', label: 'Passcode set (1234 until one is chosen)' },
      { name: 'passcodeAttempts', label: 'Attempts left' },
      { name: 'passcodeAlwaysRequired', label: 'Passcode for every payment' },
      { name: 'paymentAlwaysOn', label: 'Always ready to pay' },
      { name: 'paymentOptionsSet', label: 'Options saved' },
      { name: 'paymentTokens', label: 'Payments left' },
      { name: 'countsTokens', label: 'Can tell how many' },
      { name: 'showsPaymentTutorial', label: 'Tutorial still to show' },
      {
        name: 'withoutActivation',
        label: 'Without a stored activation',
        choices: { nothing: 'answers nothing', error: 'fails' },
      },
      {
        name: 'nativeWork',
        label: 'Activation and new passcodes',
        choices: {
          succeeds: 'succeed',
          slow: 'take a minute',
          fails: 'fail',
          succeedsSilently: 'succeed, no callback',
          failsSilently: 'fail, no callback',
          never: 'never end',
        },
      },
      { name: 'nativeErrorCode', label: 'Their error code' },
    ],
    actions: {
      'Start by the payments shortcut': (shell) => shell.restart(true),
      'Use the shortcut while the app runs': (shell) => shell.callApp('NUVLaunch.launchPayment'),
      'Open the tap-to-pay page': (shell) => shell.openTapPage(),
    },
  },
  {
    title: 'Terminal',
    platform: 'Android',
    controls: [
      {
        name: 'terminalKind',
        label: 'Asks for',
        choices: { purchase: 'a purchase', refund: 'a refund', other: 'other' },
      },
      { name: 'terminalAmount', label: 'Amount' },
      {
        name: 'terminalAnswer',
        label: 'Answer',
        choices: {
          approves: 'approves',
          passcode: 'asks for the passcode',
          reset: 'demands a new passcode',
          ...Object.fromEntries(failures),
        },
      },
    ],
    actions: { 'Hold the phone to it': (shell) => shell.holdToTerminal() },
  },
];
