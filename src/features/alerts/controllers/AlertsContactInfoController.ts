/*
 * Shows a single contact and lets the member switch it on or off or delete it. The contact is
 * looked up once, by the type and id of the address, when the screen is created. A change goes to
 * the host first, then into the alert being edited, and finally finish() refreshes the list and
 * leaves. Errors on this way are caught in send and set hasFailed.
 */
import { Component, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { Colon } from '@core/filters/colon';
import { ZqMToggle } from '@core/forms/zqMToggle';
import { Dialogs } from '@core/services/dialogs';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { ContactMoves } from '../services/contactMoves';
import { ContactReference } from '../services/contacts';
import { SelectedAlert } from '../services/selectedAlert';
import { AlertsScreen } from './AlertsScreen';

/** The member switches one contact on or off, or deletes it. */
@Component({
  selector: 'nuv-alerts-contact-info',
  templateUrl: '../html/alerts-contact-info.html',
  styles: '.has-error { border-color: var(--bad); color: var(--bad); }',
  imports: [Colon, NuvBar, NuvSpinner, ZqMErrorMessage, ZqMStdBtn, ZqMToggle],
})
export class AlertsContactInfoController extends AlertsScreen {
  private readonly $selectedAlert = inject(SelectedAlert);
  private readonly dialogs = inject(Dialogs);
  private readonly moves = new ContactMoves();

  /** One of the member's own: the address that leads here may be from somebody else's visit. */
  readonly contact = this.$serviceAlert.contacts().find(({ type, id }) => {
    // The id in the address is text, so '12' is turned into 12 before the strict comparison.
    return type === resolved('type') && id === Number(resolved('id'));
  });
  /**
   * A missing contact or an unset value counts as switched off.
   */
  readonly isEnabled = signal(this.contact?.enabled === true);
  /** From a change of the switch until it is saved. */
  readonly canSave = signal(false);
  readonly hasFailed = signal(false);

  /** Saving and deleting wait for each other. */
  readonly send = oneAtATime(async (change: () => Promise<void>) => {
    try {
      await change();
    } catch {
      this.hasFailed.set(true);
    }
  });

  constructor() {
    super();
    needs(() => this.contact, 'app.alerts_manage_contacts');
  }

  override onEnter(): void {
    super.onEnter();
    this.moves.silenceList();
  }

  turn(isEnabled: boolean): void {
    // Changes only the screen. The host learns of it when updateContact runs.
    this.isEnabled.set(isEnabled);
    this.canSave.set(true);
  }

  updateContact(contact: ContactReference): Promise<void> {
    return this.send(async () => {
      // Read once before the request, so the host and the alert's form get the same value even if
      // the switch is turned meanwhile. Such a turn also makes saving possible again.
      const enabled = this.isEnabled();
      this.canSave.set(false);
      this.hasFailed.set(false);
      await this.$serviceAlert.enableOrDisableContact({ ...contact, enabled });
      // Reached only when the host has taken the change. A refusal skips it, and the alert's form
      // keeps the contact as it was.
      this.$selectedAlert.changeContact(contact, { enabled });
      await this.finish('Update');
    });
  }

  readonly deleteContact = oneAtATime(async (contact: ContactReference) => {
    // Asked before send starts, so an open dialog does not hold it. Declining changes nothing.
    if (!(await this.isDeletionConfirmed(contact))) return;
    await this.send(async () => {
      this.hasFailed.set(false);
      await this.$serviceAlert.deleteContact(contact);
      // The alert being edited must not keep a contact that the host no longer has.
      this.$selectedAlert.removeContact(contact);
      await this.finish('Delete');
    });
  });

  private isDeletionConfirmed({ title }: ContactReference): Promise<boolean> {
    const text = (key: string) => this.text(`EditAlertContacts.Popup.${key}`);
    // The title tells the member which contact is meant: 'a' ends the question with "a" in quotes
    // and a question mark.
    const question = `${text('Description')} "${title}"?`;
    return this.dialogs.confirm(question, text('Title'), [text('cancel.label'), text('ok.label')]);
  }

  /** The alert's form has the change already, so it stays right when this read fails. */
  private async finish(done: 'Update' | 'Delete'): Promise<void> {
    await this.$serviceAlert.refresh();
    // The way back depends on where the member came from. Only the list is told whether it was an
    // update or a deletion.
    if (this.moves.cameFromForm()) this.moves.toForm();
    else this.moves.toList(done);
  }
}
