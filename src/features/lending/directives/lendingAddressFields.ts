/*
 * Shows one address inside a form and an editable value that the parent hands in, so the same
 * fields can serve two addresses with differently worded rural questions. Labels and choices are
 * read from the address texts once, at construction.
 */
import { Component, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Editable, FORM } from '@core/forms';
import { NO_RURAL_DETAILS } from '../services/address';
import { Address } from '../services/application';
import { ADDRESS_INFO, lendingProperties } from '../services/lendingProperties';

/** The fields that the current and the previous address have in common. */
@Component({
  selector: 'lending-address-fields',
  templateUrl: './html/lending-address-fields.html',
  styleUrl: './html/lending-fields.css',
  imports: [FORM],
})
export class LendingAddressFields {
  readonly form = input.required<FormGroup>();
  readonly address = input.required<Editable<Address>>();
  readonly ruralQuestion = input.required<string>();

  readonly texts = lendingProperties(ADDRESS_INFO);
  readonly ruralAnswers = this.texts.options('Rural');
  /**
   * Pairs each rural dropdown with the number that belongs to it. The name is also the key under
   * which its choices are looked up.
   */
  readonly ruralDetails = [
    { name: 'DeliveryType', field: 'deliveryType', numberName: 'DeliveryNumber', numberField: 'deliveryNumber' },
    { name: 'StationType', field: 'stationType', numberName: 'StationNumber', numberField: 'stationNumber' },
    {
      name: 'SiteLotGroup',
      field: 'siteLotGroup',
      numberName: 'SiteLotGroupNumber',
      numberField: 'siteLotGroupNumber',
    },
  ].map((detail) => ({ ...detail, options: this.texts.dropdown(detail.name) }));
  readonly unitTypes = this.texts.dropdown('Unit.Type');
  readonly streetTypes = this.texts.dropdown('Street.Type');
  readonly directions = this.texts.dropdown('Street.Direction');
  readonly provinces = this.texts.dropdown('Province');
  readonly countries = this.texts.dropdown('Country');

  ruralChanged(isRural: unknown): void {
    const address = this.address();
    // Only an explicit no clears the rural details; an unanswered question leaves them. They are
    // spread last so that they overwrite the old values, while the other fields are kept.
    if (isRural === false) address.set({ ...address(), ...NO_RURAL_DETAILS });
  }
}
