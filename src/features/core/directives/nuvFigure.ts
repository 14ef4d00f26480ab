import { Component, computed, input } from '@angular/core';
import { RichText } from './richText';

/** How wide a sign of an amount is, in parts of the font's size. */
const SIGN_WIDTH = 0.62;

/** The one amount that a review, a receipt or a result is about. The label may be markup; its content is the line below. */
@Component({
  selector: 'nuv-figure',
  template: `<div class="soft" [richText]="label()"></div>
    <div class="money" [style.--ems]="width()">{{ amount() }}</div>
    <div class="soft"><ng-content /></div>`,
  styles: `
    :host {
      container-type: inline-size;
    }
    .money {
      margin-block: var(--s1);
      font-size: min(2rem, 100cqi / var(--ems));
    }
  `,
  host: { class: 'card center' },
  imports: [RichText],
})
export class NuvFigure {
  readonly label = input<string>();
  /** As it is to be shown: `[amount]="total | zqcurrency"`. */
  readonly amount = input.required<string | null | undefined>();

  readonly width = computed(() => (this.amount()?.length || 1) * SIGN_WIDTH);
}
