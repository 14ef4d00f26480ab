/*
 * Holds the English and French warnings for writes whose outcome is unknown, and hands out the one
 * in the member's language. A caller that has only a plain string first narrows it with
 * `isBindingKind`, and then passes the kind to `lostAnswerText`. The table is the single source:
 * the type, the check and the lookup all derive from its keys, so a new entry extends all three at
 * once. Nothing here records or repeats a write; it only supplies words.
 */
import { speaksFrench } from '@common/spoken';

/**
 * The kinds of writes that must not happen twice, each with what the member is told when an answer was lost: that it may
 * have happened, and what to check. No text store has words for this, and a credit union's own texts would replace shipped ones.
 */
const LOST = {
  approval: [
    'No answer came to an approval, and it may have gone through. Please check your transactions and your account.',
    'Aucune réponse à une approbation, qui a peut-être été reçue. Vérifiez vos opérations et votre compte.',
  ],
  autodeposit: [
    'No answer came to your change to Autodeposit, and it may have been made. Please check your Autodeposit settings before you make it again.',
    'Aucune réponse à votre changement au dépôt automatique, qui a peut-être été fait. Vérifiez-en les paramètres avant de le refaire.',
  ],
  ballot: [
    'No answer came, and your ballot may have been cast. Please open the election again to see whether it still takes your vote.',
    'Aucune réponse : votre bulletin a peut-être été déposé. Rouvrez l’élection pour voir si elle accepte encore votre vote.',
  ],
  business: [
    'No answer came, and your business information may have been saved. Please check it before you save it again.',
    'Aucune réponse : les renseignements de votre entreprise ont peut-être été enregistrés. Vérifiez-les avant de les enregistrer de nouveau.',
  ],
  cardLock: [
    'No answer came, and your card may have been changed. Please check its settings before you change them again.',
    'Aucune réponse : votre carte a peut-être été modifiée. Vérifiez-en les réglages avant de les changer de nouveau.',
  ],
  customer: [
    'No answer came, and a customer may have been saved. Please check your customers before you save one again.',
    'Aucune réponse : un client a peut-être été enregistré. Vérifiez vos clients avant d’en enregistrer un de nouveau.',
  ],
  enrolment: [
    'No answer came, and your registration for invoicing may have changed. Please check it before you change it again.',
    'Aucune réponse : votre inscription à la facturation a peut-être changé. Vérifiez-la avant de la changer de nouveau.',
  ],
  invoice: [
    'No answer came, and an invoice may have been saved or sent. Please check your invoices and e-Transfers before you try again.',
    'Aucune réponse : une facture a peut-être été enregistrée ou envoyée. Vérifiez vos factures et vos virements avant de réessayer.',
  ],
  loanApplication: [
    'No answer came, and your loan application may have been submitted. Please open it again to see where it stands.',
    'Aucune réponse : votre demande de prêt a peut-être été soumise. Ouvrez-la de nouveau pour voir où elle en est.',
  ],
  loanDocuments: [
    'No answer came, and your proof of income may have been handed in. Please open your loan application again to see where it stands.',
    'Aucune réponse : votre preuve de revenu a peut-être été remise. Ouvrez de nouveau votre demande de prêt pour voir où elle en est.',
  ],
  loanFunding: [
    'No answer came, and the account for your loan may have been set. Please open your loan application again to see where it stands.',
    'Aucune réponse : le compte de votre prêt a peut-être été choisi. Ouvrez de nouveau votre demande de prêt pour voir où elle en est.',
  ],
  loanOffer: [
    'No answer came, and the loan offer may have been accepted. Please open your loan application again to see where it stands.',
    'Aucune réponse : l’offre de prêt a peut-être été acceptée. Ouvrez de nouveau votre demande de prêt pour voir où elle en est.',
  ],
  payee: [
    'No answer came, and this payee may have been added. Please check your payees before you add it again.',
    'Aucune réponse : ce bénéficiaire a peut-être été ajouté. Vérifiez vos bénéficiaires avant de l’ajouter de nouveau.',
  ],
  payment: [
    'No answer came to a payment, and it may have been made. Please check your account before you pay again.',
    'Aucune réponse à un paiement, qui a peut-être été effectué. Vérifiez votre compte avant de payer de nouveau.',
  ],
  phonePayments: [
    'No answer came, and this phone’s set-up for payments may have changed. Please check it before you try again.',
    'Aucune réponse : la configuration des paiements de ce téléphone a peut-être changé. Vérifiez-la avant de réessayer.',
  ],
  profile: [
    'No answer came, and your Interac profile may have been made. Please check it before you make it again.',
    'Aucune réponse : votre profil Interac a peut-être été créé. Vérifiez-le avant de le créer de nouveau.',
  ],
  rejection: [
    'No answer came to a rejection, and it may have gone through. Please check your transactions.',
    'Aucune réponse à un rejet, qui a peut-être été reçu. Vérifiez vos opérations.',
  ],
  reply: [
    'No answer came, and your message may have been sent. Please send it again only if you hear nothing.',
    'Aucune réponse : votre message a peut-être été envoyé. Ne le renvoyez que si vous restez sans nouvelles.',
  ],
  request: [
    'No answer came to a request for money, and it may have been sent. Please check your e-Transfers before you ask again.',
    'Aucune réponse à une demande d’argent, qui a peut-être été envoyée. Vérifiez vos virements avant de la refaire.',
  ],
  tax: [
    'No answer came, and a tax may have been saved or deleted. Please check your taxes before you try again.',
    'Aucune réponse : une taxe a peut-être été enregistrée ou supprimée. Vérifiez vos taxes avant de réessayer.',
  ],
} as const;

/**
 * The union of the table's keys, such as 'payment' or 'cardLock'. Renaming or removing an entry
 * turns each typed use of the old name into a compile error, but a name that arrives as a plain
 * string is caught only by the check below.
 */
export type BindingKind = keyof typeof LOST;

/**
 * Narrows a name known only at run time. The match is exact: 'payment' passes, while 'Payment' and
 * an empty text do not.
 */
export function isBindingKind(name: string): name is BindingKind {
  // Own keys only, because the table is an ordinary object that inherits names such as 'toString'.
  // With `in`, that name would pass as a kind, and taking its text apart as a pair would then
  // throw.
  return Object.hasOwn(LOST, name);
}

/**
 * Has no fallback: a name forced into the type without the check finds no pair, and the line that
 * takes the pair apart throws.
 */
export function lostAnswerText(kind: BindingKind): string {
  // The position alone tells the languages apart: English first, French second. Both are plain
  // strings, so the compiler would accept an entry with the two swapped, and members would read
  // the wrong language.
  const [english, french] = LOST[kind];
  // The language is asked for on every call and not kept from when the module loaded, so the
  // choice follows whatever `speaksFrench` answers at that moment. For 'payment' a true answer
  // gives the text that begins "Aucune réponse à un paiement", and a false one the text that
  // begins "No answer came to a payment".
  return speaksFrench() ? french : english;
}
