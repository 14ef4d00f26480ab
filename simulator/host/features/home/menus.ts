/*
 * Builds the launch items for the home page and for the side menu. Both methods hand launchItems a
 * list of feature names, and it looks each one up in the shared places table, fills in defaults
 * and finds a label in the visitor's language. The lists decide which items appear and in what
 * order, while the table alone describes where each leads, so a change to a place shows in both
 * menus that name it.
 */
import { HostFeature } from '../../feature';
import { shippedTexts } from '../../texts';
import type { Visit } from '../../visit';

/** A launch item without its label. The types: 0 home, 1 local screen, 2 page of this host, 3 mobile debit, 4 deposit, 6 branch finder, 7 browser, 10 outside page. */
interface Place {
  /**
   * Required, like path and icon, because launchItems has no default for it.
   */
  readonly featurePathType: number;
  readonly path: string;
  readonly icon: string;
  /**
   * Sent as an empty string where a place has none, as with most local screens.
   */
  readonly serverPath?: string;
  /**
   * Left out means false. Places that need it get it by spreading member or memberOnly.
   */
  readonly authenticate?: boolean;
  /**
   * Set through memberOnly, and so found together with authenticate.
   */
  readonly hideIfNotAuthenticated?: boolean;
  /**
   * True for Invoicing alone, and sent as false for the other places.
   */
  readonly kvrtOnly?: boolean;
  /** Where the labels that ship with the app have none. */
  readonly label?: readonly [english: string, french: string];
}

/**
 * For places that need a signed-in member but stay listed for others, since the hide flag keeps
 * its default of false.
 */
const member = { authenticate: true };
/**
 * Differs from member in the hide flag alone. Moving a place between the two changes its listing,
 * not its need to sign in.
 */
const memberOnly = { authenticate: true, hideIfNotAuthenticated: true };

/**
 * The key does three jobs: the lists below refer to it, the app receives it as the item's feature,
 * and it finds the shipped label where the place has none of its own. Renaming a key therefore
 * means changing the lists, and a place such as Alerts would also lose its label unless the label
 * file has the new name.
 */
const places: Record<string, Place> = {
  Home: { featurePathType: 0, path: 'home', serverPath: '/', icon: 'navHome' },
  AccountSummary: {
    featurePathType: 2,
    path: 'accounts',
    serverPath: '/OnlineBanking/Accounts',
    icon: 'navAccounts',
    ...member,
  },
  Payments: { featurePathType: 1, path: 'paybills', icon: 'navPaybills', ...member },
  Transfer: {
    featurePathType: 2,
    path: 'transfers',
    serverPath: '/OnlineBanking/Transfers',
    icon: 'navTransfers',
    ...member,
  },
  Interac: {
    featurePathType: 2,
    path: 'etransfer',
    serverPath: '/OnlineBanking/Transfers/InteracTransfers/Send',
    icon: 'navETransfer',
    ...member,
  },
  Scheduled: {
    featurePathType: 2,
    path: '',
    serverPath: '/OnlineBanking/Scheduled',
    icon: 'navScheduled',
    ...memberOnly,
  },
  MessageSummary2: {
    featurePathType: 1,
    path: 'messages',
    icon: 'navMessages',
    label: ['Messages', 'Messages'],
    ...member,
  },
  Alerts: { featurePathType: 1, path: 'alerts', icon: 'navAlerts', ...member },
  Deposit: { featurePathType: 4, path: 'deposit', icon: 'navDeposit', ...member },
  Trends2: { featurePathType: 1, path: 'spending', icon: 'navSpending', ...member },
  Calculator2: { featurePathType: 1, path: 'calculators', icon: 'navCalculators' },
  FindBranchATM3: { featurePathType: 6, path: 'FindBranchATM', icon: 'navFindUs' },
  Rates: { featurePathType: 2, path: '', serverPath: '/Rates', icon: 'navRates' },
  ContactUs: { featurePathType: 2, path: '', serverPath: '/ContactUs', icon: 'navContact' },
  Settings: {
    featurePathType: 2,
    path: 'settings',
    serverPath: '/OnlineBanking/Settings',
    icon: 'navSettings',
    ...member,
  },
  MobileDebit: { featurePathType: 3, path: 'payment/payment_get_cards', icon: 'navMobileDebit', ...member },
  ApplePay: {
    featurePathType: 2,
    path: '',
    serverPath: '/ApplePay',
    icon: 'navApplePay',
    label: ['Apple Pay', 'Apple Pay'],
  },
  Tamsel: { featurePathType: 1, path: 'tamsel', icon: 'navTamsel', ...memberOnly },
  OnlineVoting: { featurePathType: 1, path: 'voting', icon: 'navVoting', ...memberOnly },
  Epost: { featurePathType: 1, path: 'epost', icon: 'navEpost', ...memberOnly },
  Invoicing: { featurePathType: 1, path: 'invoicing', icon: 'navInvoicing', ...member, kvrtOnly: true },
  QuibGrow: {
    featurePathType: 1,
    path: 'quibgrow',
    icon: 'navQuibGrow',
    label: ['Open an Account', 'Ouvrir un compte'],
    ...memberOnly,
  },
  Autodeposit: {
    featurePathType: 1,
    path: 'autodeposit',
    icon: 'navAutodeposit',
    label: ['Autodeposit', 'Dépôt automatique'],
    ...memberOnly,
  },
  BiometricLogin: {
    featurePathType: 1,
    path: 'biometric',
    icon: 'navBiometric',
    label: ['Face/Touch ID', 'Face/Touch ID'],
    ...memberOnly,
  },
  etransfers: {
    featurePathType: 1,
    path: 'etransfers',
    icon: 'navRequestMoney',
    label: ['Request Money', 'Demande de fonds'],
    ...memberOnly,
  },
  Ift: {
    featurePathType: 1,
    path: 'ift',
    icon: 'navIft',
    label: ['International Transfer', 'Virement international'],
    ...memberOnly,
  },
  MoneyManager: {
    featurePathType: 1,
    path: 'moneymanager',
    icon: 'navMoneyManager',
    label: ['Money Manager', 'Gestionnaire financier'],
    ...memberOnly,
  },
  Lending: {
    featurePathType: 1,
    path: 'lending',
    icon: 'navLending',
    label: ['Loan Application', 'Demande de prêt'],
    ...memberOnly,
  },
  MemberReward: {
    featurePathType: 1,
    path: 'memberreward',
    icon: 'navMemberReward',
    label: ['Member Rewards', 'Récompenses'],
    ...memberOnly,
  },
  Insurance: { featurePathType: 10, path: '', serverPath: 'https://example.com/', icon: 'navInsurance' },
  Privacy: { featurePathType: 2, path: '', serverPath: '/PrivacySecurity', icon: 'navPrivacy' },
  About: { featurePathType: 2, path: '', serverPath: '/AboutUs', icon: 'navAbout' },
  FullSite: { featurePathType: 7, path: '', serverPath: '/', icon: 'navFullSite' },
};

