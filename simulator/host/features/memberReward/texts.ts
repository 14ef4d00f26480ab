/*
 * Puts together the texts of the reward screens for one visit. The credit union's own texts come
 * first, and for a visit in French the table here is laid over them. Two labels are taken from the
 * figures code instead of being written out here, so that both places keep the same wording.
 */
import { creditUnionTexts } from '../../creditUnionTexts';
import { Texts } from '../../texts';
import { Visit } from '../../visit';
import { AVAILABLE, BALANCE } from './figures';

/**
 * The keys must match those that the screens look up, since a misspelt key would simply be one
 * more entry that replaces nothing. The {0} marks go out as they stand, because nothing here fills
 * them in. The limits named in the error messages are wording only: this code checks no amount or
 * rate, so a change of the limits elsewhere has to be repeated here.
 */
const FRENCH: Texts = {
  'home.title': 'Récompenses',
  'save.title': 'Économiser',
  'save.saveWith': 'ÉCONOMISEZ avec les récompenses',
  'save.yearTitle': 'cette année',
  'save.monthsTitle': 'moyenne sur 12 mois',
  'earn.title': 'Gagner',
  'earn.earnWith': 'GAGNEZ avec les récompenses',
  'give.title': 'Donner',
  'give.giveWith': 'DONNEZ avec les récompenses',
  'disclaimer.title': 'Avis',
  'disclaimer.subtitle': 'récompenses',
  'disclaimer.content':
    '<p>La {0} ne garantit pas l’exactitude des soldes et des chiffres présentés. Pour des chiffres à jour, consultez les services en ligne ou notre centre de conseil.</p><p>Elle décline toute responsabilité quant à l’usage de ces écrans. Les résultats de la calculatrice sont des estimations, et non des conseils financiers.</p>',
  'disclaimer.confirm': 'J’ai lu et compris',
  'noReward.content':
    '<p>Nous sommes désolés : vos données de récompenses manquent.</p><p>Si vous venez d’adhérer, revenez dans un jour ou deux. Sinon, appelez-nous.</p><p><b>{0}</b></p>',
  'noReward.back': 'Retour',
  'calculator.title': 'CALCULATRICE DE RÉCOMPENSES',
  'calculator.invest': 'placer',
  'calculator.borrow': 'emprunter',
  'calculator.dividends': 'dividendes',
  'calculator.estimation': 'Ceci n’est qu’une estimation.',
  'calculator.disclaimer': 'Avis',
  'calculator.disclaimerContent': 'Les résultats sont approximatifs, et ne sont pas des conseils financiers.',
  'calculator.investAmount': 'Montant du placement',
  'calculator.loanMortgageAmount': 'Montant du prêt',
  'calculator.interestRate': 'Taux d’intérêt',
  'calculator.allocationRate': 'Taux de ristourne',
  'calculator.balanceAmount': 'Part de récompenses',
  'calculator.dividendRate': 'Taux de dividende',
  'calculator.calculateButton': 'CALCULER',
  'calculator.investLabel': 'Récompenses après un an de placement :',
  'calculator.borrowLabel': 'Récompenses après un an de prêt :',
  'calculator.dividendsLabel.part1': 'Récompenses après un an, pour',
  'calculator.dividendsLabel.part2': 'de solde :',
  'calculator.investAmount.errorMessage': 'Le placement doit être un nombre entier de 1 $ à 999 999 999 $.',
  'calculator.loanMortgageAmount.errorMessage': 'Le prêt doit être un nombre entier de 1 $ à 999 999 999 $.',
  'calculator.balanceAmount.errorMessage': 'La part doit aller de 1 $ à 999 999 999.99 $.',
  'calculator.interestRate.errorMessage': 'Le taux d’intérêt doit aller de 1 à 999.99.',
  'calculator.allocationRate.errorMessage': 'Le taux de ristourne doit aller de 1 à 999.99.',
  'calculator.dividendRate.errorMessage': 'Le taux de dividende doit aller de 1 à 999.99.',
  'calculator.balance.field.text': BALANCE[1],
  'calculator.availableBalance.field.text': AVAILABLE[1],
};

/**
 * Each call builds a new object, so a caller that changes the result does not alter the French
 * table for later visits.
 */
export function rewardTexts(visit: Visit): Texts {
  // The later spread wins: a key in both tables gets the French wording, and a key that is only in
  // the credit union's texts stays. For a visit in English the second part is empty, so the credit
  // union's texts go out unchanged.
  return { ...creditUnionTexts(visit), ...(visit.language === 'fr' ? FRENCH : {}) };
}
