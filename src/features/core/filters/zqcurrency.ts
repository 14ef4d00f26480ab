import { Pipe, PipeTransform } from '@angular/core';
import { currencyText } from '@common/money';

/** An amount of dollars; a negative one stands in parentheses. It is asked anew each time, since the app may switch to French. */
@Pipe({ name: 'zqcurrency', pure: false })
export class ZqCurrency implements PipeTransform {
  transform(value: unknown): string {
    const amount = typeof value === 'number' || typeof value === 'string' ? Number(value) : NaN;
    if (!Number.isFinite(amount)) return '';
    const text = currencyText(Math.abs(amount));
    return amount < 0 ? `(${text})` : text;
  }
}
