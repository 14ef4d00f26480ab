/*
 * Shows the member's contacts from the service's signal and refreshes the service on each entry.
 * The loadable tells how that refresh is going, while the contacts and the room for another are
 * read from the service directly. A success text appears only when the route brings the flag and a
 * key for it.
 */
import { Component, computed } from '@angular/core';
import { filledText } from '@common/filledText';
import { loadable } from '@common/loadable';
import { isPartial } from '@common/shape';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { FooterItem, ZqMFooterButtonBar } from '@core/directives/zqMFooterButtonBar';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { ZqMSuccessMessage } from '@core/directives/zqMSuccessMessage';
import { resolved } from '@navigation/resolved';
import { AlertsLoadState } from '../directives/alertsLoadState';
import { contactOpener } from '../services/contactOpener';
import { MemberConfig } from '../services/memberConfig';
import { AlertsScreen } from './AlertsScreen';

/** The addresses and phones to which the member's alerts can go. */
@Component({
  selector: 'nuv-alerts-manage-contacts',
  templateUrl: '../html/alerts-manage-contacts.html',
  imports: [AlertsLoadState, NuvBar, NuvIcon, NuvLeftOut, ZqMFooterButtonBar, ZqMStdBtn, ZqMSuccessMessage],
})
export class AlertsManageContactsController extends AlertsScreen {
  readonly open = contactOpener();

  readonly success = resolved<boolean>('showMsg') ? this.text(resolved<string>('messageKey')) : '';
  readonly configuration = loadable(() => this.$serviceAlert.refresh());
  readonly contacts = this.$serviceAlert.contacts;
  /**
   * An empty list alone does not prove that there are no contacts: one that counts as partial may
   * lack some, so it must not be reported as none.
   */
  readonly hasNone = computed(() => !this.contacts().length && !isPartial(this.contacts()));
  readonly hasRoom = this.$serviceAlert.showAddContactLink;
  readonly buttons: readonly FooterItem[] = [
    { label: this.text('AddContactButton.Label'), click: 'showpage()', icon: 'add' },
  ];

  override onEnter(): void {
    super.onEnter();
    // Not awaited, and started after the base method has ended the transition, so the screen is up
    // while the refresh runs.
    void this.configuration.load();
  }

  hint({ brandConfig: { maxNumContacts } }: MemberConfig): string {
    // Only an undefined maximum leaves the hint out. A maximum of 0 is still filled in, which a
    // plain truth test would drop.
    return maxNumContacts === undefined ? '' : filledText(this.texts, 'ManageAlertContacts.Hint', maxNumContacts);
  }

  showAddContact(): void {
    this.$state.go('app.alerts_add_contact', { showMsg: 'true' });
  }
}
