/*
 * Edits the current address along with housing status, cost and the date since when the member
 * lives there. The data and the save belong to the surrounding address controller, while two flags
 * in the lending configuration are shared with the modal: one opens the address for editing, the
 * other stops the question for a previous address. Going on either asks for the previous address
 * first or saves straight away.
 */
import { Component, inject } from '@angular/core';
import { RichText } from '@core/directives/richText';
import { FORM, editing, problems, required } from '@core/forms';
import { ZqMDatePicker } from '@core/forms/zqMDatePicker';
import { LendingAddressFields } from '../../../directives/lendingAddressFields';
import { LENDING_STEP } from '../../../directives/lendingStep';
import { addressMessages, addressRules, isComplete } from '../../../services/address';
import { USUAL_HISTORY_MONTHS, isWithinMonths, notAfterToday } from '../../../services/entryRules';
import { lendingMoves } from '../../../services/lendingMoves';
import { ADDRESS_INFO, lendingProperties } from '../../../services/lendingProperties';
import { LendingController } from '../../LendingController';
import { LendingApplicationAddressController } from './LendingApplicationAddressController';

/** Where the member lives, at what cost and since when. */
@Component({
  selector: 'nuv-lending-current-address',
  templateUrl: '../../../html/application/address/lending-application-current-address.html',
  imports: [FORM, LENDING_STEP, LendingAddressFields, RichText, ZqMDatePicker],
})
export class LendingApplicationCurrentAddressController {
  private readonly config = inject(LendingController).config;
  private readonly step = inject(LendingApplicationAddressController);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties(ADDRESS_INFO);
  readonly housingSituations = this.texts.dropdown('Housing.Status');
  readonly address = this.step.current;
  /**
   * This is the shared signal and not its value, so an edit allowed in the modal takes effect
   * here, and it stays allowed when the member comes back.
   */
  readonly enableEdit = this.config.enableAddressEdit;

  /**
   * The housing fields and the date are required here only; the previous address screen uses the
   * address rules alone.
   */
  readonly form = editing(this.address, {
    ...addressRules(this.address),
    housingStatus: [required],
    housingCost: [required],
    dateSince: [required, notAfterToday],
  });
  readonly problems = problems(
    this.form,
    {
      ...addressMessages('Current'),
      housingStatus: 'Current.Housing.Situation.Required.Error.Message',
      housingCost: 'Current.Housing.Cost.Required.Error.Message',
      dateSince: {
        required: 'Current.Date.Since.Required.Error.Message',
        dateInRange: 'Current.Date.Since.DateInRange.Error.Message',
      },
    },
    { texts: this.texts, eager: ['dateSince'] },
  );

  constructor() {
    // An address with gaps could not be completed while it is locked, so editing is opened at
    // once. A complete one leaves the flag as it was, since the modal may already have set it.
    if (!isComplete(this.address())) this.enableEdit.set(true);
  }

  openModal(): Promise<void> {
    return this.moves.go('app.lending.application.address.modal');
  }

  gotoNext(): Promise<void> {
    // When the previous address is still needed nothing is saved yet: the current address waits in
    // the wizard's signal, and the next screen saves both.
    const needsPrevious = this.calculateValidAddressLength(this.address().dateSince);
    return needsPrevious ? this.goToPrevious() : this.step.saveAddress();
  }

  /** Whether a member who came on that day is asked for the address before. */
  private calculateValidAddressLength(dateSince: Date | null | undefined): boolean {
    // With a limit of 24 months, a member who came 10 months ago is asked for the address before,
    // and one who came 5 years ago is not. Once the modal has made the address on file the
    // previous one, it sets the flag and the question is skipped whatever the date.
    const months = this.texts.number('Track.Previous.Address.In.Months', USUAL_HISTORY_MONTHS);
    return !this.config.turnOffPreviousAddress() && isWithinMonths(dateSince, months);
  }

  private goToPrevious(): Promise<void> {
    return this.moves.go('app.lending.application.address.previousAddress');
  }
}
