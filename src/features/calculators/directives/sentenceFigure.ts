import { Component, computed, input } from '@angular/core';
import { NuvFigure } from '@core/directives/nuvFigure';
import { RichText } from '@core/directives/richText';

const AMOUNT = /<strong>%1<\/strong>|%1/;

/** A sentence around one amount, which stands large on a line of its own: "You will have <strong>%1</strong> left." */
@Component({
  selector: 'nuv-sentence-figure',
  template: '<nuv-figure [label]="words()[0]" [amount]="amount()"><span [richText]="words()[1]"></span></nuv-figure>',
  imports: [NuvFigure, RichText],
})
export class SentenceFigure {
  readonly sentence = input.required<string | undefined>();
  readonly amount = input.required<string>();

  readonly words = computed(() => (this.sentence() ?? '').split(AMOUNT));
}
