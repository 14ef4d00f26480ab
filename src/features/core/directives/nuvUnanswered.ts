import { Component, computed, input } from '@angular/core';
import { BindingKind, lostAnswerText } from '../services/lostAnswers';
import { ZqMErrorMessage } from './zqMErrorMessage';

/** Says that the host may have acted, though its answer was lost. */
@Component({
  selector: 'nuv-unanswered',
  template: '<zq-m-error-message type="warnings" [message]="{ title: text() }" />',
  styles: ':host { display: contents; }',
  imports: [ZqMErrorMessage],
})
export class NuvUnanswered {
  readonly what = input.required<BindingKind>();

  readonly text = computed(() => lostAnswerText(this.what()));
}
