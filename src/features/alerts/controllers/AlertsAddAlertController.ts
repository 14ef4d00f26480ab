/*
 * Drives the form for one alert type, from the check on entry to saving or deleting. The entered
 * values belong to SelectedAlert and the host's version to the alert service, so this class mostly
 * moves data between the two. On entry it fills the form or sends the member on to the agreement
 * or to a contact form. Saving validates first, then writes, and both saving and deleting end in
 * finish() or in an error above the form.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { FORM, complaints, editing } from '@core/forms';
import { Dialogs } from '@core/services/dialogs';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { NavigationHistory } from '@navigation/history';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { AlertsCriteria } from '../directives/alertsCriteria';
import { AlertsLoadState } from '../directives/alertsLoadState';
import { AlertsRecipients } from '../directives/alertsRecipients';
import { AlertOutcome } from '../services/alertOutcome';
import { AlertProblem, problemOf } from '../services/alertProblems';
import { AlertConfig } from '../services/memberConfig';
import { SelectedAlert } from '../services/selectedAlert';
import { AlertsScreen, MANAGE_TAB } from './AlertsScreen';

/** The member sets up, changes or deletes one alert. The entries live in `SelectedAlert`, so the form can be left. */
@Component({
  selector: 'nuv-alerts-add-alert',
  templateUrl: '../html/alerts-add-alert-form.html',
  imports: [
    AlertsCriteria,
    AlertsLoadState,
    AlertsRecipients,
    FORM,
    NuvBar,
    NuvSpinner,
    RichText,
    ZqMErrorMessage,
    ZqMStdBtn,
  ],
})
export class AlertsAddAlertController extends AlertsScreen {
  private readonly $selectedAlert = inject(SelectedAlert);
  private readonly dialogs = inject(Dialogs);
  private readonly history = inject(NavigationHistory);
  private readonly id = resolved<string>('id');
  private readonly action = resolved<string>('action');

  /**
   * Holds the alert type that the shared entries belong to, which onEnter compares with this
   * screen's id.
   */
  readonly entry = this.$selectedAlert.data;
  /** As the host has it now: a write that the member did not wait for may end after this form has opened. */
  readonly saved = computed(() => this.$serviceAlert.getAlertByTypeName(this.id)?.alertConfigs);
  readonly form = editing(this.$selectedAlert.values, { ALERT_FREQUENCY: [], AMOUNT_LIMIT: [], BALANCE_TYPE: [] });
  /** The form waits for it, and does without the row for push notices when it fails. */
  readonly push = loadable(() => this.$serviceAlert.isPushOn());
  readonly problems = complaints<AlertProblem>(() => ({
    ...this.$selectedAlert.values(),
    no_account: this.$selectedAlert.accounts(),
    TRANSACTION_TYPE: this.$selectedAlert.transactionTypes(),
  }));
  private readonly failure = signal<ErrorMessageModel | undefined>(undefined);
  /**
   * The member's own mistakes come before a failure of the host. Two problems give the common
   * title with two details, and the failure shows only when there are none.
   */
  readonly error = computed((): ErrorMessageModel | undefined => {
    const details = this.problems().map(({ message }) => message);
    return details.length ? { title: this.text('AddAlerts.ErrorMsgTitle.Label'), details } : this.failure();
  });

  /** Saving and deleting wait for each other. */
  readonly send = oneAtATime((change: () => Promise<void>) => change());

  constructor() {
    super();
    needs(() => this.$serviceAlert.getAlertByTypeName(this.id), MANAGE_TAB);
  }

  override onEnter(): void {
    super.onEnter();
    // finish() opens the list with showMsg true. Stepping back from here must not bring up such a
    // message, hence false.
    this.history.changeBackParams(MANAGE_TAB, { showMsg: false });
    const entry = this.$serviceAlert.getAlertByTypeName(this.id);
    if (!entry) return;
    if (!this.$serviceAlert.alertsConfig()?.isDisclaimerAccepted) return this.toAgreement();

    // When the member returns, for instance from adding a contact, the entries still belong to
    // this id. Calling setData again would overwrite what was typed.
    const isReturn = this.entry()?.alertTypeName === this.id;
    if (!isReturn) this.$selectedAlert.setData(entry, this.$serviceAlert.contacts(), this.texts);
    // An alert needs somewhere to go, so without any contact the member is sent to add one and the
    // push setting is not asked for.
    if (this.$selectedAlert.contacts().length) void this.push.load();
    else this.$state.go('app.alerts_add_contact');
  }

