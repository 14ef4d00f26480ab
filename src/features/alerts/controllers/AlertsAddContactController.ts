/*
 * Adds an email address or a phone as a contact for alerts. An email is validated and sent in one
 * step, while a phone may first need a passcode that the host texts, which confirmPasscode then
 * sends along. Both ways run through attempt(), which turns errors into messages, and end in
 * finish(), which refreshes the contacts and leaves the screen. The signals isSpent, textedPhone
 * and isAdded record how far the host has come, so that a step already taken is not repeated.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { FORM, complaints, editing } from '@core/forms';
import { refusalOf } from '@core/services/refusal';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { PASSCODE } from '../nuv-AlertsPasscode';
import { ContactMoves } from '../services/contactMoves';
import { Contact } from '../services/contacts';
import { SelectedAlert } from '../services/selectedAlert';
import { NewPhone } from '../services/serviceAlert';
import { ContactFault, validateEmail, validatePhone } from '../services/validation';
import { AlertsScreen } from './AlertsScreen';

interface Entries {
  readonly method: 'email' | 'phone';
  readonly email: string;
  readonly phone: string;
  readonly carrier: NewPhone['carrier'];
  /** Text, since it may begin with zeros. */
  readonly passcode: string | null;
}

const EMPTY: Entries = { method: 'email', email: '', phone: '', carrier: '', passcode: null };
/**
 * Translates a validation fault into part of a text key: a duplicated email leads to
 * 'AddContact.Error.email.duplicate.Text'.
 */
const FAULTS: Record<ContactFault, string> = { required: 'incorrect', duplicated: 'duplicate' };

/** The member adds an address or a phone. The host may want proof of the phone: a passcode that it texts there. */
@Component({
  selector: 'nuv-alerts-add-contact',
  templateUrl: '../html/alerts-add-contact.html',
  imports: [FORM, NuvBar, ZqMErrorMessage, ZqMStdBtn],
})
export class AlertsAddContactController extends AlertsScreen {
  private readonly $selectedAlert = inject(SelectedAlert);
  private readonly moves = new ContactMoves();
  /** Otherwise it was opened from an alert's form. */
  private readonly returnsToList = resolved<string>('showMsg') === 'true';
  /**
   * Remembered by reference, so finish() can tell whether the same alert is still being edited.
   */
  private readonly alertAtOpening = this.$selectedAlert.data();

  readonly entries = signal(EMPTY);
  readonly form = editing(this.entries, { method: [], email: [], phone: [], carrier: [], passcode: [] });
  readonly methods = [
    { value: 'email', label: this.text('AddContact.ContactMethod.Item.Email.Label') },
    { value: 'phone', label: this.text('AddContact.ContactMethod.Item.Phone.Label') },
  ];
  readonly carriers = this.$serviceAlert
    .getPhoneCarriers(this.texts)
    .map(({ name, value }) => ({ label: name, value }));

  readonly isOpen = signal(false);
  /** The phone to which the host has texted a passcode. */
  readonly textedPhone = signal<NewPhone | undefined>(undefined);
  /** The host may have acted, so this form is not sent again: the member leaves it to start anew. */
  readonly isSpent = signal(false);
  /** The host has the phone, and would refuse the passcode that it has used up. */
  readonly isAdded = signal(false);
  readonly hasFailed = signal(false);
  /** One at a time. */
  readonly problems = complaints<{ field: keyof Entries; message: string }>(this.entries);
  readonly details = computed(() => this.problems().map(({ message }) => message));

  readonly addContact = oneAtATime(async () => {
    if (this.isSpent()) return;
    await this.attempt(() => (this.entries().method === 'email' ? this.addEmailContact() : this.addPhoneContact()));
  });

  readonly confirmPasscode = oneAtATime(async (phone: NewPhone) => {
    const { passcode } = this.entries();
    // An empty passcode is ignored without a message. Once the phone is added, pressing again
    // sends nothing.
    if (passcode && !this.isAdded()) await this.attempt(() => this.submitPhoneToServer(phone, passcode));
  });

  constructor() {
    super();
    needs(() => this.$serviceAlert.showAddContactLink(), 'app.alerts_manage_contacts');
  }

  override onEnter(): void {
    super.onEnter();
    this.moves.silenceList();
    // The form stays closed until the terms are accepted. There is no alert to return to from
    // here, so id and action are null and dest leads back to this form.
    if (this.$serviceAlert.alertsConfig()?.isDisclaimerAccepted) this.isOpen.set(true);
    else this.$state.go('app.alerts_agreement', { id: null, action: null, dest: 'app.alerts_add_contact' });
  }

