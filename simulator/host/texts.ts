import { readFile } from 'node:fs/promises';
import { brands } from './brands';
import { Methods } from './method';
import { refusal } from './answer';
import { Visit } from './visit';

type Texts = Record<string, unknown>;

interface Source {
  /** Files that also ship with the app, below `src/features`. */
  readonly files?: readonly string[];
  /** What only the host knows. */
  readonly own?: (visit: Visit) => Texts;
}

/** For any other feature the host has no texts, and the app takes those that ship with it. */
const sources: Record<string, Source> = {
  Arguments: {
    own: ({ brand, say }) => ({
      'Global.CreditUnion.Label': say(...brands[brand].name),
      'Global.CreditUnion.Phone': brands[brand].phone,
      'Global.Interac.Branding.Italicized': say('<i>Interac</i> e-Transfer', 'Virement <i>Interac</i>'),
      'Global.Certapay.Branding.Italicized': say('<i>Interac</i> e-Transfer', 'Virement <i>Interac</i>'),
    }),
  },
  HomePage: {
    files: ['home/data/home-text'],
    own: (visit) => (visit.brand === 'fennic' ? autodepositModal(visit) : {}),
  },
  IconLabel: { files: ['home/data/icon-label-properties'] },
  BiometricLogin: {
    files: ['core/data/biometric-login-error', 'biometric/data/biometric-text'],
    own: ({ say }) => ({
      'BiometricLoginAgreement.Text': say(
        '<p>With Face/Touch ID you sign in on this device without typing your Personal Access Code (PAC).</p><ul><li>Everybody whose face or fingerprint is registered on this device can then open your accounts.</li><li>Keep the device locked, and tell us at once when you lose it.</li></ul>',
        '<p>Avec Face/Touch ID, vous vous connectez sur cet appareil sans entrer votre code d’accès personnel (CAP).</p><ul><li>Toute personne dont le visage ou l’empreinte est enregistré sur cet appareil peut alors ouvrir vos comptes.</li><li>Gardez l’appareil verrouillé et avisez-nous dès que vous le perdez.</li></ul>',
      ),
      'BiometricPACDescription.Text': say(
        '<p>Enter your PAC once. It is sent to us and not kept on this device.</p>',
        '<p>Entrez votre CAP une seule fois. Il nous est transmis et n’est pas conservé sur cet appareil.</p>',
      ),
    }),
  },
  PaymentsControl: { own: () => ({ 'ApplePay.Enabled': 'true' }) },
  MarlowCustomDashboard: { files: ['marlowCustomized/data/dashboard-text'], own: marlowDashboard },
  ContextualHelp: { files: ['help/data/help-properties'] },
  MoneyManager: { files: ['moneyManager/data/moneymanager-properties'] },
  Calculators: {
    files: ['calculators/data/calculators-text'],
    own: ({ say }) => ({ 'CalculatorPage.title.Text': say('Calculators', 'Calculatrices') }),
  },
  CalculatorsControl: { files: ['calculators/data/calculators-control'] },
  CMHCRates: { files: ['calculators/data/cmhc-rates-control'] },
  ...calculator('MortgageCalculator', 'mortgage'),
  ...calculator('RespCalculator', 'resp'),
  ...calculator('TfsaCalculator', 'tfsa'),
  ...calculator('ForeignExchangeCalculator', 'fx'),
  ...calculator('RetirementCalculator', 'retirement'),
  ...calculator('RrifCalculator', 'rrif'),
  ...calculator('LoanCalculator', 'loan'),
  ...calculator('SavingsCalculator', 'savings'),
};

/** Each calculator has texts and settings. */
function calculator(feature: string, file: string): Record<string, Source> {
  return {
    [feature]: { files: [`calculators/data/${file}-text`] },
    [`${feature}Control`]: { files: [`calculators/data/${file}-control`] },
  };
}

export const textMethods: Methods = {
  appProperties: {
    get: async (visit, { feature, key }) => {
      const source = sources[String(feature)];
      if (!source) throw refusal(404);
      const files = await Promise.all((source.files ?? []).map((file) => shippedTexts(file, visit.language)));
      const texts = Object.assign({}, ...files, source.own?.(visit)) as Texts;
      const keys = String(key || '')
        .split(',')
        .filter(Boolean);
      return {
        keyValue: keys.length
          ? Object.fromEntries(keys.filter((name) => name in texts).map((name) => [name, texts[name]]))
          : texts,
      };
    },
  },
};

/** The texts of a file that ships with the app; what has no French text stays English. */
export async function shippedTexts(file: string, language: Visit['language']): Promise<Texts> {
  const english = await readTexts(`${file}.json`);
  return language === 'fr' ? { ...english, ...(await readTexts(`${file}_fr.json`).catch(() => ({}))) } : english;
}

async function readTexts(file: string): Promise<Texts> {
  return JSON.parse(await readFile(`src/features/${file}`, 'utf8')) as Texts;
}

function autodepositModal({ say }: Visit): Texts {
  return {
    'Modal.enabled': 'true',
    'Modal.Title': say('Autodeposit', 'Dépôt automatique'),
    'Modal.carousel.1.imageUrl': '/SharedContent/Images/autodeposit-1.svg',
    'Modal.carousel.1.imageName': say(
      'Money arrives in your account by itself',
      'L’argent arrive seul dans votre compte',
    ),
    'Modal.carousel.2.imageUrl': '/SharedContent/Images/autodeposit-2.svg',
    'Modal.carousel.2.imageName': say('No question to answer', 'Aucune question à répondre'),
    'Modal.footerBtn.decline.label': say('Not now', 'Pas maintenant'),
    'Modal.footerBtn.decline.icon': 'iconAlt-sm_decline',
    'Modal.footerBtn.accept.label': say('Set up', 'Configurer'),
    'Modal.footerBtn.accept.icon': 'iconAlt-sm_accept',
  };
}

function marlowDashboard({ say }: Visit): Texts {
  const overlays = ['Pending', 'PendingFirstTime', 'DoesNotExist', 'OptedOut', 'GeneralError', 'ConnectionError'];
  return {
    'MarlowPFM.enabled': '1',
    'CDIC.Badge.Path': '/SharedContent/Images/deposit-insurance.svg',
    'CDIC.Badge.Link.URL': 'https://example.com/',
    'CDIC.Badge.URL.alt': say('Deposit insurance', 'Assurance-dépôts'),
    'CDIC.Badge.Text': say('Your deposits are <b>insured</b>.', 'Vos dépôts sont <b>assurés</b>.'),
    ...Object.fromEntries(
      overlays.flatMap((code) =>
        ['', 'Tablet.'].map((device) => [
          `${device}${code}.OverlayImage.Src`,
          `/DynamicContent/SharedContent/Images/MarlowPFM/${code}.svg`,
        ]),
      ),
    ),
  };
}
