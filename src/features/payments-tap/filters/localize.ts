/*
 * Looks a template's key up in PaymentTapString; as a pure pipe it runs again only when the key
 * changes.
 */
import { Pipe, PipeTransform, inject } from '@angular/core';
import { PaymentTapString } from '../services/paymentTapString';

/** The tap flow's text for a key. */
@Pipe({ name: 'localize' })
export class Localize implements PipeTransform {
  private readonly paymentTapString = inject(PaymentTapString);

  transform(key: string): string {
    return this.paymentTapString.get(key);
  }
}
