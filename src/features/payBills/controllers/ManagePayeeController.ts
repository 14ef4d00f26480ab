/*
 * Shows the payees and deletes them one at a time, reloading the list after each attempt. Every
 * load fetches the payees together with the settings, which decide whether payees can be managed
 * at all. The reloaded list, and not just the answer to the deletion, determines whether the
 * member is told of a failure.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { succeeds } from '@common/settled';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { TABS } from '@core/directives/nuvTabs';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { Dialogs } from '@core/services/dialogs';
import { NavigationHistory } from '@navigation/history';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { Payee } from '../services/billRecords';
import { ServiceBillPayment } from '../services/serviceBillPayment';

/** The member's payees, to be deleted or added to. */
@Component({
  selector: 'nuv-manage-payee',
  templateUrl: '../html/manage-payee.html',
  imports: [TABS, NuvBar, NuvIcon, NuvListState, RichText, ZqMErrorMessage],
})
export class ManagePayeeController implements ScreenLifecycle {
  private readonly $serviceBillPayment = inject(ServiceBillPayment);
  private readonly $state = inject(StateService);
  private readonly history = inject(NavigationHistory);
  private readonly dialogs = inject(Dialogs);

  readonly texts = resolved<Properties>('TextProperties');
  /**
   * True until the first load has brought the settings, and overwritten by each successful load
   * after that.
   */
  readonly managesPayees = signal(true);
  readonly payees = loadable(() => this.loadPayees());
  readonly deleteMode = signal(false);
  readonly isDeleting = signal(false);
  readonly deleteFailed = signal(false);
  /**
   * Only a loaded, empty list hides the bar. With no list yet the length is undefined, which
   * differs from 0, so the bar stays.
   */
  readonly showHeaderActionBar = computed(() => this.managesPayees() && this.payees.value()?.length !== 0);

  readonly deletePayee = oneAtATime(async (payee: Payee) => {
    // Declining ends here, before any signal changes, so an earlier failure message remains.
    if (!(await this.isDeletionConfirmed(payee))) return;
    this.deleteFailed.set(false);
    this.isDeleting.set(true);
    const isDeleted = await succeeds(this.$serviceBillPayment.deletePayee(payee));
    // The host also refuses to delete a payee that has gone already.
    const remaining = await this.payees.load();
    // If the deletion of payee 7 is refused but the new list has no 7, nothing failed from the
    // member's view. If 7 is still listed, or the reload brought no list, the failure is shown.
    this.deleteFailed.set(!isDeleted && (remaining?.some(({ id }) => id === payee.id) ?? true));
    this.isDeleting.set(false);
  });

  onEnter(): void {
    this.history.makeBackTarget('app.payBills.index');
    void this.payees.load();
  }

  addPayee(): void {
    this.$state.go('app.payBills.managePayee.addPayee');
  }

  private async loadPayees(): Promise<Payee[]> {
    const service = this.$serviceBillPayment;
    // Both requests run side by side, and if either fails the whole load fails. The settings are
    // then not applied, and managesPayees keeps its last value.
    const [payees, settings] = await Promise.all([service.getPayees(), service.getConfigData()]);
    this.managesPayees.set(settings.managesPayees);
    return payees;
  }

  private isDeletionConfirmed({ nickname, vendorAccountNumber, description }: Payee): Promise<boolean> {
    const text = (key: string): string => this.texts.get(`managePayee.delete.modal.${key}`);
    // A payee without a nickname contributes an empty text here, so the word "null" doesn't appear
    // in the question.
    const message = `${text('message')} ${nickname ?? ''} ${vendorAccountNumber} (${description})`;
    return this.dialogs.confirm(message, text('title'), [text('button.cancel'), text('button.confirm')]);
  }
}
