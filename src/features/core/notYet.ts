import { isFrench } from '@common/spoken';
import { NuvState } from '@navigation/state';

/** Says that a part of the app is still to come. */
export function notYet(): string {
  return isFrench() ? 'Cette partie de l’app n’est pas encore prête.' : 'This part of the app is not ready yet.';
}

type Title = readonly [english: string, french: string];

/** The places that menus, banners, the shell and other screens lead to. A feature that brings its own screens takes its line away. */
const toCome: readonly (readonly [Title, Readonly<Record<string, string>>])[] = [
  [['Pay Bills', 'Facture à payer'], { payBills: '/paybills', 'payBills.index': '/index' }],
  [['Request Money', 'Demande de fonds'], { etransfers: '/etransfers', 'etransfers.step1': '/step1' }],
  [
    ['Fulfill Money Request', 'Répondre à une demande de fonds'],
    { fulfillMoneyRequest: '/fulfillMoneyRequest?requestId', 'fulfillMoneyRequest.step1': '/step1' },
  ],
  [
    ['Autodeposit', 'Dépôt automatique'],
    { autodeposit: '/autodeposit', autoAddEmail: '/autoAddEmail', 'autoAddEmail.step1': '/step1' },
  ],
  [['International Transfer', 'Virement international'], { ift: '/ift' }],
  [['Alerts', 'Alertes'], { alerts: '/alerts', 'alerts.history_tab': '/alerts_tab_history' }],
  [['Messages', 'Messages'], { messages: '/messages', 'messages.index': '/index' }],
  [['Epost', 'postel'], { epost: '/epost' }],
  [
    ['Quenby', 'Quenby'],
    {
      payment: '/payment',
      'payment.payment_cards': '/payment_get_cards',
      'payment.payment_get_cards_start': '/payment_get_cards_start',
      'payment.payment_cards_errors': '/payment_cards_errors',
      'payment.payment_current_passcode_errors': '/payment_current_passcode_errors',
      'payment.payment_settings': '/payment_settings',
    },
  ],
  [['TamSel', 'TamSel'], { tamsel: '/tamsel' }],
  [['Credit Card', 'Carte de crédit'], { tsys: '/tsys?accountId&cardHolder&statementPeriod' }],
  [['Spending', 'Dépenses'], { spending: '/spending', 'spending.home': '' }],
  [
    ['Money Manager', 'Gestionnaire financier'],
    { moneymanager: '/moneymanager', moneymanager_consent: '/moneymanager_consent?title&widget' },
  ],
  [['Calculators', 'Calculatrices'], { calculators: '/calculators' }],
  [['Invoicing', 'Facturation'], { invoicing: '/invoicing' }],
  [['Loan Application', 'Demande de prêt'], { lending: '/lending', 'lending.router': '/router' }],
  [['Open an Account', 'Ouvrir un compte'], { quibgrow: '/quibgrow' }],
  [['Online Voting', 'Vote'], { voting: '/voting' }],
  [['Member Rewards', 'Récompenses'], { memberReward: '/memberreward' }],
  [
    ['Find Us', 'Nous trouver'],
    {
      findBranchAtm: '/FindBranchATM?lat&lon&filter&searchText&uid',
      findBranchAtmDetail: '/FindBranchATM/detail/:uid?loadedFromMap&filter&searchText&lat&lon',
    },
  ],
];

export function statesToCome(): NuvState[] {
  return toCome.flatMap(([[english, french], routes]) =>
    Object.entries(routes).map(([name, url]): NuvState => {
      const first = Object.keys(routes).find((other) => other.startsWith(`${name}.`));
      if (first) return { name: `app.${name}`, url, redirectTo: `app.${first}` };
      return {
        name: `app.${name}`,
        url,
        cache: false,
        loadComponent: () => import('./controllers/NotYetController').then((file) => file.NotYetController),
        resolve: { title: () => (isFrench() ? french : english) },
      };
    }),
  );
}
