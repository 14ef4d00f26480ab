import { KeyValuePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { loadable } from '@common/loadable';
import { Properties } from '@common/properties';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { RichText } from '@core/directives/richText';
import { NuvBar } from '@core/services/appBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { statusOf } from '@core/services/sdkAdapter';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { HelpTopic, ServiceHelp } from '../services/serviceHelp';

/** Questions and answers on the page from which the member came. */
@Component({
  selector: 'nuv-help',
  templateUrl: '../html/help.html',
  styleUrl: '../html/help.css',
  imports: [KeyValuePipe, NuvBar, NuvIcon, NuvListState, RichText],
})
export class HelpController implements ScreenLifecycle {
  private readonly $serviceHelp = inject(ServiceHelp);
  private readonly nuvTransition = inject(NuvTransition);

  readonly _TextProperties = input.required<Properties>();

  readonly topics = loadable(() => this.topicsOfPage());
  readonly inHostsOrder = (): number => 0;

  constructor() {
    NUV.addOnLoadHelpPageListener('HelpController', () => this.nuvTransition.transitionEnd());
  }

  onEnter(): void {
    void this.topics.load();
    this.nuvTransition.transitionEnd();
  }

  private async topicsOfPage(): Promise<readonly HelpTopic[]> {
    try {
      return await this.$serviceHelp.getPageData();
    } catch (error) {
      // The host has no help for every page.
      if (statusOf(error) === 500 && this.$serviceHelp.forgetPage()) return this.topicsOfPage();
      throw error;
    }
  }
}
