import { Component } from '@angular/core';
import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';
import { RewardPicture } from './rewardPicture';

/** The credit union's mark and name. */
@Component({
  selector: 'nuv-credit-union-logo',
  template: '<nuv-reward-picture name="logo" /> {{ name }}',
  styles: `
    :host {
      display: flex;
      justify-content: center;
      align-items: center;
      gap: var(--s2);
      padding-block: var(--s4);
    }
    nuv-reward-picture {
      --size: 2.25rem;
      margin: 0;
    }
  `,
  host: { class: 'title primary-color' },
  imports: [RewardPicture],
})
export class CreditUnionLogo {
  readonly name = resolved<Properties>('_GlobalProperties').get('Global.CreditUnion.Label');
}
