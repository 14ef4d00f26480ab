import { Component, computed, input } from '@angular/core';
import { InvoiceContact } from '../services/records';

/** The name and address of the business or of the customer, as they stand on an invoice. */
@Component({
  selector: 'nuv-invoice-party',
  templateUrl: './html/invoice-party.html',
  styleUrl: './html/invoice-party.css',
})
export class InvoiceParty {
  readonly name = input.required<string | null | undefined>();
  readonly contact = input.required<InvoiceContact | undefined>();
  readonly email = input<string>();
  /** Base64 of a JPEG. */
  readonly logo = input<string>();

  readonly lines = computed(() => {
    const { address1, address2, city, province, postalCode } = this.contact() ?? {};
    const place = [city, province].join(' ').trim();
    return [address1, address2, place, postalCode, this.email()].filter(Boolean);
  });
}
