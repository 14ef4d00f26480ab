/*
 * Adds what one customized app asks of the host: addresses for its quick links, the texts of its
 * dashboard and a deposit insurance badge. A quick link is looked up in `linked` by its page id
 * and answered with a name and a full address. The dashboard texts name the path under which the
 * badge is registered as a picture, so the two must stay equal. Texts and badge follow the
 * visitor's language, but link names do not.
 */
import { html } from 'hono/html';
import { refusal } from '../answer';
import { HostFeature } from '../feature';
import { Markup } from '../layout';
import { Texts } from '../texts';
import { Visit } from '../visit';
import { overlayTexts } from './moneyManager/overlays';

/** The pages that a credit union's quick links name: what each is called, and where it lies. */
const linked: Record<string, readonly [name: string, path: string]> = {
  MobileAppCertapaySendTransfer: ['INTERAC e-Transfer', '/OnlineBanking/Transfers/InteracTransfers/Send'],
  MobileAppTransferMoney: ['Transfers', '/OnlineBanking/Transfers'],
  MobileAppPayments: ['Pay Bills', '/OnlineBanking/Payments'],
  MobileMortgageApp: ['Mortgage Application', '/MortgageApplication'],
  MobileAppRates: ['Rates', '/Rates'],
  MobileAppCalculators: ['Calculators', '/Calculators'],
  MobileAppSettings: ['Settings', '/OnlineBanking/Settings'],
  MobileAppInfo: ['About', '/AboutUs'],
  MobileAppDeposit: ['Deposit', '/Deposit'],
};

export const marlowCustomized: HostFeature = {
  methods: {
    quickLinksUrl: {
      get: ({ root }, { pageId }) => {
        // A missing id turns into the text 'undefined', which has no entry and so ends in the 404
        // too.
        const page = linked[String(pageId)];
        if (!page) throw refusal(404);
        // The paths begin with a slash, so MobileAppRates gives the root followed by /app/Rates.
        return { name: page[0], link: `${root}/app${page[1]}` };
      },
    },
  },
  texts: {
    MarlowCustomDashboard: { files: ['marlowCustomized/data/dashboard-text'], own: marlowDashboard },
  },
  pictures: { '/SharedContent/Images/deposit-insurance.svg': insuranceBadge },
};

/**
 * The overlay texts are spread last and win over an entry of the same key here.
 */
function marlowDashboard({ say }: Visit): Texts {
  return {
    'MarlowPFM.enabled': '1',
    'CDIC.Badge.Path': '/SharedContent/Images/deposit-insurance.svg',
    'CDIC.Badge.Link.URL': 'https://example.com/',
    'CDIC.Badge.URL.alt': say('Deposit insurance', 'Assurance-dépôts'),
    'CDIC.Badge.Text': say('Your deposits are <b>insured</b>.', 'Vos dépôts sont <b>assurés</b>.'),
    ...overlayTexts(),
  };
}

/**
 * SVG text does not wrap by itself, so the wording is cut in two by hand. In French the cut falls
 * at the hyphen of Assurance-dépôts.
 */
function insuranceBadge({ say }: Visit): Markup {
  return html`<svg
    xmlns="http://www.w3.org/2000/svg"
    viewBox="0 0 150 48"
    width="150"
    height="48"
    font-family="system-ui, sans-serif"
    font-size="14"
    font-weight="600"
  >
    <rect x="1" y="1" width="148" height="46" rx="9" fill="#fff" stroke="#1c6b3c" stroke-width="2" />
    <path d="M28 8l13 5v10c0 9-6 14-13 17-7-3-13-8-13-17V13z" fill="#1c6b3c" />
    <path
      d="M22 24l4.5 4.5L35 19.5"
      fill="none"
      stroke="#fff"
      stroke-width="3"
      stroke-linecap="round"
      stroke-linejoin="round"
    />
    <g fill="#16232b">
      <text x="51" y="21">${say('Deposit', 'Assurance-')}</text>
      <text x="51" y="38">${say('insurance', 'dépôts')}</text>
    </g>
  </svg>`;
}
