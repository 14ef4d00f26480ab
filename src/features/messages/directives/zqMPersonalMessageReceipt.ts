/*
 * Tells the member whom to call after a reply and leads back to the index. The button and the
 * device's back key share one method, so both end in the same place.
 */
import { Component, computed, inject, input } from '@angular/core';
import { onBack } from '@common/onBack';
import { Properties } from '@common/properties';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { RichText } from '@core/directives/richText';
import { Navigation } from '@navigation/navigation';

const NO_PHONE = 'your branch';

/** A reply has been sent. Every way back leads past the answered message to the index. */
@Component({
  selector: 'zq-m-personal-message-receipt',
  templateUrl: './html/zq-m-personal-message-receipt.html',
  styles: ':host { display: contents; }',
  imports: [NuvOutcome, RichText],
})
export class ZqMPersonalMessageReceipt {
  private readonly navigation = inject(Navigation);

  readonly textProperties = input.required<Properties>();

  readonly instructions = computed(() => {
    const texts = this.textProperties();
    // An empty phone number falls back as well as a missing one, which `??` would let through. The
    // sentence then ends in "please call your branch."
    const whomToCall = texts.getText('Global.CreditUnion.Phone') || NO_PHONE;
    return texts.get('StepReceipt.BottomInstructions', [whomToCall]);
  });

  constructor() {
    // Registered while the component is constructed, so the key is taken over as soon as the
    // receipt exists.
    onBack(() => this.backToMessages());
  }

  backToMessages(): void {
    void this.navigation.goBackTo('app.messages.index');
  }
}
