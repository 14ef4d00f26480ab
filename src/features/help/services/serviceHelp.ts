import { Injectable, inject } from '@angular/core';
import { deviceQuery } from '@core/services/deviceQuery';
import { HELP_TOPIC_KEY } from '@core/services/help';
import { LocalStorage } from '@core/services/localStorage';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { SdkAdapter } from '@core/services/sdkAdapter';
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

const GENERAL = 'FAQ';

@Injectable({ providedIn: 'root' })
export class ServiceHelp {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly deviceQuery = deviceQuery();
  private readonly $localStorage = inject(LocalStorage);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  /** Help for the page from which the member came. */
  getPageData(): Promise<readonly HelpTopic[]> {
    return this.$sdkAdapter.callSDKGet('contextualHelp', {
      query: { ...this.deviceQuery(), helpTopic: this.pageTopic() },
    });
  }

  /** Help is general from now on. Answers whether it was about a page before. */
  forgetPage(): boolean {
    const wasAboutPage = this.pageTopic() !== GENERAL;
    this.$localStorage.set(HELP_TOPIC_KEY, '');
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
    const page = this.$localStorage.get(HELP_TOPIC_KEY, GENERAL);
    return ['Help', 'Home'].includes(page) ? GENERAL : page;
  }
}
