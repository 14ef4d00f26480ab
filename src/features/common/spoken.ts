/** Names of controls for screen readers and other words that no text store holds. */
export const spoken = withFrench({
  Back: 'Retour',
  Menu: 'Menu',
  'Close menu': 'Fermer le menu',
  Close: 'Fermer',
  Clear: 'Effacer',
  Cancel: 'Annuler',
  'Choose a date': 'Choisissez une date',
  Day: 'Jour',
  Month: 'Mois',
  Remove: 'Supprimer',
  Previous: 'Précédent',
  Next: 'Suivant',
  Loading: 'Chargement',
  New: 'Nouveau',
  'Nothing has been calculated yet.': 'Aucun calcul n’a encore été fait.',
  'No accounts': 'Aucun compte',
  'Some entries could not be shown.': 'Certaines entrées n’ont pas pu être affichées.',
  'There is nothing to show.': 'Il n’y a rien à afficher.',
  'This could not be loaded. Please try again later.': 'Le chargement a échoué. Veuillez réessayer plus tard.',
});

export function isFrench(): boolean {
  return navigator.language.toLowerCase().startsWith('fr');
}

/** Gives a fixed English phrase in the device's language. */
export function withFrench<English extends string>(french: Record<English, string>): (english: English) => string {
  return (english) => (isFrench() ? french[english] : english);
}