  withCarrier({ number, carrier }: NewPhone): string {
    return `${number} (${this.text(`Global.carrier.${carrier}`)})`;
  }

  private async attempt(step: () => Promise<void>): Promise<void> {
    // Old messages go before each step, so what is shown belongs to the latest try.
    this.problems.set([]);
    this.hasFailed.set(false);
    try {
      await step();
    } catch (error) {
      const isWrongPasscode = refusalOf(error).errorCodes.includes(PASSCODE.wrongCode);
      // A wrong code is blamed on the passcode field only if a passcode was texted. Every other
      // error gives the general failure.
      if (isWrongPasscode && this.textedPhone()) this.objectTo('passcode', 'passcode');
      else this.hasFailed.set(true);
    }
  }

  private async addEmailContact(): Promise<void> {
    const { email } = this.entries();
    const check = validateEmail(email, this.$serviceAlert.contactMethods().emails);
    if (!check.valid) return this.objectTo('email', `email.${FAULTS[check.errorType]}`);
    // An address that the host already has, perhaps from a try whose answer was lost, is not sent
    // again but treated as added.
    if (!(await this.isThere('Email', email))) await this.$serviceAlert.addContactEmail({ email });
    // Set only after the host has the address, so a failed try can be repeated. From here on a
    // second press does nothing, even if the refresh in finish() fails.
    this.isSpent.set(true);
    await this.finish('Email', email);
  }

  private async addPhoneContact(): Promise<void> {
    const { phone: typed, carrier } = this.entries();
    // Drops everything but digits, so '555-0100' becomes '5550100'. The next line writes this
    // back, and the field shows what is checked and sent.
    const number = typed.replace(/\D/g, '');
    this.entries.update((entries) => ({ ...entries, phone: number }));
    const check = validatePhone(number, this.$serviceAlert.contactMethods().phones);
    if (!check.valid) return this.objectTo('phone', `phone.${FAULTS[check.errorType]}`);
    if (carrier === '') return this.objectTo('carrier', 'phone.carrier');

    // Unlike for an email, this comes before the first request, so even a failed passcode check
    // leaves the form spent. Faults found above leave it open for correction.
    this.isSpent.set(true);
    const phone = { number, carrier };
    const { isPasscodeRequired } = await this.$serviceAlert.checkPasscode(number);
    if (!isPasscodeRequired) return this.submitPhoneToServer(phone);
    // If the member has left meanwhile, no passcode is requested, as there would be no field to
    // enter it in.
    if (!this.isOnView()) return;
    await this.$serviceAlert.getPasscode(phone);
    // Follows the request, so a failure there leaves it undefined and no phone counts as texted.
    this.textedPhone.set(phone);
  }

  private async submitPhoneToServer(phone: NewPhone, passcode?: string): Promise<void> {
    if (!(await this.isThere('Phone', phone.number))) await this.$serviceAlert.addContactPhone(phone, passcode);
    // Must come before finish(): if the refresh there fails, the used passcode is still not sent
    // again.
    this.isAdded.set(true);
    await this.finish('Phone', phone.number);
  }

  private async finish(type: Contact['type'], title: string): Promise<void> {
    // The new contact can be found only after this refresh, since it is looked up in the service's
    // list.
    await this.$serviceAlert.refresh();
    const added = this.find(type, title);
    // By now the member may be in another alert's form, for which the contact was not meant.
    const isForThisAlert = !this.returnsToList && this.$selectedAlert.data() === this.alertAtOpening;
    if (added && isForThisAlert) this.$selectedAlert.addContact(added);
    if (this.returnsToList) this.moves.toList('Add');
    else this.moves.toForm();
  }

  /** An earlier try may have reached the host although no answer came. */
  private async isThere(type: Contact['type'], title: string): Promise<boolean> {
    await this.$serviceAlert.catchUp();
    return !!this.find(type, title);
  }

  private find(type: Contact['type'], title: string): Contact | undefined {
    // Title and type must match exactly, so a phone is found only under its bare digits.
    return this.$serviceAlert.contacts().find((contact) => contact.type === type && contact.title === title);
  }

  private objectTo(field: keyof Entries, fault: string): void {
    // Replaces the whole list, which keeps it to a single complaint.
    this.problems.set([{ field, message: this.text(`AddContact.Error.${fault}.Text`) }]);
    this.form.scrollToProblems();
  }
}
