import { Component, input } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { richPopup } from '@core/services/richPopup';

/** A help icon that explains a line. */
@Component({
  selector: 'zq-m-member-reward-hint',
  template: `<button
    type="button"
    class="round"
    [attr.aria-label]="name"
    [attr.aria-describedby]="about()"
    (click)="showHint(content())"
  >
    <nuv-icon name="helpOutline" />
  </button>`,
  styles: ':host { display: flex; margin: calc(-1 * var(--s2)); --icon: 1.25rem; }',
  imports: [NuvIcon],
})
export class ZqMMemberRewardHint {
  /** Markup. */
  readonly content = input.required<string>();
  /** The id of the label that it explains. */
  readonly about = input.required<string>();

  readonly name = spoken('Explanation');
  readonly showHint = richPopup();
}
