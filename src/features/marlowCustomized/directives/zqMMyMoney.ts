/*
 * Loads the member's accounts on creation and again whenever the Home view reports that it has
 * loaded. The slides, their number and the current index are kept in ServiceMyMoney, and the card
 * reads them back through its data signal. Moving to a slide stores the index and has the
 * transformer remember the account, which the next load uses to choose where to open.
 */
import { Component, inject } from '@angular/core';
import { askOnce } from '@common/askOnce';
import { loadable } from '@common/loadable';
import { spoken } from '@common/spoken';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { Slide, SlideBox } from '@core/directives/slideBox';
import { accountDetails } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { VIEW_TYPES } from '@nuv';
import { ALL_ACCOUNTS } from '../services/accountSlides';
import {
  ServiceHomeMyMoneyAccountsTransformer,
  TransformedAccounts,
} from '../services/serviceHomeMyMoneyAccountsTransformer';
import { ServiceMyMoney } from '../services/serviceMyMoney';
import { ServiceHomeProperties } from '../services/serviceHomeProperties';
import { words } from '../words';

/** The member's accounts, one slide each. The card opens with the account that the member looked at last. */
@Component({
  selector: 'zq-m-my-money',
  templateUrl: './html/zq-m-my-money.html',
  imports: [NuvIcon, NuvLeftOut, NuvSpinner, Slide, SlideBox],
})
export class ZqMMyMoney {
  private readonly $serviceMyMoney = inject(ServiceMyMoney);
  private readonly transformer = inject(ServiceHomeMyMoneyAccountsTransformer);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  readonly spoken = spoken;
  readonly words = words;
  readonly properties = inject(ServiceHomeProperties).latest;
  readonly data = this.$serviceMyMoney.getData;
  /**
   * A failure also arrives as TransformedAccounts, so load treats both outcomes alike.
   */
  readonly loaded = loadable(
    askOnce(() => this.transformer.getTransformedAccounts().catch((failed: TransformedAccounts) => failed)),
  );

  constructor() {
    onViewLoaded('MyMoneyController - MarlowHome', 'Home', () => void this.load());
    void this.load();
  }

  slideChanged(index: number): void {
    this.$serviceMyMoney.setData('accountIndex', index);
    const slide = this.data().accounts[index];
    // A slide that stands for an error has no account, and an index beyond the list has no slide.
    // In both cases the account remembered before stays.
    if (slide && !('error' in slide)) this.transformer.rememberLastViewed(slide.accountId);
  }

  launchAccount(serverPath: string): void {
    this.NuvLaunchAdaptor.launchNuvView(accountDetails(serverPath));
  }

  launchAccounts(): void {
    this.NuvLaunchAdaptor.launchNuvView({
      feature: 'Accounts',
      path: '',
      featurePathType: VIEW_TYPES.VIEW_SERVER,
      authenticate: true,
      serverPath: ALL_ACCOUNTS,
    });
  }

  private async load(): Promise<void> {
    const loaded = await this.loaded.load();
    // Without a result the slides already on view stay as they are.
    if (!loaded) return;
    const { accounts, lastViewed } = loaded;
    // The accounts must be stored before slideChanged runs, because it looks up the slide in this
    // data.
    this.$serviceMyMoney.setData('accounts', accounts);
    this.$serviceMyMoney.setData('numAccounts', accounts.length);
    // If b is remembered among a, b and c, the position is 1. If the account is gone or none is
    // remembered, findIndex gives -1 and the card opens at 0, whose account is then remembered
    // instead.
    const position = accounts.findIndex((slide) => !('error' in slide) && slide.accountId === lastViewed);
    this.slideChanged(Math.max(0, position));
  }
}
