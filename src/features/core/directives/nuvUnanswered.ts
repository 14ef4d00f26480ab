import { Component, input } from '@angular/core';
import { isFrench } from '@common/spoken';
import { ZqMErrorMessage } from './zqMErrorMessage';

/** No text store has words for this, and a credit union's own texts would replace shipped ones. */
const ENGLISH = {
  approval: 'No answer came, and your approval may have gone through. Please check your transactions and your account.',
  payment: 'No answer came, and this payment may have been made. Please check your account before you pay again.',
  request: 'No answer came, and this request may have been sent. Please check your e-Transfers before you ask again.',
};
const FRENCH = {
  approval: 'Aucune réponse : votre approbation a peut-être été reçue. Vérifiez vos opérations et votre compte.',
  payment: 'Aucune réponse : ce paiement a peut-être été effectué. Vérifiez votre compte avant de payer de nouveau.',
  request: 'Aucune réponse : cette demande a peut-être été envoyée. Vérifiez vos virements avant de la refaire.',
};

/** Says that the host may have acted, though its answer was lost. */
@Component({
  selector: 'nuv-unanswered',
  template: '<zq-m-error-message type="warnings" [message]="{ title: words[what()] }" />',
  styles: ':host { display: contents; }',
  imports: [ZqMErrorMessage],
})
export class NuvUnanswered {
  readonly what = input.required<keyof typeof ENGLISH>();

  readonly words = isFrench() ? FRENCH : ENGLISH;
}
