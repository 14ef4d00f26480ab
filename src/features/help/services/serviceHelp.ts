import { Injectable, inject } from '@angular/core';
import { dictionary, list, optional, record, text } from '@common/shape';
import { deviceQuery } from '@core/services/deviceQuery';
import { HELP_TOPIC_KEY } from '@core/services/help';
import { LocalStorage } from '@core/services/localStorage';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { VIEW_TYPES } from '@nuv';

const helpItem = record({
  /** Markup. */
  title: text,
  /** The lines of the answer, as markup; the name of a subordinate one holds "SubItem". */
  help: optional(dictionary(optional(text, '')), {}),
});
const helpTopic = record({ title: optional(text, ''), topic: list(helpItem) });
export type HelpTopic = ReturnType<typeof helpTopic>;

const GENERAL = 'FAQ';

@Injectable({ providedIn: 'root' })
export class ServiceHelp {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly deviceQuery = deviceQuery();
  private readonly $localStorage = inject(LocalStorage);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  /** Help for the page from which the member came. */
  async getPageData(): Promise<readonly HelpTopic[]> {
    const query = { ...this.deviceQuery(), helpTopic: this.pageTopic() };
    const topics = await this.$sdkAdapter.callSDKGet('contextualHelp', { query }).then(list(helpTopic));
    if (!topics.some(({ topic }) => topic.length)) throw new Error('The host has sent no help');
    return topics;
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
