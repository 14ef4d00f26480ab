import { withFrench } from '@common/spoken';

/** What the invoicing texts do not hold. */
export const words = withFrench({
  Days: 'jours',
  to: 'au',
  'No longer a draft': 'Ce n’est plus un brouillon',
  'This invoice has been finalized since you opened it, and can no longer be changed. It is shown as it was saved.':
    'Cette facture a été finalisée depuis que vous l’avez ouverte et ne peut plus être modifiée. La voici telle qu’elle a été enregistrée.',
  'This draft has been sent or deleted since you opened it. Please look for it in your invoices.':
    'Ce brouillon a été envoyé ou supprimé depuis que vous l’avez ouvert. Veuillez le chercher parmi vos factures.',
  'This draft has changed since you opened it, elsewhere or by your own last try. Replace it with what you see here?':
    'Ce brouillon a changé depuis que vous l’avez ouvert, ailleurs ou lors de votre dernier essai. Le remplacer par ce que vous voyez ici?',
  'Draft has changed': 'Brouillon modifié',
  Cancel: 'Annuler',
  Replace: 'Remplacer',
  'Your invoice is saved but has not been emailed. Please send it again before you sign out or close the app.':
    'Votre facture est enregistrée, mais n’a pas été envoyée par courriel. Envoyez-la de nouveau avant de vous déconnecter ou de fermer l’application.',
  'Your request for money has been sent, but the invoice could not be saved. Please send the invoice again from this screen.':
    'Votre demande d’argent a été envoyée, mais la facture n’a pas pu être enregistrée. Envoyez de nouveau la facture à partir de cet écran.',
  'EMAIL NOT CONFIRMED': 'COURRIEL NON CONFIRMÉ',
  'To request money, add an email address to the customer.':
    'Pour demander de l’argent, ajoutez une adresse de courriel au client.',
  'To request money, add an email address to your business.':
    'Pour demander de l’argent, ajoutez une adresse de courriel à votre entreprise.',
  'The total is too small to request money.': 'Le total est trop petit pour demander de l’argent.',
  'Money has already been requested for this invoice, with another total or email address. You can still send it without a request.':
    'De l’argent a déjà été demandé pour cette facture, avec un autre total ou une autre adresse de courriel. Vous pouvez encore l’envoyer sans demande.',
});
