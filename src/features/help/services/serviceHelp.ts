import { Injectable, inject } from '@angular/core';
import { LocalStorage } from '@core/services/localStorage';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { UtilService } from '@core/services/utilService';
import { VIEW_TYPES } from '@nuv';

export interface HelpItem {
  /** Markup. */
  readonly title: string;
  /** The lines of the answer, as markup; the name of a subordinate one holds "SubItem". */
  readonly help: Readonly<Record<string, string>>;
}

export interface HelpTopic {
  readonly title: string;
  readonly topic: readonly HelpItem[];
}

const TOPIC_KEY = 'featurePage';
const GENERAL = 'FAQ';

@Injectable({ providedIn: 'root' })
export class ServiceHelp {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly $utilService = inject(UtilService);
  private readonly $localStorage = inject(LocalStorage);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  /** Help for the page from which the member came. */
  getPageData(): Promise<readonly HelpTopic[]> {
    const query = { appVersion: this.$utilService.getAppVersionMajor(), deviceType: this.$utilService.getPlatform(), helpTopic: this.pageTopic() };
    return this.$sdkAdapter.callSDKGet('contextualHelp', { query });
  }

  /** Help is general from now on. Answers whether it was about a page before. */
  forgetPage(): boolean {
    const wasAboutPage = this.pageTopic() !== GENERAL;
    this.$localStorage.set(TOPIC_KEY, '');
    return wasAboutPage;
  }

  /** The host's privacy page. */
  privacyStandalone(): void {
    this.NuvLaunchAdaptor.launchNuvView({
      feature: 'PrivacyStandalone',
      path: '',
      serverPath: '/PrivacySecurity/Privacy/?backToLocal=true',
      featurePathType: VIEW_TYPES.VIEW_SERVER,
      authenticate: false,
    });
  }

  private pageTopic(): string {
    const page = this.$localStorage.get(TOPIC_KEY, GENERAL);
    return ['Help', 'Home'].includes(page) ? GENERAL : page;
  }
}
