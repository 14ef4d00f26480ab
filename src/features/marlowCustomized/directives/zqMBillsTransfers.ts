/*
 * Asks the transformer for the scheduled payments and transfers as soon as the component is
 * created, and keeps the outcome in a loadable. Taps lead through the launch adaptor to the host's
 * page of scheduled items.
 */
import { Component, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { VIEW_TYPES } from '@nuv';
import { BillsTransfers, BillsTransfersTransformer } from '../services/billsTransfersTransformer';
import { ServiceHomeProperties } from '../services/serviceHomeProperties';
import { words } from '../words';

/** What the member pays and transfers next. */
@Component({ selector: 'zq-m-bills-transfers', templateUrl: './html/zq-m-bills-transfers.html', imports: [NuvLeftOut] })
export class BillsTransfersComponent {
  private readonly transformer = inject(BillsTransfersTransformer);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  readonly words = words;
  readonly properties = inject(ServiceHomeProperties).latest;
  /**
   * The transformer rejects with a finished view of the error. Catching it here turns the failure
   * into an ordinary value that the card can show.
   */
  readonly card = loadable(() =>
    this.transformer.getTransformedBillsAndTransfers().catch((errorView: BillsTransfers) => errorView),
  );

  constructor() {
    void this.card.load();
  }

  /**
   * The query comes without its question mark: show=bill gives
   * /OnlineBanking/Scheduled/?show=bill.
   */
  goToBillsAndTransfers(query = ''): void {
    this.NuvLaunchAdaptor.launchNuvView({
      feature: 'Scheduled',
      path: '',
      serverPath: `/OnlineBanking/Scheduled/?${query}`,
      featurePathType: VIEW_TYPES.VIEW_SERVER,
      authenticate: true,
    });
  }
}
