import { Component, input, output } from '@angular/core';
import { NuvChecked } from '@common/checked';
import { RichText } from '../directives/richText';
import { Choice } from './choice';
import { ValueControl } from './valueControl';

let groups = 0;

/** One of a few, side by side. The labels may be markup. */
@Component({ selector: 'nuv-segments', templateUrl: './html/nuv-segments.html', imports: [NuvChecked, RichText] })
export class NuvSegments<T> extends ValueControl<T> {
  readonly options = input.required<readonly Choice<T>[]>();
  /** For a screen reader, where no field around it gives a label. */
  readonly label = input<string>();
  /** Every tap, also one on the segment that is chosen already. */
  readonly tapped = output<T>();

  readonly group = `nuv-segments-${++groups}`;

  tap(value: T): void {
    this.enter(value);
    this.leave();
    this.tapped.emit(value);
  }
}
