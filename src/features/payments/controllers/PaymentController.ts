import { Component, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvTransition } from '@core/services/nuvTransition';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { logoOf } from '../directives/paymentLogo';
import { ImageData } from '../services/sdkServicePaymentImage';

/** The frame of the mobile-debit screens, which take their texts and pictures from it. */
@Component({ selector: 'nuv-payment', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class PaymentController implements ScreenLifecycle {
  private readonly nuvTransition = inject(NuvTransition);

  readonly TextProperties = resolved<Properties>('_TextProperties');
  readonly jsonImageData = resolved<ImageData>('getImageData');
  readonly interacLog = logoOf(this.jsonImageData['Interac.Logo']);

  /** The shell may launch any of the screens. */
  onEnterWithin(): void {
    this.nuvTransition.transitionEnd();
  }
}
