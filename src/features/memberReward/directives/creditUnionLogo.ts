/*
 * Shows the brand's logo beside the credit union's name. The name comes from the feature's texts,
 * which must be resolved before the component is built.
 */
import { Component } from '@angular/core';
import { NUV } from '@nuv';
import { rewardTexts } from '../services/rewardTexts';
import { RewardPicture } from './rewardPicture';

/** The credit union's mark and name. */
@Component({
  selector: 'nuv-credit-union-logo',
  template: '<nuv-reward-picture name="logo" [folder]="folder" /> {{ name }}',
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
  /**
   * With the brand abc, RewardPicture draws settings/abc/logo.svg instead of looking in its
   * default folder.
   */
  readonly folder = `settings/${NUV.AppConfig.Brand}`;
  readonly name = rewardTexts().get('Global.CreditUnion.Label');
}
