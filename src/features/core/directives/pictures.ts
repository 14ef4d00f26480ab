/** The sprite's symbols and the words that the host's icon classes use for them. */
export const PICTURES: Record<string, string> = {
  accounts: 'accounts account accountSummary accountDetails',
  add: 'add plus',
  alert: 'alert warning',
  apply: 'apply mobileMortgageApp mortgageApp mortgage loan loans lending',
  arrowLeft: 'arrowLeft back',
  arrowRight: 'arrowRight forward next',
  atm: 'atm',
  backspace: 'backspace',
  bell: 'bell alerts',
  bill: 'bill bills payBill payBills payments payment',
  calculator: 'calculator calculators',
  calendar: 'calendar appointment',
  camera: 'camera deposit cheque',
  card: 'card cards creditCard tsys',
  'card-lock': 'cardLock tamsel crd',
  chart: 'chart trends budget moneyManager',
  chat: 'chat sms',
  check: 'check accept checkmark',
  clock: 'clock scheduled schedule pending',
  close: 'close decline cancel',
  directions: 'directions',
  document: 'document epost estatements statements',
  edit: 'edit pencil',
  error: 'error',
  filter: 'filter',
  fingerprint: 'fingerprint biometric touchId',
  globe: 'globe fullSite website int ift',
  help: 'help',
  'help-outline': 'helpOutline',
  home: 'home',
  info: 'info about',
  invite: 'invite referUs oaoLanding signUp',
  invoice: 'invoice invoicing',
  list: 'list',
  location: 'location',
  lock: 'lock logOut',
  'lock-open': 'lockOpen logIn',
  menu: 'menu',
  messages: 'messages message messageSummary mail email',
  money: 'money autodeposit exchange foreignExchange',
  more: 'more',
  open: 'open',
  people: 'people community',
  percent: 'percent rates rate',
  person: 'person profile contacts',
  phone: 'phone contact contactUs',
  pie: 'pie spending spendings',
  pin: 'pin findUs findBranch findBranchAtm map',
  refresh: 'refresh',
  reminder: 'reminder reminders',
  remove: 'remove',
  reply: 'reply',
  request: 'request requestMoney',
  search: 'search',
  send: 'send eTransfer interac',
  settings: 'settings gear',
  shield: 'shield privacy security',
  shop: 'shop pos',
  shut: 'shut collapse',
  sprout: 'sprout quibGrow openAccount',
  star: 'star rewards memberReward',
  success: 'success',
  tap: 'tap mobileDebit mobileDebitTmp',
  transfer: 'transfer transfers transferMoney',
  trash: 'trash delete',
  umbrella: 'umbrella insurance',
  vote: 'vote voting onlineVoting',
  wallet: 'wallet applePay',
  waves: 'waves transmit',
};

/**
 * `PICTURES` has no such key, so no word leads here. `pictureOf` falls back to it when no class is
 * recognised, an empty string included.
 */
const UNKNOWN = 'apps';

/** Classes whose last word means something else than elsewhere. */
const byClass = new Map([['iconAlt-sm_close', 'shut']]);
/**
 * Turns the table round, from word to symbol: "payBill" becomes the key "paybill" for `bill`. A
 * word listed under two symbols would go to the later one, as a Map keeps the last entry for a
 * key. Words must be parted by single spaces: a double one would add an empty key, which a class
 * without letters would then match.
 */
const byWord = new Map(
  Object.entries(PICTURES).flatMap(([symbol, words]) =>
    words.split(' ').map((word) => [word.toLowerCase(), symbol] as const),
  ),
);

/** The symbol for classes such as "iconAlt-navAlerts", "iconAlt-sm_list" or "icon-sm-home"; a neutral one for others. */
export function pictureOf(iconClass: string): string {
  // A leading "#" names the symbol itself; the rest is returned as it is, without a look at the
  // table.
  if (iconClass.startsWith('#')) return iconClass.slice(1);
  // The first class with a known word decides, so the order of classes in the string matters.
  for (const name of iconClass.split(/\s+/)) {
    // "iconAlt-navAlerts" loses "iconAlt-nav" and leaves "Alerts", found as "alerts": `bell`.
    // "icon-card-lock" loses "icon-", then its hyphen, and "cardlock" gives `card-lock`.
    const word = name.replace(/^icon(Alt)?-(sm[-_]|nav|tamsel-icon-)?/, '').replace(/[^a-z]/gi, '');
    // The whole class goes first: by its word alone, "iconAlt-sm_close" would give `close` instead
    // of `shut`.
    const found = byClass.get(name) ?? byWord.get(word.toLowerCase());
    if (found) return found;
  }
  return UNKNOWN;
}
