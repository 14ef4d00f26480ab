/*
 * Sorts the loaded transactions into sections and opens the tapped one on its details screen. The
 * store comes in from the parent, and the sections follow whenever it or the texts change. Only
 * the number and the right to approve travel on; the details state looks the transaction up again
 * by that number.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RichText } from '@core/directives/richText';
import { Colon } from '@core/filters/colon';
import { StateService } from '@uirouter/core';
import { InboxEntry, inboxSections } from '../services/inboxSections';
import { TransactionStore } from '../services/serviceMessages';
import { InboxRow } from './inboxRow';

/** A small business's transactions: those that wait for the member, for others, and for nobody any more. */
@Component({
  selector: 'zq-m-business-messages',
  templateUrl: './html/zq-m-business-messages.html',
  styleUrl: './html/zq-m-business-messages.css',
  host: { class: 'stack' },
  imports: [Colon, InboxRow, NgTemplateOutlet, NuvLeftOut, RichText],
})
export class ZqMBusinessMessages {
  private readonly $state = inject(StateService);

  readonly messages = input.required<TransactionStore>();
  readonly textProperties = input.required<Properties>();

  readonly sections = computed(() => inboxSections(this.messages(), this.textProperties()));

  open({ transaction, isApprovable }: InboxEntry): void {
    const transactionNumber = transaction.pendingTransactionNumber;
    // A false flag is left out instead of passed on, because the details screen takes any
    // non-empty string for true, even "false".
    const params = isApprovable ? { transactionNumber, isApprovable } : { transactionNumber };
    this.$state.go('app.messages.transactionDetails', params);
  }
}
