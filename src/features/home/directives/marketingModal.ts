/*
 * Shows a promotion and reports the member's choice through two outputs; it neither closes itself
 * nor launches anything, which is left to whoever opens it.
 */
import { Component, input, output } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvDialog } from '@core/directives/nuvDialog';
import { ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { ZqMTutorialCarousel } from '@core/directives/zqMTutorialCarousel';
import { ModalContents } from '../services/modalData';

/** A promotion: pictures, and a button to take it up or to leave it. */
@Component({
  selector: 'nuv-marketing-modal',
  templateUrl: '../html/marketingModal.html',
  styles: 'zq-m-tutorial-carousel { margin-block: auto; }',
  imports: [NuvDialog, ZqMFooterButtonBar, ZqMTutorialCarousel],
})
export class MarketingModal {
  /**
   * Angular throws when a required input is read before it is set, so title and contents must not
   * be read in field initializers or the constructor.
   */
  readonly title = input.required<string>();
  readonly contents = input.required<ModalContents>();
  readonly accept = output();
  readonly decline = output();

  readonly strings = { nextButtonLabel: spoken('Next'), previousButtonLabel: spoken('Previous') };
}
