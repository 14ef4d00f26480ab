/*
 * Masks a text with one asterisk per character unit: '1234' gives '****', null or undefined an
 * empty string.
 */
import { Pipe, PipeTransform } from '@angular/core';

@Pipe({ name: 'passcodeToAsterisk' })
export class PasscodeToAsterisk implements PipeTransform {
  transform(input: string | null | undefined): string {
    return '*'.repeat(input?.length ?? 0);
  }
}
