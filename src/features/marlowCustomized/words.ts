import { withFrench } from '@common/spoken';

/** The home screen's fixed words, which no text store holds. */
export const words = withFrench({
  ' as ': ' comme ',
  'View our current rates': 'Voir nos taux actuels',
  'Apply for a mortgage': 'Demander un prêt hypothécaire',
  'Send us a message': 'Nous écrire',
  'Call us': 'Nous appeler',
  'Contact Us': 'Nous joindre',
  'Quick Links': 'Liens rapides',
  'Upcoming Bills & Transfers': 'Factures et virements à venir',
  'View %1 upcoming items': 'Tout afficher (%1)',
  '[on] MMM DD': '[le] DD MMM',
  ' available': ' disponibles',
  ' on hold': ' retenus',
  'No accounts to show right now.': 'Aucun compte à afficher en ce moment.',
});
