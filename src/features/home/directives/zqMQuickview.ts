import { Component, forwardRef, inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { Slide, SlideBox } from '@core/directives/slideBox';
import { Dialogs } from '@core/services/dialogs';
import { Viewport } from '@core/services/viewport';
import { QuickviewData } from '../services/quickviewData';
import { QuickviewController } from './QuickviewController';
import { ZqMQuickviewAccountInfo } from './zqMQuickviewAccountInfo';
import { ZqMQuickviewRecentTransactions } from './zqMQuickviewRecentTransactions';
import { ZqMQuickviewSpendingCategories } from './zqMQuickviewSpendingCategories';
import { ZqMQuickviewTransactionGraph } from './zqMQuickviewTransactionGraph';

const REQUEST_WINDOW_MS = 1000;
const RELOAD_DELAY_MS = 700;

/** The member's accounts and balances at the top of home, one account a slide. */
@Component({
  selector: 'zq-m-quickview',
  templateUrl: './html/zq-m-quickview.html',
  styleUrl: './html/zq-m-quickview.css',
  providers: [{ provide: QuickviewController, useExisting: forwardRef(() => ZqMQuickview) }],
  imports: [
    NuvIcon,
    NuvLeftOut,
    NuvSpinner,
    Slide,
    SlideBox,
    ZqMQuickviewAccountInfo,
    ZqMQuickviewRecentTransactions,
    ZqMQuickviewSpendingCategories,
    ZqMQuickviewTransactionGraph,
  ],
})
export class ZqMQuickview extends QuickviewController {
  private readonly viewport = inject(Viewport);
  private readonly dialogs = inject(Dialogs);
  private lastRequest = 0;

  protected override readonly lackOfRights = [401, 402, 403, 407];
  readonly spoken = spoken;

  constructor() {
    super();
    whileAlive('QUICKVIEW:reload', () => this.refreshSoon());
    // The preview that heard the request may have gone since: turning a tablet builds a new one.
    if (this.$serviceQuickView.isOutdated()) this.refreshSoon();
  }

  /** A tablet has room for more than the balances, but only a signed-in member gets it. */
  expectsDetails(): boolean {
    return this.viewport.isTablet() && this.isLoggedIn();
  }

  /** Balances that were read before the sign-in come without the rest. */
  getLayout(): 'minimal' | 'full' {
    return this.expectsDetails() && this.data().lastLoginInfo ? 'full' : 'minimal';
  }

  lastLogin(): void {
    const texts = this.textProperties();
    const { formattedDate, timeZone, channelKey } = this.data().lastLoginInfo ?? {};
    const channel = channelKey ? ` via ${texts.get(channelKey)}` : '';
    const message = formattedDate
      ? `${texts.get('LastLogin.LastLogLabel')} ${formattedDate} ${timeZone}${channel}`
      : texts.get('LastLogin.NotFound.Label');
    void this.dialogs.alert(message, texts.get('LastLoginLink.Label'), texts.get('LastLogin.Button'));
  }

  protected override read(force: boolean): Promise<QuickviewData> {
    const dateFormat = this.textProperties().get('LastLogin.DateFormat');
    return this.expectsDetails()
      ? this.$serviceQuickView.getCombinedDataWithTransactions(force, dateFormat)
      : this.$serviceQuickView.getCombinedData(force, dateFormat);
  }

  /** Of requests in quick succession only the first is met. */
  private refreshSoon(): void {
    const isFirst = Date.now() - this.lastRequest >= REQUEST_WINDOW_MS;
    this.lastRequest = Date.now();
    if (isFirst) setTimeout(() => this.onRefresh(), RELOAD_DELAY_MS);
  }
}