/**
 * Items go out in this order. The names are plain strings, so the type check does not catch a
 * misspelled one. It would have no entry in places, and taking that entry apart would throw and
 * fail the whole list.
 */
const HOME = [
  'AccountSummary',
  'Payments',
  'Transfer',
  'MessageSummary2',
  'Alerts',
  'Deposit',
  'Trends2',
  'Calculator2',
  'FindBranchATM3',
  'Interac',
  'Scheduled',
  'Rates',
  'ContactUs',
  'Settings',
  'MobileDebit',
  'ApplePay',
  'Invoicing',
  'QuibGrow',
  'OnlineVoting',
  'Tamsel',
  'Epost',
  'etransfers',
  'Ift',
  'MoneyManager',
  'Lending',
  'MemberReward',
  'Insurance',
];
/**
 * Has its own order and its own choice: Home, Autodeposit and BiometricLogin, for example, are
 * here and not on the home page, while Insurance is on the home page alone.
 */
const MENU = [
  'Home',
  'AccountSummary',
  'Payments',
  'Transfer',
  'Interac',
  'etransfers',
  'Autodeposit',
  'Ift',
  'Scheduled',
  'Deposit',
  'MessageSummary2',
  'Alerts',
  'Trends2',
  'MoneyManager',
  'Calculator2',
  'Invoicing',
  'MobileDebit',
  'ApplePay',
  'Tamsel',
  'QuibGrow',
  'Lending',
  'MemberReward',
  'OnlineVoting',
  'Epost',
  'Rates',
  'FindBranchATM3',
  'ContactUs',
  'BiometricLogin',
  'Settings',
  'Privacy',
  'About',
  'FullSite',
];

export const menus: HostFeature = {
  methods: {
    homePageSetup: { get: (visit) => launchItems(visit, HOME) },
    hamburgerMenuSetup: { get: (visit) => launchItems(visit, MENU) },
  },
};

/**
 * The labels are loaded once for the whole list, before the mapping, which can then run without
 * waiting.
 */
async function launchItems({ say, language }: Visit, features: readonly string[]) {
  const labels = await shippedTexts('home/data/hamburger-label-properties', language);
  return features.map((feature) => {
    // Label and icon are taken out first because they are not sent as they stand: the icon gets a
    // prefix and the label becomes iconLabel. The defaults come before the spread so that the
    // place's own values win. Alerts, for example, keeps authenticate true, gets false for the
    // other two flags and an empty serverPath, and its icon becomes "iconAlt-navAlerts".
    const { label, icon, ...place } = places[feature];
    return {
      authenticate: false,
      kvrtOnly: false,
      hideIfNotAuthenticated: false,
      serverPath: '',
      ...place,
      feature,
      icon: `iconAlt-${icon}`,
      iconLabel: label ? say(...label) : labels[feature],
    };
  });
}
