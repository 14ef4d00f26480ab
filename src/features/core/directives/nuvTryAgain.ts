import { Component, input, output } from '@angular/core';
import { spoken } from '@common/spoken';

/** Stands below the word that something could not be loaded. */
@Component({
  selector: 'nuv-try-again',
  template: `<button type="button" class="main second" [attr.aria-busy]="isRunning()" (click)="again.emit()">
    @if (isRunning()) {
      <span class="spinner"></span>
    }
    {{ spoken('Try again') }}
  </button>`,
  // The button is laid out as the screen's own.
  styles: ':host { display: contents; }',
})
export class NuvTryAgain {
  readonly isRunning = input(false);
  readonly again = output();

  readonly spoken = spoken;
}
