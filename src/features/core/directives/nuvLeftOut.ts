import { Component, computed, input } from '@angular/core';
import { isPartial } from '@common/shape';
import { spoken } from '@common/spoken';

/**
 * Stands by a list, and says when rows of the host could not be read. `nuv-list-state` and `nuv-picker` bring it along.
 *
 *     <nuv-left-out [of]="payees()" />
 */
@Component({
  selector: 'nuv-left-out',
  template: `@if (isPartial()) {
    <p class="small soft center" role="status">{{ spoken('Some entries could not be shown.') }}</p>
  }`,
  host: { '[hidden]': '!isPartial()' },
})
export class NuvLeftOut {
  readonly of = input.required<unknown>();

  readonly spoken = spoken;
  readonly isPartial = computed(() => isPartial(this.of()));
}
