import { Component, computed, input } from '@angular/core';

/** One of the feature's drawings, in the brand's colour: the file gives only its shape. `--size` sets its width. */
@Component({
  selector: 'nuv-reward-picture',
  template: '',
  styleUrl: './html/rewardPicture.css',
  host: { '[style.mask-image]': 'file()', '[style.-webkit-mask-image]': 'file()' },
})
export class RewardPicture {
  readonly name = input.required<string>();
  readonly folder = input('img/MemberReward');

  readonly file = computed(() => `url(${this.folder()}/${this.name()}.svg)`);
}
