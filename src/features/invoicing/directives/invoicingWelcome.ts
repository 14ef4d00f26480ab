import { Component, input } from '@angular/core';

/** An invitation, under the picture of an invoice. Its content is the button. */
@Component({
  selector: 'nuv-invoicing-welcome',
  templateUrl: './html/invoicing-welcome.html',
  styleUrl: './html/invoicing-welcome.css',
  host: { class: 'stack center' },
})
export class InvoicingWelcome {
  readonly heading = input.required<string>();
  readonly line = input.required<string>();
}
