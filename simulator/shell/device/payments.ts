import type { Callback, PaymentOperation, TapPlugin, VornPlugin } from '@platform/device/shell';
import type { ShellSettings } from '../settings';
import type { Device } from './device';
import { later } from './later';

const CHANGED = 100;
const NOT_CHANGED = 0;
const CARD_DISABLED = -100;
const ATTEMPTS = 3;
/** Stands for a passcode that was set in the panel or by preference alone. */
const SOME_PASSCODE = '1234';

const NOT_ACTIVATED = { errorCode: 9001, code: 'PAYMENT_AVAILABILITY_CARD_NOT_ACTIVATED' };

const CARD = 'card';
const ACTIVATION = 'activation';

type Flag = { [K in keyof ShellSettings]: ShellSettings[K] extends boolean ? K : never }[keyof ShellSettings];

/** The mobile-debit plugin: one card, its passcode and its preferences. */
export function vornPlugin(device: Device): VornPlugin {
  const { settings, memory } = device;
  const done = (success: Callback): void => later(success, 'OK');
  const answerWith =
    <T>(answer: () => T): PaymentOperation<T> =>
    (success) =>
      later(success, answer());
  const keepFlag =
    (name: Flag): PaymentOperation<unknown, [boolean]> =>
    (success, _, value) => {
      device.set({ [name]: value });
      done(success);
    };
  const keepCard = (cardHash: string, maskedNumber: string): void => {
    memory.keepRecord(CARD, { cardHash, maskedNumber });
    device.set({ cardProvisioned: true });
  };

  return {
    compatibilityCheck: done,
    nfcEnabledCheck: (success, error) =>
      later(settings.nfc ? success : error, settings.nfc ? 'NFC_ENABLED' : 'NFC_DISABLED'),
    getPasscodeAlwaysRequiredPref: answerWith(() => settings.passcodeAlwaysRequired),
    setPasscodeAlwaysRequiredPref: keepFlag('passcodeAlwaysRequired'),
    getPaymentAlwaysOnPref: answerWith(() => settings.paymentAlwaysOn),
    setPaymentAlwaysOnPref: keepFlag('paymentAlwaysOn'),
    getIsPasscodeSetPref: answerWith(() => settings.passcode !== ''),
    setIsPasscodeSetPref(success, _, value) {
      device.set({ passcode: value ? settings.passcode || SOME_PASSCODE : '' });
      done(success);
    },
    getDefaultCardHash: answerWith(() => memory.readRecord(CARD)['cardHash'] ?? ''),
    setDefaultCardHash(success, _, cardHash) {
      memory.keepRecord(CARD, { ...memory.readRecord(CARD), cardHash });
      done(success);
    },
    setIsPaymentOptionsSetPref: keepFlag('paymentOptionsSet'),
    getIsPaymentOptionsSetPref: answerWith(() => settings.paymentOptionsSet),
    getDeviceInfo: answerWith(() => ({
      deviceId: device.id,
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
    activateUser(success, error, userId, activationCode, cardHash, maskedNumber) {
      if (!settings.network) {
        later(error, undefined);
        return;
      }
      memory.keepRecord(ACTIVATION, { userId, activationCode });
      keepCard(cardHash, maskedNumber);
      done(success);
    },
    getDeviceId: answerWith(() => device.id),
    getMpaId: answerWith(() => `mpa-${device.id}`),
    resetPasscode(success, _, passcode) {
      device.set({ passcode, passcodeAttempts: ATTEMPTS });
      done(success);
    },
    changePasscode(success, _, oldPasscode, newPasscode) {
      const isRight = oldPasscode === settings.passcode;
      if (settings.passcodeAttempts <= 0) later(success, CARD_DISABLED);
      else later(success, isRight ? CHANGED : NOT_CHANGED);
      if (isRight && settings.passcodeAttempts > 0) device.set({ passcode: newPasscode });
    },
    updateSelectedCard(success, _, cardHash, maskedNumber) {
      keepCard(cardHash, maskedNumber);
      done(success);
    },
    getDefaultCard: answerWith(() => memory.readRecord(CARD)),
    isPaymentSetup: answerWith(() => settings.cardProvisioned),
    prepareVORNPluginForUser: done,
    getPasscodeAttempts: answerWith(() => settings.passcodeAttempts),
    setPasscodeAttempts(success, _, value) {
      device.set({ passcodeAttempts: value });
      done(success);
    },
    verifyPasscode: (success, _, passcode) => later(success, passcode === settings.passcode),
    setShouldDisplayQuenbyTutorial: keepFlag('showsPaymentTutorial'),
    getShouldDisplayQuenbyTutorial: answerWith(() => settings.showsPaymentTutorial),
    addQuenbyShortcut(success) {
      device.views.glance('Added to the home screen');
      done(success);
    },
    exitQuenbyApp(success) {
      device.close();
      done(success);
    },
    getVORNActivationDetailsStored(success, error) {
      const details = memory.readRecord(ACTIVATION);
      if (Object.keys(details).length) later(success, details);
      else later(error, undefined);
    },
  };
}

/** The plugin that pays at a terminal: it counts what it may spend. */
export function tapPlugin({ settings }: Device): TapPlugin {
  return {
    getPaymentAvailability: () =>
      settings.cardProvisioned ? Promise.resolve(settings.paymentTokens) : Promise.reject(NOT_ACTIVATED),
    enablePayment: () => undefined,
    disablePayment: () => undefined,
  };
}
