/*
 * Gives a text a capital first letter and small letters after it, as a plain function and as a
 * template pipe.
 */
import { Pipe, PipeTransform } from '@angular/core';

export function capitalize(text: string): string {
  const lower = text.toLowerCase();
  return lower.charAt(0).toUpperCase() + lower.slice(1);
}

/** "JANUARY" becomes "January". */
@Pipe({ name: 'capitalize' })
export class Capitalize implements PipeTransform {
  transform(text: string | null | undefined): string | null | undefined {
    // Null, undefined and the empty text come back as they are.
    return text && capitalize(text);
  }
}
