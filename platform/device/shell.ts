/**
 * What the native shell puts on the page: its configuration bridge and its plugins, typed by what the app needs of them.
 * Each may be missing, so look a global up at the moment of use.
 */
import type { CameraPlugin } from './camera';
import type { InAppBrowserPlugin } from './inAppBrowser';
import type { DirectionsPlugin, NativeMapPlugin, PlaceDatabasePlugin } from './places';

/** The configuration bridge `AppConfig`. Every operation answers at once, with text. */
export interface ShellConfiguration {
  getIsOAuthEnabled(): string;
  getBrand(): string;
  getApiBase(): string | null | undefined;
  getServerHome(): string;
  getIsPaymentsEnabled(): string;
  getIsPaymentsIconLaunch(): string;
  getIsQuickViewTokenRefreshRequired(): string;
  getDeviceId(): string;
  getPlatform(): string;
  getAppVersion(): string;
  getIsAuthenticated?(): string;
  isNetworkAvailable?(): string;
  /** Android: what the shell has fetched ahead, as JSON text. */
  getPreloadableEndPointData?(name: string): string;
  /** iOS: a text kept by the shell; empty when there is none. */
  getData?(name: string): string;
  setData?(name: string, text: string): void;
  syncCookieFromNSHTTPCookieStorage?(): void;
  createSession?(): void;
  getIsOktaOAuthEnabled?(): string;
  getOAuthNickName?(): string;
  /** Nothing while push notices are switched off for the app. */
  getPushNotificationToken?(): string | null | undefined;
}

export type Callback<T = unknown> = (answer: T) => void;

type Jump<I = object> = (item?: I, done?: Callback | null) => void;
export interface TransitionOptions {
  source?: string;
  opaque?: boolean;
}

export interface WebViewJump {
  changeToHome: Jump;
  changeToSection: Jump;
  changeToLocal: Jump;
  changeToServer: Jump;
  openExternalBrowser: Jump;
  executeLogin: Jump;
  executeLogout: Jump;
  loginComplete: Jump;
  moveLocal: Jump;
  transitionStart(options: TransitionOptions): void;
  transitionEnd(options: TransitionOptions): void;
}

export interface Preferences {
  brand?: string;
  apiBase?: string;
  serverHomeUrl?: string;
}

export interface PreferencesPlugin extends Preferences {
  getAppPrefs(callback: Callback<Preferences | undefined>): void;
}

export interface BiometricsPlugin {
  /** "NO" on a new installation. */
  isBiometricLoginEnabled(callback: Callback<string | undefined>): void;
  /** 0: fingerprints or a face are enrolled. */
  checkTouchID(callback: Callback<number | undefined>): void;
  /** The stored text, or a negative keychain code. */
  readSecret(account: string, callback: Callback<string | number | undefined>): void;
  /** 0: stored. */
  saveSecret(account: string, secret: string, callback: Callback<number | undefined>): void;
  deleteSecret(account: string): void;
}

export interface ApplePayPlugin {
  /** 1: the device can pay with Apple Pay. */
  canSupportApplePay(callback: Callback<number | undefined>): void;
}

export interface QuickViewPlugin {
  /** The kept token as JSON text, or nothing. */
  getQuickViewTokenInfo(callback: Callback<string | null | undefined>): void;
  persistTokenInfo(jsonText: string, callback: Callback): void;
}

/** An operation of the mobile-debit plugin: the two callbacks come before its own arguments. */
export type PaymentOperation<T = unknown, A extends unknown[] = []> = (
  success: Callback<T>,
  error: Callback,
  ...given: A
) => void;

/** One whose outcome nobody waits for. */
type PaymentOrder<A extends unknown[] = []> = (success: Callback | null, error: Callback | null, ...given: A) => void;

/** What the native side sets in the app when one of its long operations has succeeded. */
export type PaymentSuccessValue = 'ACTIVATION_SUCCESSFUL' | 'RESET_PIN' | 'PASSCODE_CHANGE_SUCCESSFUL';
export type PaymentValue = PaymentSuccessValue | 'operationErrorCode';

export interface VornPlugin {
  compatibilityCheck: PaymentOperation;
  /** Success: NFC is on. Error: it is off. */
  nfcEnabledCheck: PaymentOperation;
  getPasscodeAlwaysRequiredPref: PaymentOperation<boolean>;
  setPasscodeAlwaysRequiredPref: PaymentOperation<unknown, [boolean]>;
  getPaymentAlwaysOnPref: PaymentOperation<boolean>;
  setPaymentAlwaysOnPref: PaymentOperation<unknown, [boolean]>;
  getIsPasscodeSetPref: PaymentOperation<boolean>;
  setIsPasscodeSetPref: PaymentOperation<unknown, [boolean]>;
  getDefaultCardHash: PaymentOperation<string>;
  setDefaultCardHash: PaymentOperation<unknown, [string]>;
  setIsPaymentOptionsSetPref: PaymentOperation<unknown, [boolean]>;
  getIsPaymentOptionsSetPref: PaymentOperation<boolean>;
  getDeviceInfo: PaymentOperation<Record<string, string>>;
  activateUser: PaymentOperation<
    unknown,
    [userId: string, activationCode: string, cardHash: string, maskedNumber: string]
  >;
  getDeviceId: PaymentOperation<string>;
  /** Nothing while the device has no payment application. */
  getMpaId: PaymentOperation<string | null | undefined>;
  resetPasscode: PaymentOperation<unknown, [passcode: string]>;
  /** 100: changed; 0 and -100: not. */
  changePasscode: PaymentOperation<number, [oldPasscode: string, newPasscode: string]>;
  updateSelectedCard: PaymentOrder<[cardHash: string, maskedNumber: string]>;
  getDefaultCard: PaymentOperation;
  isPaymentSetup: PaymentOperation<boolean>;
  prepareVORNPluginForUser: PaymentOperation<unknown, [loginKey: string]>;
  getPasscodeAttempts: PaymentOperation<number>;
  setPasscodeAttempts: PaymentOperation<unknown, [number]>;
  verifyPasscode: PaymentOperation<boolean, [passcode: string]>;
  setShouldDisplayQuenbyTutorial: PaymentOrder<[boolean]>;
  getShouldDisplayQuenbyTutorial: PaymentOperation<boolean>;
  addQuenbyShortcut: PaymentOrder;
  /** Closes the shell's tap-to-pay activity. */
  exitQuenbyApp: PaymentOrder;
  /** Those of an activation that has not come to its end. Without one it answers nothing, or fails. */
  getVORNActivationDetailsStored: PaymentOperation;
}

