/*
 * Answers the app's mobile-debit calls from the simulator's settings, the device's memory and a
 * wallet. Four groups of operations are built separately and spread into one plugin; the card and
 * passcode groups share a wallet. Plain reads and writes answer through `later`, while activation
 * and passcode changes pass their work to `workNatively`, together with the name of an event.
 * Refusals go to the error callback or, for a passcode change, to the success callback as a
 * number.
 */
import type { Callback, PaymentOperation, VornPlugin } from '@platform/device/shell';
import type { ShellSettings } from '../settings';
import type { Device } from './device';
import { later } from './later';
import { workNatively } from './nativeWork';
import { Wallet } from './wallet';

/**
 * The first three answer a passcode change through the success callback; the two after them go to
 * the error callback.
 */
const CHANGED = 100;
const NOT_CHANGED = 0;
const CARD_DISABLED = -100;
const ARGUMENT_MISSING = 4007;
const NOT_ACTIVATED = 4056;

const ACTIVATION = 'activation';

/**
 * The names of the settings that are true or false: `passcodeSet` stays in, while a number such as
 * `passcodeAttempts` maps to `never` and drops out.
 */
type Flag = { [K in keyof ShellSettings]: ShellSettings[K] extends boolean ? K : never }[keyof ShellSettings];

const done = (success: Callback | null): void => later(success, 'OK');

/**
 * The value is read when the app calls, not when the plugin is built, so a setting changed in
 * between is seen.
 */
const answerWith =
  <T>(answer: () => T): PaymentOperation<T> =>
  (success) =>
    later(success, answer());

/** The mobile-debit plugin: one card, its passcode and its preferences. */
export function vornPlugin(device: Device): VornPlugin {
  const wallet = new Wallet(device);
  return {
    ...deviceOperations(device),
    ...preferenceOperations(device),
    ...cardOperations(device, wallet),
    ...passcodeOperations(device, wallet),
  };
}

/**
 * `satisfies` checks the group but keeps its members required. Declared as a `Partial`, they would
 * be optional and the spread could not make up a whole `VornPlugin`.
 */
function deviceOperations(device: Device) {
  const { settings } = device;
  // Undefined without the payment application; `getMpaId` passes that on, `getDeviceInfo` turns it
  // into an empty string.
  const mpaid = (): string | undefined => (settings.paymentApplication ? `mpa-${device.id}` : undefined);
  return {
    compatibilityCheck: done,
    prepareVORNPluginForUser: done,
    nfcEnabledCheck: (success, error) => (settings.nfc ? later(success, 'NFC_ENABLED') : later(error, 'NFC_DISABLED')),
    getDeviceId: answerWith(() => device.id),
    getMpaId: answerWith(mpaid),
    getDeviceInfo: answerWith(() => ({
      deviceId: device.id,
      mpaid: mpaid() ?? '',
      versionOS: device.osVersion,
      versionSDK: '34',
      versionCodeName: 'REL',
      versionPlugin: '1.0',
      buildDevice: 'simulated',
      buildModel: settings.device,
      buildProduct: 'simulated',
      buildDisplay: 'simulated',
      buildManufacturer: 'simulated',
      buildBrand: 'simulated',
      buildId: 'SIM1',
      phoneNumber: '',
    })),
    addQuenbyShortcut(success) {
      device.views.glance(device.say('Added to the home screen', 'Ajouté à l’écran d’accueil'));
      done(success);
    },
    // The timer puts the closing off until this call has returned, so `done` is called first.
    exitQuenbyApp(success) {
      // An app that was opened for banking has no payment activity to close.
      if (device.showsTapPage || settings.isPaymentsIconLaunch) setTimeout(() => device.close());
      done(success);
    },
  } satisfies Partial<VornPlugin>;
}

