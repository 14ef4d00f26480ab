/*
 * Asks the host for help by topic, checks the shape of the answer and flattens its groups into
 * entries that can be listed and searched. The requests do not touch the two signals: a caller
 * passes the answer through entriesOf and hands the result to setHelpItems. Because the service is
 * provided in root, those signals outlive the screen that filled them. The other methods build the
 * footer and launch the places to which help leads.
 */
import { Injectable, inject, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { dictionary, joined, lenient, record, rows, shownText } from '@common/shape';
import { FooterItem } from '@core/directives/zqMFooterButtonBar';
import { CONTACT_US, LaunchItem } from '@core/launchItem';
import { deviceQuery } from '@core/services/deviceQuery';
import { HELP_TOPIC_KEY } from '@core/services/help';
import { LocalStorage } from '@core/services/localStorage';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { refusalOf } from '@core/services/refusal';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { NUV, VIEW_TYPES } from '@nuv';

const helpItem = record({ title: shownText, help: lenient(dictionary(shownText)) });
const helpGroup = record({ title: shownText, topic: rows(helpItem) });
export type HelpGroup = ReturnType<typeof helpGroup>;

export interface HelpEntry {
  /** Markup. */
  readonly title: string;
  /** The lines of the answer, as markup; the name of a subordinate one holds "SubItem". */
  readonly detail: Readonly<Record<string, string>>;
  /** The title of its group. */
  readonly topic: string;
}

export const FAQ = 'FAQ';
const NO_HELP_FOR_PAGE = 500;

/**
 * The common part of both privacy launches. They spread it into a new object and add a feature and
 * a serverPath of their own.
 */
const HOST_PAGE: LaunchItem = { featurePathType: VIEW_TYPES.VIEW_SERVER, path: '', authenticate: false };

/** The host's help, and the places to which help leads. */
@Injectable({ providedIn: 'root' })
export class ServiceHelp {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly deviceQuery = deviceQuery();
  private readonly $localStorage = inject(LocalStorage);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  /** The last page's help: it shows at the next visit until the host has answered. */
  private readonly helpItems = signal<readonly HelpEntry[]>([]);
  private readonly helpTopic = signal('');

  readonly getHelpItems = this.helpItems.asReadonly();
  readonly getHelpTopic = this.helpTopic.asReadonly();

  setHelpItems(entries: readonly HelpEntry[]): void {
    this.helpItems.set(entries);
  }

  setHelpTopic(title: string): void {
    this.helpTopic.set(title);
  }

  getAllData(): Promise<HelpGroup[]> {
    return this.ask('All');
  }

  /** Help for the page from which the member came; where the host has none, the frequently asked questions from now on. */
  async getPageData(): Promise<HelpGroup[]> {
    const topic = this.pageTopic();
    try {
      // The await matters: a promise returned without it would reject outside this try, and the
      // fallback below would not run.
      return await this.ask(topic);
    } catch (error) {
      // Only a 500 for a topic other than FAQ leads to the fallback. A refused FAQ is thrown on,
      // since asking again would repeat the same request, and so is any other status, such as 401.
      if (topic === FAQ || refusalOf(error).status !== NO_HELP_FOR_PAGE) throw error;
      // The page's topic is dropped before the second request, so it is gone even if that request
      // fails.
      this.$localStorage.set(HELP_TOPIC_KEY, '');
      return this.ask(FAQ);
    }
  }

  /** Some credit unions have no branches to find. */
  helpFooter(texts: Properties): FooterItem[] {
    const { apiBase, Brand } = NUV.AppConfig;
    const contactUs: FooterItem = {
      label: texts.get('help.contactUs'),
      icon: 'iconAlt-sm_contact',
      click: 'showpage()',
    };
    const findUs: FooterItem = { label: texts.get('help.findUs'), icon: 'iconAlt-sm_findus', click: 'showpage2()' };
    // An apiBase holding "/brand" gives contactUs alone, whatever the Brand; Brand "wexholt_com"
    // does so with any apiBase. Otherwise contactUs comes first and findUs second.
    return apiBase.includes('/brand') || Brand === 'wexholt_com' ? [contactUs] : [contactUs, findUs];
  }

  findUs(): void {
    this.NuvLaunchAdaptor.launchNuvView({
      feature: 'FindBranchATM3',
      featurePathType: VIEW_TYPES.VIEW_FINDBRANCH,
      path: 'findBranchAtm',
      serverPath: '',
      authenticate: false,
    });
  }

  contactUs(): void {
    // The copy keeps the shared CONTACT_US constant out of reach of changes made to a launched
    // item.
    this.NuvLaunchAdaptor.launchNuvView({ ...CONTACT_US });
  }

  privacySecurity(): void {
    const serverPath = '/PrivacySecurity';
    this.NuvLaunchAdaptor.launchNuvView({ ...HOST_PAGE, feature: 'Privacy', serverPath, icon: 'privacy-security' });
  }

  privacyStandalone(): void {
    const serverPath = '/PrivacySecurity/Privacy/?backToLocal=true';
    this.NuvLaunchAdaptor.launchNuvView({ ...HOST_PAGE, feature: 'PrivacyStandalone', serverPath });
  }

  private ask(helpTopic: string): Promise<HelpGroup[]> {
    // The topic comes after the spread, so it wins over a helpTopic that the device's query might
    // hold.
    const query = { ...this.deviceQuery(), helpTopic };
    return this.$sdkAdapter.callSDKGet('contextualHelp', { query }).then(rows(helpGroup));
  }

  private pageTopic(): string {
    // A stored "Home" or "Help" turns into FAQ, and getPageData then has no fallback left; another
    // stored topic, say "Transfers", passes unchanged.
    const page = this.$localStorage.get(HELP_TOPIC_KEY, FAQ);
    return ['Help', 'Home'].includes(page) ? FAQ : page;
  }
}

/**
 * A group "Cards" with two items gives two entries whose topic is "Cards", and a group without
 * items gives none. An item without help gets an empty detail, so code that walks its lines needs
 * no test for undefined.
 */
export function entriesOf(groups: readonly HelpGroup[]): HelpEntry[] {
  return joined(
    groups.map((group) => group.topic.map(({ title, help = {} }) => ({ title, detail: help, topic: group.title }))),
  );
}