/** Why a payment is not possible, or has failed. */
export interface TapErrorPayload {
  readonly errorCode: number;
  readonly code: string;
}

/** What the tap plugin reports, and what comes with it. */
export interface TapEvents {
  /** The amount is in dollars; the type is "purchase", "refund" or another. */
  'paymentstap.transactionSuccessful': { readonly amount?: unknown; readonly transactionType?: unknown };
  'paymentstap.transactionFailed': TapErrorPayload;
  'paymentstap.requestPasscodeFromUser': void;
  'paymentstap.passcodeResetRequired': void;
}
export type TapEvent = keyof TapEvents;

/** Pays at a terminal with the card that the mobile-debit plugin has set up. */
export interface TapPlugin {
  /** The number of payments that the device can still make. Fails with a `TapErrorPayload`. */
  getPaymentAvailability(): Promise<number>;
  enablePayment(): void;
  /** A failure with the code 1015 follows. */
  disablePayment(): void;
  /** A wrong one comes back as a failure with the code 1008. */
  verifyPasscode(passcode: string): void;
  requestMoreTime(): void;
  /** The plugin holds its events back until then. */
  setAppReady(): void;
}

export interface AppVersionPlugin {
  getAppName(success: Callback<string>, error: Callback): void;
  getPackageName(): Promise<string>;
  getVersionCode(): Promise<string>;
}

export interface NotificationPlugin {
  alert(message: string, closed: () => void, title?: string, button?: string): void;
  /** The labels are one text, separated by commas, or a list; the answer counts from 1. */
  confirm(message: string, answered: Callback<number>, title?: string, buttons?: string | string[]): void;
}

export interface DatePickerOptions {
  readonly mode: 'date';
  /** The day on which it opens. */
  readonly date: Date;
  /** The earliest day; Android takes it in milliseconds. */
  readonly minDate?: Date | number;
  readonly allowOldDates: boolean;
}

export interface DatePickerPlugin {
  /** A cancel comes as a failure on Android and as an answer without a date on iOS, or is never told of. */
  show(options: DatePickerOptions, picked: Callback<Date | undefined>, failed?: Callback<string>): void;
  /** On iOS, where the picker lies beside the page and outlasts it. */
  cancel?(): void;
}

export interface PdfPlugin {
  show(address: string, closed: () => void): void;
  close(closed: () => void): void;
}

declare global {
  interface Window {
    /** The shell bridge's script object: it is there when the page runs inside the shell. */
    cordova?: { getAppVersion?: AppVersionPlugin; InAppBrowser?: InAppBrowserPlugin };
    webvjump?: Partial<WebViewJump>;
    zqtransition?: { webReady(): void };
    appprefs?: PreferencesPlugin;
    BiometricsAuthentication?: BiometricsPlugin;
    ZqApplePay?: ApplePayPlugin;
    quickview?: QuickViewPlugin;
    dunmere?: { VornPlugin?: VornPlugin; plugins?: { paymentstap?: TapPlugin } };
    cameraHandler?: { showDepositPage(item: object, callback: Callback<string>): void };
    browser?: { show(address: string): void };
    pdf?: PdfPlugin;
    datePicker?: DatePickerPlugin;
    zqmap?: NativeMapPlugin;
    ZqDatabase?: PlaceDatabasePlugin;
    zqnavigation?: DirectionsPlugin;
    StatusBar?: { styleDefault(): void };
    /** Browsers have a global of this name too, without the operation. */
    Keyboard?: { hideFormAccessoryBar?(hide: boolean): void };
    /** The device's own record, from the device plugin. */
    device?: { cordova: string; model: string; version: string };
    /** The risk-based-authentication vendor's device print. */
    add_deviceprint?: () => string;
    /** The page's busy overlay, used where no shell draws one. */
    Loader?: { showHTML(): void; hideHTML(): void };
  }
  interface Navigator {
    notification?: NotificationPlugin;
    camera?: CameraPlugin;
    splashscreen?: { hide(): void };
    /** The device's network information; its type is "none" without a connection. */
    connection?: { type?: string };
    app?: { exitApp(): void };
  }
}
