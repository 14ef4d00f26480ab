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
  Edit: 'Modifier',
  Remove: 'Supprimer',
  Previous: 'Précédent',
  Next: 'Suivant',
  Loading: 'Chargement',
  New: 'Nouveau',
  Select: 'Sélectionner',
  Transfer: 'Virement',
  Explanation: 'Explication',
  account: 'compte',
  Membership: 'Adhésion',
  'Nothing has been calculated yet.': 'Aucun calcul n’a encore été fait.',
  'No accounts': 'Aucun compte',
  'Some entries could not be shown.': 'Certaines entrées n’ont pas pu être affichées.',
  'No longer there': 'Élément introuvable',
  'It has been removed since the list was loaded.': 'Il a été supprimé depuis le chargement de la liste.',
  'Your changes have been saved.': 'Vos modifications ont été enregistrées.',
  'There is nothing to show.': 'Il n’y a rien à afficher.',
  'Try again': 'Réessayer',
  'There is nothing to choose from.': 'Il n’y a rien à choisir.',
  'Your acceptance could not be recorded. Please try again later.':
    'Votre acceptation n’a pas pu être enregistrée. Veuillez réessayer plus tard.',
  'This could not be loaded. Please try again later.': 'Le chargement a échoué. Veuillez réessayer plus tard.',
});

/** Whether the device is set to French. */
export function speaksFrench(): boolean {
  return navigator.language.toLowerCase().startsWith('fr');
}

export function markPageLanguage(): void {
  document.documentElement.lang = speaksFrench() ? 'fr-CA' : 'en';
}

/** French sets the colon off. */
export function withColon(label: string): string {
  return label + (speaksFrench() ? '\u00a0:' : ':');
}

/** Gives a fixed English phrase, or the format of a date, in the device's language. */
export function withFrench<English extends string>(french: Record<English, string>): (english: English) => string {
  return (english) => (speaksFrench() ? french[english] : english);
}
