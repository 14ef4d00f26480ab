import { Component, input } from '@angular/core';
import { spoken } from '@common/spoken';

/** Turns while the member waits, and says so to a screen reader. */
@Component({
  selector: 'nuv-spinner',
  template: '',
  host: { class: 'spinner', role: 'status', '[attr.aria-label]': 'label()' },
})
export class NuvSpinner {
  readonly label = input(spoken('Loading'));
}
