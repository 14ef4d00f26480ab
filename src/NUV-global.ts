import type { PaymentValue, Preferences, ShellConfiguration, TapEvent, TapEvents } from '@platform/device/shell';

/** What a launch item's `featurePathType` may be. */
export const VIEW_TYPES = {
  VIEW_HOME: 0,
  VIEW_LOCAL: 1,
  VIEW_SERVER: 2,
  VIEW_MOBILEDEBIT: 3,
  VIEW_DEPOSIT: 4,
  VIEW_DISABLED: 5,
  VIEW_FINDBRANCH: 6,
  VIEW_EXTERNAL_BROWSER: 7,
  VIEW_MAKE_APPOINTMENT: 8,
  LAUNCH_EXTERNAL_PAGE: 10,
} as const;

export interface AppConfig {
  Brand: string;
  apiBase: string;
  serverHomeUrl: string;
  /** The shell's own text: "true" or another. */
  isOAuthEnabled?: string;
  isPaymentsEnabled: boolean;
  isPaymentsIconLaunch: boolean;
  /** The shell's own text: "true" or another. */
  quickViewTokenRefreshRequired?: string;
  TestServerBaseUrl?: string;
  serverType?: string;
  applyBrandingCSS: boolean;
  stringsEnUrl: string;
  LOGIN_URL: string;
  AUTHCHECK_URL: string;
  TESTPARAMS: string;
  NuvLaunchAdaptor: typeof VIEW_TYPES;
}

export interface AppVersion {
  ready: boolean;
  appName?: string;
  packageName?: string;
  versionCode?: string;
  versionNumber?: string;
}

export interface DeviceRecord {
  ready: boolean;
  uuid?: string;
  /** "Android" and "iOS" in the shell; "android" in a desktop browser, which counts as neither. */
  platform?: string;
  bridgeVersion?: string;
  model?: string;
  platformVersion?: string;
  /** The app runs inside the shell. Not known before the platform is ready, so only false means a desktop browser. */
  bridgeEnabled?: boolean;
}

export interface AppPrefs extends Preferences {
  ready: boolean;
}

/** The bus of named document events between the shell and the screens. */
export interface DocumentEvents {
  readonly eventStack: string[];
  /** True while a "Home" view-loaded event has passed and home has not yet taken note. */
  homeViewFired: boolean;
  /** Registers a listener unless its name is taken: the first one under a name stays for the life of the page. */
  addEventListener(uniqueName: string, eventName: string, callback: () => void, useCapture?: boolean): void;
  dispatchEvent(eventName: string): void;
  inStack(name: string): boolean;
  addToStack(name: string): void;
  homeListenersReady(): boolean;
  fireHomeEvents(): boolean;
}

/** What the shell's map and the finder's screens tell each other of a search or a place. */
export type MapOptions = Record<string, unknown>;

/** The bridge between the shell's native map of branches and the finder's screens. */
export interface MapBridge {
  /** The native map is in front of the web view. */
  isMapShowing: boolean;
  /** The finder's screen on view was opened by the native map. */
  loadedFromMap?: boolean;
  searchOptions?: MapOptions;
  detailOptions?: MapOptions;
  startFindBranch(): void;
  exitFindBranch(): Error | undefined;
  showMapFromList(): void;
  showMapFromDetail(): void;
  changeToPlace(request: MapOptions): 0 | Error;
  changeToPlacesList(request: MapOptions): 0 | Error;
  broadcastLocation(report?: { available: boolean; lat?: number; lon?: number }): void;
  enableLocation(status?: { enabled: boolean }): void;
  setIsMapShowing(showing: boolean): void;
}

/** How the shell's two payment plugins reach the app, beside their callbacks. */
export interface PaymentsDoor {
  raiseEvent<E extends TapEvent>(event: E, ...payload: TapEvents[E] extends void ? [] : [TapEvents[E]]): void;
  /** The outcome of a long operation, for the case that its callback gets lost. */
  setValue(name: PaymentValue, value: unknown): void;
}

type Listen = (name: string, callback: () => void) => void;

/** The page's global `NUV`: its configuration, and the functions that the shell calls. */
export interface Nuv {
  isAndroid: boolean;
  isIPhone: boolean;
  isIPod: boolean;
  isIPad: boolean;
  isIos: boolean;
  tabletMenuWidthPortrait: number;
  tabletMenuWidthlandscape: number;
  /** The shell bridge's script was on the page when the app's script ran. */
  isBridgeApp: boolean;
  ReleaseInfo: AppVersion;
  AppConfig: AppConfig;
  AppVersion: AppVersion;
  Device: DeviceRecord;
  AppPrefs: AppPrefs;
  hasAppStarted?: boolean;
  $eventService: DocumentEvents;
  ZqMap: MapBridge;
  Payments: PaymentsDoor;
  PDFView?: { isShowing: boolean };

  loadPlugins(): void;
  applyCSS(): void;
  loadCss(cssFile: string): void;
  reloadPlugins(): void;
  reloadAppPrefs(callback: () => void): void;
  loadBrowser(): void;
  persistQuickviewTokenInfo(jsonString: string): void;
  updateLocalStorage(name: string, jsonString: string): void;
  featurePage(feature: string): void;

  addOnAppStartListener: Listen;
  addOnViewLoadedListener(name: string, view: string, callback: () => void): void;
  addOnViewReadyListener(name: string, view: string, callback: () => void): void;
  addOnPluginsListener: Listen;
  addOnLoadHelpPageListener: Listen;
  addOnLoginListener: Listen;
  addOnLogoutListener: Listen;

  fireViewLoadedEvent(view: string): void;
  fireViewReadyEvent(view: string): void;
  fireAppStartEvent(): void;
  fireOnPluginsEvent(): void;
  fireLoadHelpPageEvent(): void;
  fireLoginEvent(): void;
  fireLogoutEvent(): void;
}

declare global {
  interface Window {
    NUV?: Nuv;
    /** The shell's configuration bridge; absent in a desktop browser. */
    AppConfig?: ShellConfiguration;
  }
}

/** The start-up scripts fill it, in the order in which `NUV-start.ts` names them, before the app runs. */
export const NUV: Nuv = (window.NUV ??= {} as Nuv);
