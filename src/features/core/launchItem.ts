import { Shape, flag, lenient, number, optional, record, text } from '@common/shape';
import { VIEW_TYPES } from '@nuv';

/** One destination of the app: a local screen, a page of the host, a native view or an outside page. */
export interface LaunchItem {
  feature?: string;
  /** One of `VIEW_TYPES`. */
  featurePathType?: number;
  /** The local route below "/app/". */
  path?: string;
  /** The host page's path; a full address for an outside page. */
  serverPath?: string;
  /** The destination needs a signed-in member. */
  authenticate?: boolean;
  icon?: string;
  iconLabel?: string;
  label?: string;
  /** Only for small-business members. */
  kvrtOnly?: boolean;
  /** Only for signed-in members. */
  hideIfNotAuthenticated?: boolean;

  // Set on the way to the shell.
  loginUrl?: string;
  devicePrint?: string;
  loginKey?: string;
  isExternalUrl?: boolean;
  biometricLogin?: boolean;
  chequeImageSide?: number;
}

/** An item as the host writes it, in its menus, banners and settings. It fits as long as its destination can be read. */
export const launchItem: Shape<LaunchItem> = record({
  feature: optional(text),
  featurePathType: optional(number),
  path: optional(text),
  serverPath: optional(text),
  authenticate: optional(flag),
  icon: lenient(text),
  iconLabel: lenient(text),
  label: lenient(text),
  kvrtOnly: optional(flag),
  hideIfNotAuthenticated: optional(flag),
});

/** Paying with the phone, as the shell's shortcut and home start it. */
export const MOBILE_DEBIT: LaunchItem = {
  authenticate: true,
  feature: 'MobileDebit',
  featurePathType: VIEW_TYPES.VIEW_MOBILEDEBIT,
  icon: 'iconAlt-navMobileDebit',
  iconLabel: 'Quenby',
  label: 'Quenby',
  path: 'payment/payment_get_cards',
};

/** The host's page that tells how to reach the credit union. */
export const CONTACT_US: LaunchItem = {
  authenticate: false,
  feature: 'ContactUs',
  featurePathType: VIEW_TYPES.VIEW_SERVER,
  path: '',
  serverPath: '/ContactUs',
};

/** Home, launched through the shell. */
export const HOME: LaunchItem = {
  feature: 'Home',
  featurePathType: VIEW_TYPES.VIEW_HOME,
  authenticate: false,
  path: 'home',
  serverPath: '/',
};

/** A page of the host to which a text or a banner leads. The host itself asks for a sign-in where one is needed. */
export function hostPage(serverPath: string): LaunchItem {
  return { feature: 'HostPage', path: '', featurePathType: VIEW_TYPES.VIEW_SERVER, authenticate: false, serverPath };
}

/** The host's page with the activity of one account. */
export function accountDetails(serverPath: string): LaunchItem {
  const name = 'accountDetails';
  return { feature: name, path: name, featurePathType: VIEW_TYPES.VIEW_SERVER, authenticate: true, serverPath };
}
