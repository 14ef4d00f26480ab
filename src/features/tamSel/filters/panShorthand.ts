import { Pipe, PipeTransform } from '@angular/core';
import { shorthandOf } from '../services/card';

/** The last four digits of a card number. */
@Pipe({ name: 'panShorthand' })
export class PanShorthand implements PipeTransform {
  transform(PAN: string | null | undefined): string {
    return shorthandOf(PAN ?? '');
  }
}
