/*
 * Turns a form's problems into one error box, which is hidden while there are none. Each new list
 * becomes messages, waits for the delay, and is merged with the list shown before it, so that
 * standing messages keep their places.
 */
import { Component, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { withFrench } from '@common/spoken';
import { Problem, messagesOf } from '@core/forms';
import { delay, map, scan } from 'rxjs';

const DELAY_MS = 200;

const words = withFrench({ 'Calculator Errors!': 'Erreurs dans la calculatrice!' });

/** What is wrong with an estimator, in the order in which it went wrong. It follows the fields a moment later. */
@Component({
  selector: 'formerrors',
  template: `@if (details().length) {
    <zq-m-error-message type="errors" [message]="{ title, details: details() }" />
  }`,
  host: { '[hidden]': '!details().length' },
  imports: [ZqMErrorMessage],
})
export class FormErrors {
  readonly data = input.required<readonly Problem[]>();

  readonly title = words('Calculator Errors!');

  private readonly lists = toObservable(this.data).pipe(map(messagesOf), delay(DELAY_MS), scan(oldestFirst, []));
  readonly details = toSignal(this.lists, { initialValue: [] });
}

/**
 * With [B, C] listed and [A, B] due the outcome is [B, A]: the set keeps B ahead of the newcomer
 * A, and the filter drops C.
 */
function oldestFirst(listed: readonly string[], due: readonly string[]): readonly string[] {
  return [...new Set([...listed, ...due])].filter((message) => due.includes(message));
}
