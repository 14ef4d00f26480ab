import { Component, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { Colon } from '@core/filters/colon';
import { ZqMToggle } from '@core/forms/zqMToggle';
import { Dialogs } from '@core/services/dialogs';
import { resolved } from '@navigation/resolved';
import { ContactMoves } from '../services/contactMoves';
import { ContactReference, isSameContact } from '../services/contacts';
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

  private readonly opened: ContactReference = {
    type: resolved<string>('type') === 'Email' ? 'Email' : 'Phone',
    id: Number(resolved<string>('id')),
    title: resolved<string>('title'),
    enabled: resolved<string>('enabled') === 'true',
  };
  /** The address that opened this screen may be older than the last change. */
  readonly contact: ContactReference =
    this.$serviceAlert.contacts().find((known) => isSameContact(known, this.opened)) ?? this.opened;
  readonly isEnabled = signal(this.contact.enabled);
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

  override onEnter(): void {
    super.onEnter();
    this.moves.silenceList();
  }

  turn(isEnabled: boolean): void {
    this.isEnabled.set(isEnabled);
    this.canSave.set(true);
  }

  updateContact(): Promise<void> {
    return this.send(async () => {
      const enabled = this.isEnabled();
      this.canSave.set(false);
      this.hasFailed.set(false);
      await this.$serviceAlert.enableOrDisableContact({ ...this.contact, enabled });
      this.$selectedAlert.changeContact(this.contact, { enabled });
      await this.finish('Update');
    });
  }

  readonly deleteContact = oneAtATime(async () => {
    if (!(await this.isDeletionConfirmed())) return;
    await this.send(async () => {
      this.hasFailed.set(false);
      await this.$serviceAlert.deleteContact(this.contact);
      this.$selectedAlert.removeContact(this.contact);
      await this.finish('Delete');
    });
  });

  private isDeletionConfirmed(): Promise<boolean> {
    const text = (key: string) => this.text(`EditAlertContacts.Popup.${key}`);
    const question = `${text('Description')} "${this.contact.title}"?`;
    return this.dialogs.confirm(question, text('Title'), [text('cancel.label'), text('ok.label')]);
  }

  /** The alert's form has the change already, so it stays right when this read fails. */
  private async finish(done: 'Update' | 'Delete'): Promise<void> {
    await this.$serviceAlert.refresh();
    if (this.moves.cameFromForm()) this.moves.toForm();
    else this.moves.toList(done);
  }
}
