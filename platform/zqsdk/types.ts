import type { Observable } from 'rxjs';

export interface SdkErrorFields {
  readonly errorCodes?: readonly string[];
  /** Meant for the member. */
  readonly errorMessage?: string;
  readonly interacResponseMessage?: string;
  readonly [field: string]: unknown;
}

/** The host's refusal of a request. */
export interface SdkError {
  /** The HTTP status; 0 when no answer came, or none that could be used. */
  readonly __status: number;
  /** Some methods refuse with a list of texts for the member. */
  readonly body: SdkErrorFields | readonly string[];
  /** Begins with the three-digit status. */
  readonly error: string;
}

/** Yields the host's answer once, or fails with an `SdkError`. */
export interface SdkRequest<T = unknown> extends Observable<T> {
  toPromise(): Promise<T | undefined>;
}

export type SdkOperation = (params?: object) => SdkRequest;

/** One method of the host's interface: some of the four operations, and now and then named ones. */
export interface SdkMethod {
  get?: SdkOperation;
  add?: SdkOperation;
  update?: SdkOperation;
  remove?: SdkOperation;
  /** The path below the root URL; a feature may read and replace it. */
  url?: string;
  [interfaceMethod: string]: ((...given: never[]) => unknown) | SdkOperation | string | undefined;
}

export interface ZqSdk {
  readonly api: { readonly [method: string]: SdkMethod } & {
    readonly authentication: {
      /** Whether the member is signed in at the host, now and after every change. */
      getAuthenticationState(): Observable<boolean>;
      /** Asks the host again; acts without being subscribed to. */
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
