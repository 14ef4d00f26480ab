import { withFrench } from '@common/spoken';

/** What the election's text store does not hold. */
export const words = withFrench({
  of: 'sur',
  Vote: 'Vote',
  Withdrawn: 'Candidature retirée',
  Chosen: 'Choisis',
  'at least': 'au moins',
  'at most': 'au plus',
  'The candidates have changed': 'Les candidats ont changé',
  'Your choice no longer fits the ballot. Please choose again.':
    'Votre choix ne convient plus au bulletin. Veuillez choisir de nouveau.',
});
