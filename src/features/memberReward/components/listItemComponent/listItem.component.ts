import { Component, input } from '@angular/core';
import { RichText } from '@core/directives/richText';
import { ZqMMemberRewardHint } from '../../directives/zqMMemberRewardHint';
import { RewardField } from '../../services/rewardPage';

let count = 0;

/** A label and its value, with a hint where the host has one. */
@Component({
  selector: 'zq-m-list-item-component',
  templateUrl: './listItem.component.html',
  host: { class: 'row' },
  imports: [RichText, ZqMMemberRewardHint],
})
export class ZqMListItemComponent {
  readonly data = input.required<RewardField>();

  readonly labelId = `reward-line-${++count}`;
}
