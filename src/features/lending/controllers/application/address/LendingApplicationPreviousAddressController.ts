/*
 * Edits the previous address, the last screen before both addresses are saved. It has no data or
 * save of its own: the section and the handler belong to the surrounding address controller, and
 * the rules are those of the current address without the housing fields.
 */
import { Component, inject } from '@angular/core';
import { NuvIcon } from '@core/directives/nuvIcon';
import { FORM, editing, problems } from '@core/forms';
import { LendingAddressFields } from '../../../directives/lendingAddressFields';
import { LENDING_STEP } from '../../../directives/lendingStep';
import { addressMessages, addressRules } from '../../../services/address';
import { ADDRESS_INFO, lendingProperties } from '../../../services/lendingProperties';
import { LendingApplicationAddressController } from './LendingApplicationAddressController';

/** Where a member lived who has moved lately. */
@Component({
  selector: 'nuv-lending-previous-address',
  templateUrl: '../../../html/application/address/lending-application-previous-address.html',
  imports: [FORM, LENDING_STEP, LendingAddressFields, NuvIcon],
})
export class LendingApplicationPreviousAddressController {
  /**
   * The fields below read from this controller as they are initialised, so it has to come first.
   */
  private readonly step = inject(LendingApplicationAddressController);

  readonly texts = lendingProperties(ADDRESS_INFO);
  readonly address = this.step.previous;
  readonly form = editing(this.address, addressRules(this.address));
  readonly problems = problems(this.form, addressMessages('Previous'), { texts: this.texts });

  /**
   * The same handler as on the current address screen. It sends both addresses, which matters
   * because the current one was not saved on the way here.
   */
  readonly gotoNext = this.step.saveAddress;
}
