import { Injectable, inject } from '@angular/core';
import { askOnce } from '@common/askOnce';
import { rows } from '@common/shape';
import { LaunchItem, launchItem } from '@core/launchItem';
import { deviceQuery } from '@core/services/deviceQuery';
import { HELP_TOPIC_KEY, Help, helpTopic } from '@core/services/help';
import { LocalStorage } from '@core/services/localStorage';
import { NuvTransition } from '@core/services/nuvTransition';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { Webvjump } from '@core/services/webvjump';
import { Navigation } from '@navigation/navigation';
import { NUV, VIEW_TYPES } from '@nuv';
import { withoutMobileDebitWhereOff } from '../filters/withoutMobileDebitWhereOff';

/** The Interac e-Transfer screens share one help page, which the shell shows. */
const INTERAC_TOPICS = ['Etransfers', 'Autodeposit', 'Interac', 'AutoAddEmail', 'FulfillMoneyRequest'];
const INTERAC_HELP: LaunchItem = {
  feature: 'Interac',
  path: 'help',
  featurePathType: VIEW_TYPES.VIEW_LOCAL,
  authenticate: false,
  icon: '',
  serverPath: '',
};

/** The host's side menu, and the help that it offers on every screen. */
@Injectable({ providedIn: 'root' })
export class ServiceHamburger {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly $localStorage = inject(LocalStorage);
  private readonly $webvjump = inject(Webvjump);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly help = inject(Help);
  private readonly navigation = inject(Navigation);
  private readonly deviceQuery = deviceQuery();
  private items: readonly LaunchItem[] = [];

  readonly getData = askOnce(async (): Promise<readonly LaunchItem[]> => {
    const answer = await this.$sdkAdapter.callSDKGet('hamburgerMenuSetup', { query: this.deviceQuery() });
    return rows(launchItem)(answer);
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
    const topic = helpTopic(this.navigation.currentState());
    if (!INTERAC_TOPICS.includes(topic)) this.help.launchHelp(topic);
    // A desktop browser has no section for it.
    else if (NUV.Device.bridgeEnabled === false) this.help.launchHelp('Interac');
    else this.launchInteracHelp();
  }

  private launchInteracHelp(): void {
    this.nuvTransition.transitionStart();
    NUV.fireLoadHelpPageEvent();
    this.$localStorage.set(HELP_TOPIC_KEY, 'Interac');
    this.$webvjump.changeToSection({ ...INTERAC_HELP });
  }
}
