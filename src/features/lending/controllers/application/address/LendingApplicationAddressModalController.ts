import { Component, inject } from '@angular/core';
import { originOf } from '@common/asItCame';
import { NuvObject } from '@common/nuvObject';
import { oneAtATime } from '@common/oneAtATime';
import { LendingChoice } from '../../../directives/lendingChoice';
import { LENDING_STEP } from '../../../directives/lendingStep';
import { ADDRESS_FIELDS, Address } from '../../../services/application';
import { lendingMoves } from '../../../services/lendingMoves';
import { ADDRESS_INFO, lendingProperties } from '../../../services/lendingProperties';
import { LendingController } from '../../LendingController';
import { LendingApplicationAddressController } from './LendingApplicationAddressController';

const EMPTY_ADDRESS: Address = Object.fromEntries(Object.keys(ADDRESS_FIELDS).map((field) => [field, null]));

/** The member says why the address on file is not right: a move, or a mistake. */
@Component({
  selector: 'nuv-lending-address-modal',
  templateUrl: '../../../html/application/address/lending-application-address-modal.html',
  imports: [LENDING_STEP, LendingChoice],
})
export class LendingApplicationAddressModalController {
  private readonly $nuvObject = inject(NuvObject);
  private readonly config = inject(LendingController).config;
  private readonly addressInfo = inject(LendingApplicationAddressController).addressInfo;
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties(ADDRESS_INFO);

  /** The address on file becomes the previous one, once: later the new one, which is being entered, would take its place. */
  readonly newAddress = oneAtATime(() => {
    if (this.config.turnOffPreviousAddress()) return this.correctAddress();
    const currentAddress = { ...this.addressInfo().currentAddress };
    const previousAddress = structuredClone({ ...this.addressInfo().previousAddress, ...EMPTY_ADDRESS });
    // A field that the address on file lacks stays as it is; `assign` alone would drop its value.
    this.$nuvObject.assign(previousAddress, { ...previousAddress, ...currentAddress });
    this.$nuvObject.reset(currentAddress);
    Object.assign(previousAddress, originOf(currentAddress));
    this.addressInfo.set({ ...this.addressInfo(), currentAddress, previousAddress });
    this.config.turnOffPreviousAddress.set(true);
    return this.correctAddress();
  });

  correctAddress(): Promise<void> {
    this.config.enableAddressEdit.set(true);
    return this.moves.go('app.lending.application.address.currentAddress');
  }
}