function preferenceOperations(device: Device) {
  const read = (name: Flag) => answerWith(() => device.settings[name]);
  // The unused second parameter is the error callback; it holds the place so that the value
  // arrives third.
  const keep = (name: Flag) => (success: Callback | null, _: unknown, value: boolean) => {
    device.set({ [name]: value });
    done(success);
  };
  return {
    getPasscodeAlwaysRequiredPref: read('passcodeAlwaysRequired'),
    setPasscodeAlwaysRequiredPref: keep('passcodeAlwaysRequired'),
    getPaymentAlwaysOnPref: read('paymentAlwaysOn'),
    setPaymentAlwaysOnPref: keep('paymentAlwaysOn'),
    getIsPasscodeSetPref: read('passcodeSet'),
    setIsPasscodeSetPref: keep('passcodeSet'),
    getIsPaymentOptionsSetPref: read('paymentOptionsSet'),
    setIsPaymentOptionsSetPref: keep('paymentOptionsSet'),
    getShouldDisplayQuenbyTutorial: read('showsPaymentTutorial'),
    setShouldDisplayQuenbyTutorial: keep('showsPaymentTutorial'),
  } satisfies Partial<VornPlugin>;
}

function cardOperations(device: Device, wallet: Wallet) {
  const { settings, memory } = device;
  return {
    isPaymentSetup: answerWith(() => settings.cardProvisioned),
    getDefaultCard: answerWith(() => wallet.card),
    getDefaultCardHash: answerWith(() => wallet.card.cardHash),
    // Only the hash changes here; the masked number of the present card is written back with it.
    setDefaultCardHash(success, _, cardHash) {
      wallet.keepCard(cardHash, wallet.card.maskedNumber);
      done(success);
    },
    updateSelectedCard(success, _, cardHash, maskedNumber) {
      wallet.keepCard(cardHash, maskedNumber);
      done(success);
    },
    activateUser(success, error, activationUserId, activationCode, activationCardHash, activationMaskedDpan) {
      // An empty string counts as missing too. The masked number is not checked, and nothing is
      // kept or started when this refuses.
      if (!activationUserId || !activationCode || !activationCardHash) return later(error, ARGUMENT_MISSING);
      // They are kept until they have served, so that an activation that broke off can be taken up again.
      memory.keepRecord(ACTIVATION, { activationUserId, activationCode, activationCardHash, activationMaskedDpan });
      // The record is forgotten only inside the work. If that never runs,
      // `getVORNActivationDetailsStored` still finds the details.
      workNatively(device, 'ACTIVATION_SUCCESSFUL', success, error, () => {
        memory.forget(ACTIVATION);
        wallet.keepCard(activationCardHash, activationMaskedDpan);
        return 'OK';
      });
    },
    // With nothing kept, the answer is undefined either way; the setting `withoutActivation`
    // decides which callback gets it.
    getVORNActivationDetailsStored(success, error) {
      if (memory.read(ACTIVATION)) later(success, memory.readRecord(ACTIVATION));
      else later(device.settings.withoutActivation === 'error' ? error : success, undefined);
    },
  } satisfies Partial<VornPlugin>;
}

function passcodeOperations(device: Device, wallet: Wallet) {
  const { settings } = device;
  return {
    getPasscodeAttempts: answerWith(() => settings.passcodeAttempts),
    setPasscodeAttempts(success, _, passcodeAttempts) {
      device.set({ passcodeAttempts });
      done(success);
    },
    // A wrong passcode is an answer, not an error. Unlike `TapToPay`, this operation does not
    // itself lower the attempts or arm a payment.
    verifyPasscode: (success, _, passcode) => later(success, wallet.opensWith(passcode)),
    // Asks for neither the old passcode nor any attempts left, only for a card that is set up.
    resetPasscode(success, error, passcode) {
      if (!settings.cardProvisioned) return later(error, NOT_ACTIVATED);
      workNatively(device, 'RESET_PIN', success, error, () => {
        wallet.keepPasscode(passcode);
        return 'OK';
      });
    },
    // The attempts are looked at first, so with 0 left even the right passcode gives -100.
    // Otherwise a wrong old passcode gives 0 and leaves the kept one as it was; the right one
    // gives 100 once the new one is kept, after which the old one gives 0.
    changePasscode(success, error, oldPasscode, newPasscode) {
      if (settings.passcodeAttempts <= 0) return later(success, CARD_DISABLED);
      if (!wallet.opensWith(oldPasscode)) return later(success, NOT_CHANGED);
      workNatively(device, 'PASSCODE_CHANGE_SUCCESSFUL', success, error, () => {
        wallet.keepPasscode(newPasscode);
        return CHANGED;
      });
    },
  } satisfies Partial<VornPlugin>;
}
