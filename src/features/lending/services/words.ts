import { withFrench } from '@common/spoken';

/** The few sentences that no text store holds, and the form of a date within them. They stand among the host's texts, which may be French. */
export const words = withFrench({
  'MMMM Do YYYY': 'D MMMM YYYY',
  'Please log in to apply for a loan.': 'Veuillez vous connecter pour demander un prêt.',
  'This payment frequency is not offered for your loan. Please choose another.':
    'Cette fréquence n’est pas offerte pour votre prêt. Veuillez en choisir une autre.',
  'You have no account that can receive this loan. Please contact your branch.':
    'Aucun de vos comptes ne peut recevoir ce prêt. Veuillez joindre votre succursale.',
});
