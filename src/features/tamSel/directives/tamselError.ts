/*
 * Turns the name of a fault into an error box with a fixed title and one line of detail, and
 * follows the fault when it changes.
 */
import { Component, computed, input } from '@angular/core';
import { Properties } from '@common/properties';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { resolved } from '@navigation/resolved';

/**
 * Each name is part of a text key: "LockFailure" leads to "Errors.LockFailure.Text".
 */
export type TamselFault = 'TamselNotAvailable' | 'NoCardsAvailable' | 'SaveChangesFailure' | 'LockFailure';

/** The error box of both screens. */
@Component({
  selector: 'nuv-tamsel-error',
  template: '<zq-m-error-message type="errors" [message]="message()" />',
  imports: [ZqMErrorMessage],
})
export class TamselError {
  private readonly texts = resolved<Properties>('_TextProperties');

  readonly fault = input.required<TamselFault>();

  readonly message = computed(() => ({
    title: this.texts.get('Errors.Title.Text'),
    details: [this.texts.get(`Errors.${this.fault()}.Text`)],
  }));
}
