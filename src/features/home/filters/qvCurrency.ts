/*
 * Puts a plus before positive amounts; zero or a missing amount gets none, and currencyText
 * supplies any minus.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { currencyText, signOf } from '@common/money';

/** An amount with its sign: "+$25.00", "-$25.00". */
@Pipe({ name: 'qvCurrency' })
export class QvCurrency implements PipeTransform {
  transform(amount: number | undefined): string {
    return (signOf(amount ?? 0) > 0 ? '+' : '') + currencyText(amount);
  }
}