  saveAlert(): Promise<void> {
    return this.send(async () => {
      // Validation runs inside send, so the entries are read when the save really starts. An empty
      // list of errors also clears the complaints of an earlier try.
      const { valid, errors, data } = this.$selectedAlert.valid();
      this.failure.set(undefined);
      this.problems.set(errors.map((error) => problemOf(error, this.texts)));
      if (valid) return this.save(data);
      this.form.scrollToProblems();
    });
  }

  readonly deleteAlert = oneAtATime(async (saved: AlertConfig) => {
    // The question is asked outside send, so an open dialog does not occupy it. Declining leaves
    // both the alert and the messages untouched.
    if (!(await this.isDeletionConfirmed())) return;
    await this.send(async () => {
      this.problems.set([]);
      this.failure.set(undefined);
      try {
        await this.$serviceAlert.deleteAlert(saved);
        this.finish('ManageAlerts.Success.Delete.Text');
      } catch {
        const details = [this.text('ManageAlertsDetails.DeleteAlert.Failed.Text')];
        this.show({ title: this.text('Error.Title'), details });
      }
    });
  });

  private async save(data: AlertOutcome['data']): Promise<void> {
    try {
      // Catching up has to come before saved() is read, because that value decides between adding
      // and updating. With an outdated one, an alert that the host already has could be added
      // again.
      await this.$serviceAlert.catchUp();
      const saved = this.saved();
      // A saved alert with id 12 is sent as 12 through updateAlert. Without a saved one the id is
      // 0 and addAlert is used.
      const alert = {
        alertConfigId: saved?.alertConfigId ?? 0,
        type: this.id,
        phones: data.selectedPhones,
        emails: data.selectedEmails,
        accountAliases: data.selectedAccounts,
        attributes: data.attributes,
      };
      await (saved ? this.$serviceAlert.updateAlert(alert) : this.$serviceAlert.addAlert(alert));
      this.finish('ManageAlerts.Success.Update.Text');
    } catch (failure) {
      this.show({ title: this.text('Error.Alerts') });
      // A refusal may be due to a contact. Without an answer they stay as they are.
      if (!mayHaveActed(failure)) this.followContacts().catch(() => undefined);
    }
  }

  private async followContacts(): Promise<void> {
    // The refresh must end first, since dropMissing compares the chosen contacts with the
    // service's current list.
    await this.$serviceAlert.refresh();
    this.$selectedAlert.dropMissing(this.$serviceAlert.contacts());
  }

  private isDeletionConfirmed(): Promise<boolean> {
    const text = (key: string) => this.text(`ManageAlertsDetails.DeleteAlert.Popup.${key}`);
    return this.dialogs.confirm(text('Text'), text('Title'), [text('No.Text'), text('Yes.Text')]);
  }

  private toAgreement(): void {
    // Id and action travel along so that the agreement can lead back to this same alert.
    this.$state.go('app.alerts_agreement', { id: this.id, action: this.action, dest: 'app.alerts_add_alert.form' });
  }

  private finish(messageKey: string): void {
    // Navigating after the member has left would pull them away from another screen, so then only
    // the list is refreshed.
    if (this.isOnView()) this.$state.go(MANAGE_TAB, { showMsg: true, messageKey });
    // The member went back meanwhile, to a list that was read too early. Should this fail, its next load catches up.
    else this.$serviceAlert.refresh().catch(() => undefined);
  }

  private show(error: ErrorMessageModel): void {
    // The failure is visible only while there are no problems, as error prefers those. Deleting
    // empties them beforehand, and saving gets here only after a valid check.
    this.failure.set(error);
    this.form.scrollToProblems();
  }
}
