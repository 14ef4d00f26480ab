import { Component, computed, inject, signal } from '@angular/core';
import { LoadState } from '@common/loadable';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { TABS } from '@core/directives/nuvTabs';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMBusinessMessages } from '../directives/zqMBusinessMessages';
import { ZqMPersonalMessages } from '../directives/zqMPersonalMessages';
import { errorBox } from '../services/messageTexts';
import { MessagesController } from './MessagesController';

/** The personal messages and, for a small business, a second tab with its transactions. */
@Component({
  selector: 'nuv-messages-index',
  templateUrl: '../html/messages.html',
  imports: [NuvBar, NuvListState, TABS, ZqMBusinessMessages, ZqMErrorMessage, ZqMPersonalMessages],
})
export class MessagesIndexController {
  readonly visit = inject(MessagesController);
  readonly texts = this.visit.TextProperties;

  readonly showsBusiness = computed(() => this.visit.isKVRTUser() && this.visit.currentTab() === 'business');
  readonly message: ErrorMessageModel = { title: this.texts.get('messagePageWarningText'), isHTML: true };
  /** No earlier list shows while the index loads, and its failures have boxes of their own. */
  readonly waiting: LoadState<never> = {
    loading: this.visit.isLoading,
    value: signal(undefined),
    failed: signal(false),
  };

  /** One box is enough to tell why the open tab has no list. */
  readonly errors = computed(() => {
    const { errors, isLoading, businessMessages, personalMessages } = this.visit;
    const list = this.showsBusiness() ? businessMessages() : personalMessages();
    const isUnexplained = !isLoading() && !list && !errors().length;
    return isUnexplained ? [errorBox(this.texts)] : errors();
  });
}
