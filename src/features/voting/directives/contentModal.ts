/*
 * Shows a heading at once and, below it, a spinner until the content arrives. It fetches nothing
 * itself and only reports the closing, so its opener supplies the text and removes it.
 */
import { Component, input, output } from '@angular/core';
import { NuvDialog } from '@core/directives/nuvDialog';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { RichText } from '@core/directives/richText';
import { ZqRelativeUrl } from '@core/filters/zqRelativeUrl';

/** A candidate's profile or the full text of a resolution, over the step. Heading and content are markup. */
@Component({
  selector: 'nuv-voting-content',
  template: `<nuv-dialog [title]="title()" (closed)="closed.emit()">
    <div class="content">
      <h3><span [richText]="heading()"></span></h3>
      @if (content() === undefined) {
        <div class="empty"><nuv-spinner /></div>
      } @else {
        <div class="card" [richText]="content() | zqRelativeUrl"></div>
      }
    </div>
  </nuv-dialog>`,
  imports: [NuvDialog, NuvSpinner, RichText, ZqRelativeUrl],
})
export class ContentModal {
  readonly title = input.required<string>();
  readonly heading = input.required<string>();
  /**
   * Must be bound even while there is nothing to show: undefined means still loading, whereas an
   * empty string ends the spinner.
   */
  readonly content = input.required<string | undefined>();

  readonly closed = output();
}
