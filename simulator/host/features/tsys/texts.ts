/*
 * Supplies the texts of the credit card pages that the host sets itself, chosen by the language of
 * the visit. The feature hands ownTexts over as the own part of its Tsys texts, beside a data
 * file. The English set holds just the two parts of one heading, while the French one covers
 * titles, labels, the filter and the error message.
 */
import { Texts } from '../../texts';
import { Visit } from '../../visit';

/**
 * The two parts leave room between them for a statement period, as in "Showing transactions for
 * the Jan 03, 2018 statement."
 */
const ENGLISH = { 'tsys.filteredHeading1': 'Showing transactions for the', 'tsys.filteredHeading2': 'statement.' };

/** The app ships these texts in English only. */
const FRENCH = {
  'tsys.pageTitle': 'Activité',
  'tsys.tabs.accounts': 'Comptes',
  'tsys.tabs.payBills': 'Factures',
  'tsys.tabs.transfers': 'Virement',
  'tsys.acctDetails': 'Détails du compte',
  'tsys.acctDetails.pymtInfo': 'Renseignements sur le paiement',
  'tsys.acctDetails.statementBalance': 'Solde du relevé',
  'tsys.acctDetails.minimumPayment': 'Paiement minimum',
  'tsys.acctDetails.paymentDue': 'Échéance',
  'tsys.acctDetails.acctSum': 'Sommaire du compte',
  'tsys.acctDetails.creditLimit': 'Limite de crédit',
  'tsys.acctDetails.availableCredit': 'Crédit disponible',
  'tsys.acctDetails.lastPayment': 'Dernier paiement',
  'tsys.acctDetails.lastPaymentDate': 'Date du dernier paiement',
  'tsys.acctDetails.currentBalance': 'Solde actuel',
  'tsys.acctDetails.brindleRewards': 'Récompenses Brindle',
  'tsys.acctDetails.totalPoints': 'Total des points',
  'tsys.acctDetails.pointsEarned': 'Points obtenus au dernier relevé',
  'tsys.acctDetails.visitRewards': 'Visiter Récompenses Brindle',
  'tsys.allTab': 'Tout',
  'tsys.filterTab': 'Filtrer',
  'tsys.showAllLabel': 'Opérations de la période en cours.',
  'tsys.pendingTransactions': 'Opérations en attente',
  'tsys.postedTransactions': 'Opérations inscrites',
  'tsys.noTransactions': 'Aucune opération pour la période en cours',
  'tsys.foreignCurrency': 'Devise étrangère :',
  'tsys.exchangeRate': 'Taux de change :',
  'tsys.loadMore': 'Afficher plus',
  'tsys.filter.pageTitle': 'Filtrer',
  'tsys.filter.statementPeriod': 'Période de relevé',
  'tsys.filter.currentPeriod': 'Période en cours',
  'tsys.filter.cardHolder': 'Titulaire',
  'tsys.filter.allCardHolders': 'Tous les titulaires',
  'tsys.filter.filterButtonLabel': 'Filtrer',
  'tsys.errorMessage':
    'Nous sommes désolés. Les renseignements sur votre carte de crédit ne sont pas disponibles. Veuillez réessayer plus tard.',
  'tsys.filteredHeading1': 'Opérations du relevé du',
};

/**
 * Any language other than fr gets the English set. The constants themselves are returned, not
 * copies, so a caller that changed one would change it for every later visit.
 */
export function ownTexts({ language }: Visit): Texts {
  return language === 'fr' ? FRENCH : ENGLISH;
}
