import { Pipe, PipeTransform } from '@angular/core';

/** Fills every "{0}" with the first value, every "{1}" with the second, and so on. A token without a value stays. */
@Pipe({ name: 'tokenValues' })
export class TokenValues implements PipeTransform {
  transform(text: string | undefined, values: readonly string[] = []): string {
    return values.reduce((filled, value, i) => filled.replaceAll(`{${i}}`, () => value), text ?? '');
  }
}
