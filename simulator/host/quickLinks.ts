/*
 * Looks up a page by its id and answers its name with an address below the root of the visit's
 * credit union.
 */
import { Methods } from './method';
import { refusal } from './answer';

/** The pages that a credit union's quick links name: what each is called, and where it lies. */
const pages: Record<string, readonly [name: string, path: string]> = {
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

export const quickLinkMethods: Methods = {
  quickLinksUrl: {
    get: ({ root }, { pageId }) => {
      // A missing id becomes the text "undefined", finds no page and is refused like an unknown
      // one.
      const page = pages[String(pageId)];
      if (!page) throw refusal(404);
      // The paths bring their own slash: MobileAppRates gives the root followed by "/app/Rates".
      return { name: page[0], link: `${root}/app${page[1]}` };
    },
  },
};
