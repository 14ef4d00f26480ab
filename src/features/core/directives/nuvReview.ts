import { Component, booleanAttribute, input, output } from '@angular/core';
import { RichText } from './richText';

let count = 0;

/**
 * What the member is about to send, or has sent, as rows of a label and a value. Heading and labels may be markup.
 *
 *     <nuv-review>
 *       <nuv-row [label]="texts.get('From')">{{ account.description }}</nuv-row>
 *     </nuv-review>
 */
@Component({
  selector: 'nuv-review',
  templateUrl: './html/nuv-review.html',
  styleUrl: './html/nuv-review.css',
  imports: [RichText],
})
export class NuvReview {
  readonly heading = input<string>();
  /** The label of a button beside the heading, with which the member goes back to change these values. */
  readonly editLabel = input<string>();
  /** Each label stands over its value. */
  readonly stacked = input(false, { transform: booleanAttribute });

  readonly edit = output();

  readonly headingId = `nuv-review-${++count}`;
}

/** A label and, as its content, the value. A value too long for the line goes below the label. */
@Component({
  selector: 'nuv-row',
  template: '<span class="soft" [richText]="label()"></span>&ngsp;<div class="value"><ng-content /></div>',
  styleUrl: './html/nuv-row.css',
  host: { class: 'row' },
  imports: [RichText],
})
export class NuvRow {
  readonly label = input.required<string | undefined>();
}

export const REVIEW = [NuvReview, NuvRow] as const;
