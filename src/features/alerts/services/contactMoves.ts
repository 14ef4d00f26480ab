import { inject } from '@angular/core';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { StateService } from '@uirouter/core';
import { ContactReference } from './contacts';
import { SelectedAlert } from './selectedAlert';

const LIST = 'app.alerts_manage_contacts';

/** The ways between the contact screens, their list and the alert's form. Make it while one of them is constructed. */
export class ContactMoves {
  private readonly $state = inject(StateService);
  private readonly $selectedAlert = inject(SelectedAlert);
  private readonly history = inject(NavigationHistory);
  private readonly navigation = inject(Navigation);

  cameFromForm(): boolean {
    return this.history.back()?.name === 'app.alerts_add_alert.form';
  }

  /** The list has said its success once, and does not say it again on the way back. */
  silenceList(): void {
    this.history.changeBackParams(LIST, { showMsg: false });
  }

  viewContactInfo({ id, type }: ContactReference): void {
    this.$state.go('app.alerts_contact_info/:id/:type/:title/:enabled', { id: String(id), type });
  }

  toList(done: 'Add' | 'Update' | 'Delete'): void {
    this.$state.go(LIST, { showMsg: true, messageKey: `ManageAlertContacts.Success.${done}.Text` });
  }

  /** A form without contacts would only ask for a new one, so the member then gets the list of alerts. */
  toForm(): void {
    if (this.$selectedAlert.contacts().length) void this.navigation.goBack();
    else this.$state.go('app.alerts.alert_tab');
  }
}
