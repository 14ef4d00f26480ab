export interface SdkErrorFields {
  readonly errorCodes?: readonly string[];
  /** Meant for the member. */
  readonly errorMessage?: string;
  readonly interacResponseMessage?: string;
  readonly [field: string]: unknown;
}

/** The host's refusal of a request. */
export interface SdkError {
  /** The HTTP status. Our own stand-in gives 0 when no answer came, or none that could be used. */
  readonly __status: number | string;
  /** Some methods refuse with a list of texts for the member. */
  readonly body?: SdkErrorFields | readonly string[];
  /** Begins with the three-digit status. */
  readonly error: string;
}

/** It may call back at once, while it is being subscribed to. */
export interface SdkStream<T> {
  subscribe(next?: (value: T) => void, error?: (failure: unknown) => void, complete?: () => void): unknown;
  /** Settles with the last value, or with nothing when none came. */
  toPromise(): Promise<T | undefined>;
}

/** Yields the host's answer once, or fails with an `SdkError`. It may go out only when somebody listens, and once for each who does. */
export type SdkRequest = SdkStream<unknown>;

export type SdkOperation = (...given: unknown[]) => SdkRequest;

/** Where a method's requests go. The SDK asks it for the address before each of them. */
export interface SdkDataStore {
  _getUrl(): string;
}

/**
 * One method of the host's interface: some of the operations `get`, `add`, `update` and `remove`, now and then named
 * ones, and its data store, under a name that is the SDK's own business.
 */
export interface SdkMethod {
  readonly [member: string]: SdkOperation | SdkDataStore | undefined;
}

export interface ZqSdk {
  /** Not every version of the SDK has every method. */
  readonly api: { readonly [method: string]: SdkMethod | undefined } & {
    readonly authentication: {
      /** Whether the member is signed in at the host. It may say the same twice. */
      getAuthenticationState(): SdkStream<boolean>;
      /** Asks the host again; acts without being listened to. */
      refreshAuthStatus(): unknown;
    };
  };
}

export interface ZqSdkEntry {
  init(options: { config: { domainRootUrl: string; platform: 'mobile' } }): ZqSdk;
}

declare global {
  interface Window {
    /** The maker's client SDK, when a script of the page brought it. */
    zqsdk?: ZqSdkEntry;
  }
}
