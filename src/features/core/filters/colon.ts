import { Pipe, PipeTransform } from '@angular/core';
import { withColon } from '@common/spoken';

/** A label in front of its value: `{{ texts.get('toLabel') | colon }} {{ account }}`. */
@Pipe({ name: 'colon' })
export class Colon implements PipeTransform {
  readonly transform = withColon;
}
