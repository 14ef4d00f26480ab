/*
 * Supplies the wording, settings and country names that the lending screens read by key. LISTS is
 * the one source for the choice lists: its keys become the `Options` settings and its values the
 * labels. English is put together first and translated as a whole, while the settings depend on
 * the bank's scenarios. Most of the tables are built once, when the module loads; the `own`
 * functions choose among them for each visit.
 */
import { TextSource, Texts } from '../../texts';
import french from './french.json';
import { loanDeclarations, loanPolling } from './scenarios';

/**
 * PERSONAL and TAX_ID build on this prefix, so a change here renames the keys of all three.
 */
const FORM = 'Lending.Application.Form';
const PERSONAL = `${FORM}.Personal.Info`;
const TAX_ID = `${PERSONAL}.Tax.Residency.Tax.Id`;

const YES_OR_NO = { true: 'Yes', false: 'No' };
/** The lists that do not ship with the app, each value with its label. */
const LISTS: Record<string, Record<string, string>> = {
  'Lending.Public.Account.Open.Questions.usCitizen': YES_OR_NO,
  [`${FORM}.Personal.Foreign.Tax.Resident`]: YES_OR_NO,
  [`${PERSONAL}.Us.Tax.Residency.Id.Type`]: { SSN: 'SSN (9 digits)', ITIN: 'ITIN (10 digits)', EIN: 'EIN (9 digits)' },
  [`${PERSONAL}.Foreign.Tax.Residency.Id.Type`]: {
    ITIN: 'Tax number (10 digits)',
    GIIN: 'GIIN (11 digits, 2 letters, 3 digits)',
  },
};
/**
 * Region codes as Intl.DisplayNames takes them; a code it cannot parse would make it throw.
 */
const COUNTRIES = ['AU', 'BR', 'CN', 'FR', 'DE', 'IN', 'IT', 'JP', 'MX', 'NG', 'PH', 'GB'];

const OWN_TEXTS = {
  'Lending.Error.Page.Title': 'Tavisk',
  'Lending.Error.Page.Message':
    'Sorry, we could not complete your request. Please open your loan application again later, or contact your branch.',
  'Lending.Dropdown.Default.Label': 'Select',
  'Lending.Income.FilesList.Label': 'Your files',
  'Lending.Funding.Details.Payment.Frequency.Dropdown.Placeholder.Label': 'Select an account',
  [`${FORM}.Loan.Info.Loan.Amount.Question`]: 'How much would you like to borrow?',
  [`${FORM}.Employment.Info.Job.Title.Label`]: 'Job Title',
  [`${FORM}.Employment.Info.Current.Job.Title.Required.Error.Message`]: 'Please enter your current job title.',
  [`${FORM}.Email.Info.Update.Label`]: 'Which email address should we use? We will send a code to it.',
  [`${TAX_ID}.US.Question.Label`]: 'Are you a citizen of the United States, or resident there for tax purposes?',
  [`${TAX_ID}.Other.Question.Label`]: 'Are you resident for tax purposes in any other country outside Canada?',
  [`${TAX_ID}.Countries.Label`]: 'Country of Tax Residence',
  [`${TAX_ID}.Type.Label`]: 'Identification Type',
  [`${TAX_ID}.Number.Label`]: 'Identification Number',
  [`${TAX_ID}.Us.Question.Required.Error.Message`]: 'Please indicate whether you pay tax in the United States.',
  [`${TAX_ID}.Other.Question.Required.Error.Message`]: 'Please indicate whether you pay tax in another country.',
  [`${TAX_ID}.Countries.Required.Error.Message`]: 'Please select your country of tax residence.',
  [`${TAX_ID}.Type.Required.Error.Message`]: 'Please select the type of your tax identification.',
  [`${TAX_ID}.Number.Required.Error.Message`]:
    'Please enter your tax identification number, without spaces or hyphens.',
};

/**
 * The values become one text joined by commas, in the order written above: 'SSN,ITIN,EIN' for the
 * first list of identification types.
 */
const listSettings = Object.entries(LISTS).map(
  ([list, labels]) => [`${list}.Options`, Object.keys(labels).join()] as const,
);
/**
 * Each label's key holds the list and the value, as in `….Us.Tax.Residency.Id.Type.SSN.Label`, so
 * a value renamed in LISTS changes in both places.
 */
const listLabels = Object.entries(LISTS).flatMap(([list, labels]) =>
  Object.entries(labels).map(([value, label]) => [`${list}.${value}.Label`, label] as const),
);

const BRISK_POLLING = {
  'Lending.Offer.Polling.Interval.In.Second': '0.2',
  'Lending.Offer.Polling.Timeout.In.Second': '60',
  'Lending.ESign.Polling.Interval.In.Second': '0.2',
  'Lending.ESign.Polling.Timeout.In.Second': '60',
};

/**
 * The key is the English text, not the name of the setting. Rewording a text above without its
 * entry in french.json leaves that text in English.
 */
const TRANSLATIONS = new Map<unknown, string>(Object.entries(french));

/** No French file ships with the app. The host translates by the English wording, which many keys share. */
function inFrench(english: Texts): Texts {
  // A text without a translation stays as it is.
  return Object.fromEntries(Object.entries(english).map(([key, text]) => [key, TRANSLATIONS.get(text) ?? text]));
}

export const texts: Record<string, TextSource> = {
  Lending: {
    files: ['lending/data/lending-text'],
    own({ language }, shipped) {
      // Later spreads win: our own texts replace shipped ones of the same key, and the list labels
      // come last. Translating after this covers all three.
      const english = { ...shipped, ...OWN_TEXTS, ...Object.fromEntries(listLabels) };
      return language === 'fr' ? inFrench(english) : english;
    },
  },
  LendingControl: {
    files: ['lending/data/lending-control'],
    own({ bank }) {
      // Settings are texts, so the flag becomes 'true' or 'false'.
      const isAsked = String(loanDeclarations.of(bank) === 'asked');
      // Under the usual polling the condition is false, and spreading false adds no keys.
      return {
        ...Object.fromEntries(listSettings),
        ...(loanPolling.of(bank) === 'brisk' && BRISK_POLLING),
        [`${PERSONAL}.PEP.Required`]: isAsked,
        [`${PERSONAL}.FATCA.Enabled`]: isAsked,
        [`${PERSONAL}.CRS.Enabled`]: isAsked,
      };
    },
  },
  country: {
    own({ language }) {
      // The names come in the visitor's language, so AU is Australia in English and Australie in
      // French.
      const names = new Intl.DisplayNames(language, { type: 'region' });
      const labels = COUNTRIES.map((code) => [`Country.choice.label.${code}`, names.of(code)] as const);
      return { 'Country.choices': COUNTRIES.join(), ...Object.fromEntries(labels) };
    },
  },
};
