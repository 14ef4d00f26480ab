/*
 * Turns a reward page into lines in their order. The page comes in as a Loadable from outside, and
 * the class itself only reads its value.
 */
import { Component, computed, input } from '@angular/core';
import { Loadable } from '@common/loadable';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { RewardPage, inOrder } from '../../services/rewardPage';
import { ZqMListItemComponent } from '../listItemComponent/listItem.component';

/** The lines of a reward page, under a title if it has one. */
@Component({
  selector: 'zq-m-list-component',
  templateUrl: './list.component.html',
  host: { class: 'stack' },
  imports: [NuvLeftOut, NuvListState, NuvTryAgain, ZqMListItemComponent],
})
export class ZqMListComponent {
  readonly page = input.required<Loadable<RewardPage>>();
  readonly title = input<string>();

  /**
   * Without a value yet, inOrder gets undefined. The lines follow the input, so another Loadable
   * given in its place brings its own lines.
   */
  readonly lines = computed(() => inOrder(this.page().value()?.fields));
}
