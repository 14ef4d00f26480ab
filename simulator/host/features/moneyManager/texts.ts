/*
 * Supplies the money manager's texts for one visit, as a map from text key to wording. Some keys
 * are given for French alone, the others in both languages.
 */
import { Texts } from '../../texts';
import { Visit } from '../../visit';

/** The app ships with English texts only. */
const FRENCH = {
  'moneymanager.title': 'Gestionnaire Vellmor™',
  'moneymanager.subtitle': 'Outils de gestion financière',
  'spending.widget.title': 'Dépenses',
  'spending.widget.desc': 'Comprenez où va vraiment votre argent.',
  'budgets.widget.title': 'Budgets',
  'budgets.widget.desc': 'Établissez des budgets pour gérer vos finances au quotidien.',
  'addexternalaccounts.widget.title': 'Ajouter des comptes externes',
  'help.title': 'Aide',
  'help.desc': 'En savoir plus sur le gestionnaire Vellmor™',
  'moneymanager.consent.title': 'Entente sur les comptes externes',
  'moneymanager.consent.accept.label': 'Accepter',
  'moneymanager.consent.decline.label': 'Je refuse',
};

/**
 * For a language other than French the spread gets false, which adds no keys. The keys below it do
 * not occur in the French table, so the order of the two groups has no effect. The two consent
 * texts read as one sentence, and the second holds an HTML entity, so it has to be displayed as
 * markup.
 */
export function moneyManagerTexts({ language, say }: Visit): Texts {
  return {
    ...(language === 'fr' && FRENCH),
    'goals.widget.title': say('Goals', 'Objectifs'),
    'goals.widget.desc': say('See how your savings grow.', 'Voyez votre épargne grandir.'),
    'accounts.widget.title': say('View External Accounts', 'Voir les comptes externes'),
    'accounts.widget.desc': say('View your externally linked accounts', 'Consultez vos comptes externes liés'),
    'connections.widget.title': say('Add External Accounts', 'Ajouter des comptes externes'),
    'connections.widget.desc': say(
      'Add accounts from other financial institutions',
      'Ajoutez des comptes d’autres institutions financières',
    ),
    'moneymanager.consent.text1': say(
      'To show accounts that you hold elsewhere, our partner reads their balances and transactions on your behalf. By accepting, you agree to the',
      'Pour afficher les comptes que vous détenez ailleurs, notre partenaire en lit les soldes et les opérations en votre nom. En acceptant, vous consentez aux',
    ),
    'moneymanager.consent.text2': say('Terms of&nbsp;Use', 'conditions&nbsp;d’utilisation'),
  };
}
