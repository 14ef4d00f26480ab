/*
 * Draws one row whose button hands the click straight to the mortgage controller, which also
 * supplies the label.
 */
import { Component, inject } from '@angular/core';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { MortgageController } from '../controllers/MortgageController';

/** The way from a mortgage's results to the comparison. */
@Component({
  selector: 'nuv-mortgage-compare-row',
  template: `<button type="button" class="row" (click)="mortgage.compareMortgage()">
    <span class="grow strong" [richText]="mortgage.TextProperties.get('mortgageLinktoComparison.Label')"></span>
    <nuv-icon name="arrowRight" />
  </button>`,
  host: { class: 'rows' },
  imports: [NuvIcon, RichText],
})
export class MortgageCompareRow {
  /**
   * Required: the row can only be created where an injector within reach provides the controller.
   */
  readonly mortgage = inject(MortgageController);
}
