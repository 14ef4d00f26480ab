import { Component, input } from '@angular/core';
import { Choice, FORM, Form } from '@core/forms';
import { InvoiceContact } from '../services/records';
import { invoicingTexts } from '../services/texts';

/** Street, city, province and postal code, for the business and for a customer. */
@Component({ selector: 'nuv-address-fields', templateUrl: './html/address-fields.html', imports: [FORM] })
export class AddressFields {
  readonly form = input.required<Form<InvoiceContact>>();
  /** The key of the first label. */
  readonly streetLabel = input.required<string>();
  /** What follows each label. */
  readonly afterLabel = input('');

  readonly texts = invoicingTexts();
  readonly provinces: readonly Choice<string>[] = this.texts
    .get('provincesList')
    .split(',')
    .map((abbreviation) => ({ label: this.texts.get(abbreviation), value: abbreviation }));
}
