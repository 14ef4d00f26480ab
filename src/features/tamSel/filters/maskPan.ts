import { Pipe, PipeTransform } from '@angular/core';
import { shorthandOf } from '../services/card';

const MOST_STARS = 30;

/** A card number with stars for all but its last four digits: "************ 1234". */
@Pipe({ name: 'maskPan' })
export class MaskPan implements PipeTransform {
  transform(PAN: string | null | undefined): string {
    if (!PAN) return '';
    const shown = shorthandOf(PAN);
    const stars = '*'.repeat(Math.min(PAN.length - shown.length, MOST_STARS));
    return `${stars} ${shown}`;
  }
}
