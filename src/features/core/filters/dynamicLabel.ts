import { Pipe, PipeTransform, inject } from '@angular/core';
import { DynamicProperties, Option } from '@common/dynamicProperties';

/** The label that a value has in a list of choices: `{{ loan.purpose | dynamicLabel: purposes }}`. */
@Pipe({ name: 'dynamicLabel' })
export class DynamicLabel implements PipeTransform {
  private readonly $dynamicProperties = inject(DynamicProperties);

  transform(value: unknown, options: readonly Option[] | null | undefined): string {
    return this.$dynamicProperties.getLabelFromValue(options, value);
  }
}
