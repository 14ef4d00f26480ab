import { Component, computed, input } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RewardField, inOrder } from '../../services/rewardPage';
import { ZqMListItemComponent } from '../listItemComponent/listItem.component';

/** The lines of a reward page, under a title if it has one. */
@Component({
  selector: 'zq-m-list-component',
  templateUrl: './list.component.html',
  imports: [NuvLeftOut, ZqMListItemComponent],
})
export class ZqMListComponent {
  readonly items = input.required<readonly RewardField[]>();
  readonly title = input<string>();
  readonly isLoading = input(false);

  readonly spoken = spoken;
  readonly lines = computed(() => inOrder(this.items()));
}
