import { Injectable, inject } from '@angular/core';
import { askOnce } from '@common/askOnce';
import { LaunchItem } from '@core/launchItem';
import { helpTopic } from '@core/services/help';
import { LocalStorage } from '@core/services/localStorage';
import { NuvTransition } from '@core/services/nuvTransition';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { UtilService } from '@core/services/utilService';
import { Webvjump } from '@core/services/webvjump';
import { NUV, VIEW_TYPES } from '@nuv';
import { StateService } from '@uirouter/core';
import { withoutMobileDebitWhereOff } from '../filters/withoutMobileDebitWhereOff';

const TOPIC_KEY = 'featurePage';
/** The Interac e-Transfer screens share one help page, which the shell shows. */
const INTERAC_TOPICS = ['Etransfers', 'Autodeposit', 'Interac', 'AutoAddEmail', 'FulfillMoneyRequest'];
const INTERAC_HELP: LaunchItem = { feature: 'Interac', path: 'help', featurePathType: VIEW_TYPES.VIEW_LOCAL, authenticate: false, icon: '', serverPath: '' };

/** The host's side menu, and the help that it offers on every screen. */
@Injectable({ providedIn: 'root' })
export class ServiceHamburger {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly $utilService = inject(UtilService);
  private readonly $localStorage = inject(LocalStorage);
  private readonly $webvjump = inject(Webvjump);
  private readonly $state = inject(StateService);
  private readonly nuvTransition = inject(NuvTransition);
  private items: readonly LaunchItem[] = [];

  readonly getData = askOnce((): Promise<readonly LaunchItem[]> => {
    const query = { appVersion: this.$utilService.getAppVersionMajor(), deviceType: this.$utilService.getPlatform() };
    return this.$sdkAdapter.callSDKGet('hamburgerMenuSetup', { query });
  });

  filterMenuItem(items: readonly LaunchItem[]): readonly LaunchItem[] {
    return withoutMobileDebitWhereOff(items);
  }

  /** The last menu as the host sent it, with what this member does not see. */
  get(): readonly LaunchItem[] {
    return this.items;
  }

  set(items: readonly LaunchItem[]): void {
    this.items = items;
  }

  /** Opens help on the topic of the screen on view. */
  launchHelp(): void {
    this.nuvTransition.transitionStart();
    const topic = helpTopic(this.$utilService.getCurrentState());
    this.$localStorage.set(TOPIC_KEY, topic);
    NUV.fireLoadHelpPageEvent();
    const isInterac = INTERAC_TOPICS.includes(topic);
    if (isInterac) this.$localStorage.set(TOPIC_KEY, 'Interac');
    // A desktop browser has no section for it.
    if (isInterac && NUV.Device.bridgeEnabled) this.$webvjump.changeToSection({ ...INTERAC_HELP });
    else this.$state.go('app.help');
  }
}
