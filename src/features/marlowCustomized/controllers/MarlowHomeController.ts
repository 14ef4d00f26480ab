/*
 * Shows a dashboard on top of HomeController, whose greeting, launcher and loading steps the
 * methods here rely on. On init the texts and settings are fetched and handed to ServicePfm, and
 * then the loading is finished; the computed values read the latest of them. When nobody is signed
 * in at the end of a load, the money manager's cached data is dropped.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, ViewEncapsulation, computed, inject } from '@angular/core';
import { safeAddress } from '@common/openAddress';
import { spoken } from '@common/spoken';
import { NuvBar, NuvBarLeft, NuvBarRight } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { RichText } from '@core/directives/richText';
import { ServiceHelp } from '@features/help/nuv-HelpService';
import {
  HomeController,
  ZqMBanner,
  ZqMFlexIconGrid,
  ZqMMaintenanceBanner,
  ZqMTooltip,
} from '@features/home/nuv-HomeScreen';
import { ServiceMoneyManager } from '@features/moneyManager/nuv-MoneyManagerWidget';
import { NUV } from '@nuv';
import { BillsTransfersComponent } from '../directives/zqMBillsTransfers';
import { ZqMMessagesController } from '../directives/zqMMarlowMessages';
import { ZqMMarlowPfm } from '../directives/zqMMarlowPfm';
import { QuickLinksComponent } from '../directives/zqMMarlowQuickLinks';
import { ZqMMarlowQuickview } from '../directives/zqMMarlowQuickview';
import { ZqMMyMoney } from '../directives/zqMMyMoney';
import { QuickLinkRoutes } from '../services/quickLinkRoutes';
import { ServiceHomeProperties } from '../services/serviceHomeProperties';
import { ServicePfm } from '../services/servicePfm';
import { socialPages } from '../services/socialPages';
import { words } from '../words';

/** Marlow's own front page: a dashboard for everybody, and one for signed-in members. */
@Component({
  selector: 'nuv-marlow-home',
  templateUrl: '../html/home.html',
  styleUrl: '../html/home.css',
  // The cards that the page consists of share its look.
  encapsulation: ViewEncapsulation.None,
  imports: [
    BillsTransfersComponent,
    NgTemplateOutlet,
    NuvBar,
    NuvBarLeft,
    NuvBarRight,
    NuvIcon,
    QuickLinksComponent,
    NuvTryAgain,
    RichText,
    ZqMBanner,
    ZqMFlexIconGrid,
    ZqMMaintenanceBanner,
    ZqMMarlowPfm,
    ZqMMarlowQuickview,
    ZqMMessagesController,
    ZqMMyMoney,
    ZqMTooltip,
  ],
})
export class MarlowHomeController extends HomeController {
  private readonly $serviceHomeProperties = inject(ServiceHomeProperties);
  private readonly $servicePfm = inject(ServicePfm);
  private readonly $serviceMoneyManager = inject(ServiceMoneyManager);
  private readonly $serviceHelp = inject(ServiceHelp);

  /**
   * A template reaches imported functions and texts only through fields of its component.
   */
  readonly spoken = spoken;
  readonly words = words;
  readonly safeAddress = safeAddress;
  /**
   * Has to stand below $serviceHomeProperties, since fields are set in the order in which they are
   * written.
   */
  readonly properties = this.$serviceHomeProperties.latest;

  /** Empty as long as nobody has signed in on this device. */
  readonly nickname = computed(() => {
    // A title equal to the general HomePageTitle is no name, so it gives an empty text; one that
    // differs is taken as the nickname.
    const title = this.greeting.homePageTitle();
    return title === this._HomeTextProperties.get('HomePageTitle') ? '' : title;
  });
  readonly socialPages = computed(() => socialPages(this.properties()));
  readonly CDICBadgePath = computed(() => {
    const path = this.properties().getText('CDIC.Badge.Path');
    // Without the test an empty path would give the bare apiBase, and the page could not tell that
    // there is no badge.
    return path && NUV.AppConfig.apiBase + path;
  });

  override ngOnInit(): void {
    super.ngOnInit();
    // Not awaited, so the page can be drawn while its texts are still on their way.
    void this.loadDashboard('FirstRun');
  }

  override onEnter(): void {
    super.onEnter();
    if (NUV.isIPad) this.$serviceMoneyManager.util.forceHamburgerMenuRepaint();
  }

  quickViewShouldBeHidden(): boolean {
    return !this.dataReady();
  }

  launchRates(): void {
    // The launcher gets a copy, so fields it may set do not end up in the shared route.
    this.NuvLaunchAdaptor.launchNuvView({ ...QuickLinkRoutes.RATES });
  }

  applyForMortgage(): void {
    this.NuvLaunchAdaptor.launchNuvView({ ...QuickLinkRoutes.MORTGAGE });
  }

  sendMessage(): void {
    this.NuvLaunchAdaptor.launchNuvView({ ...QuickLinkRoutes.SEND_MESSAGE });
  }

  viewPrivacy(): void {
    this.$serviceHelp.privacyStandalone();
  }

  launchFindATM(): void {
    NUV.ZqMap.startFindBranch();
  }

  otherLogin(): void {
    void this.$sdkLoginStatusService.otherLogin();
  }

  private async loadDashboard(source?: string): Promise<void> {
    // Cleared before the wait, so a former failure does not stand while a new load runs.
    this.grid.hasFailed.set(false);
    try {
      this.$servicePfm.setProp(await this.$serviceHomeProperties.getProperties());
    } catch {
      // The page stands without its texts.
    }
    // Reached after a failed fetch as well, so the loading is finished either way.
    this.viewport.update();
    this.finishLoading(source);
    // Asked after the wait, so a sign-in during the load counts.
    if (!this.isLoggedIn()) this.forgetMoneyManager();
  }

  private forgetMoneyManager(): void {
    this.$servicePfm.deleteCache();
    this.$serviceMoneyManager.deleteCache();
  }
}
