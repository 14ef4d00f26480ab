/*
 * Holds the two address sections for the screens shown in its outlet and saves them in one
 * request. The screens edit the sections through the signals here and call the shared save when
 * they are done.
 */
import { Component, inject } from '@angular/core';
import { sectionOf } from '@core/forms';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { lendingHandleNav } from '../../../directives/lendingHandleNav';
import { lendingMoves } from '../../../services/lendingMoves';
import { ServiceLending } from '../../../services/serviceLending';
import { LendingApplicationController } from '../LendingApplicationController';

/** Around the address screens: the current and the previous address are saved together. */
@Component({ selector: 'nuv-lending-address', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class LendingApplicationAddressController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly moves = lendingMoves();

  readonly addressInfo = inject(LendingApplicationController).addressInfo;
  readonly current = sectionOf(this.addressInfo, 'currentAddress');
  /**
   * An application may have no previous address; the empty object then stands in for it, so the
   * previous address screen has something to edit.
   */
  readonly previous = sectionOf(this.addressInfo, 'previousAddress', {});

  readonly saveAddress = lendingHandleNav(async () => {
    const saved = await this.$serviceLending.saveAddressInfo(this.addressInfo());
    // The ids and parsed addresses from the answer are merged into the record, so a later save of
    // the same application carries them along.
    this.current.set({
      ...this.current(),
      hostId: saved.currentAddressHostId,
      parsedAddress: saved.parsedCurrentAddress,
    });
    // The record itself is asked, because the section falls back to an empty object and would not
    // tell whether a previous address was given.
    if (this.addressInfo().previousAddress) {
      this.previous.set({
        ...this.previous(),
        hostId: saved.previousAddressHostId,
        parsedAddress: saved.parsedPreviousAddress,
      });
    }
    await this.moves.go('app.lending.application.employment.currentEmployment');
  });
}
