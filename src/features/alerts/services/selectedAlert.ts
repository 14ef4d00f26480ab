/*
 * Holds the draft of one alert as a set of values: the entry, its contacts, accounts, transaction
 * types, attribute fields and what is filled in. setData derives them all from one entry, reset
 * empties them, and in between they can be changed one by one. Contact changes go through
 * setContacts, so that the list and the count in ContactsOfAlert agree. At the end valid passes
 * the whole state to outcomeOf.
 */
import { Injectable, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { isPartial, joined } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { ContactsOfAlert } from '@core/services/contactsOfAlert';
import { NUV } from '@nuv';
import { AttributeFields, AttributeValues, firstValues, generateAttributes } from './alertAttributes';
import {
  AccountChoice,
  ContactChoice,
  TransactionTypeChoice,
  contactChoices,
  generateAccounts,
  generateTransactionTypes,
} from './alertChoices';
import { AlertEntry } from './alertEntries';
import { AlertOutcome, outcomeOf } from './alertOutcome';
import { Contact, ContactReference, isSameContact } from './contacts';

/** The one alert that the member is adding or editing. It lasts through the trips to the pickers and the contacts. */
@Injectable({ providedIn: 'root' })
export class SelectedAlert {
  private readonly contactsOfAlert = inject(ContactsOfAlert);
  private readonly entry = memberValue<AlertEntry | undefined>(undefined);
  private readonly contactList = memberValue<readonly ContactChoice[]>([]);

  /**
   * Read-only to others, because the entry may be replaced only together with the lists that are
   * derived from it, as setData and reset do.
   */
  readonly data = this.entry.asReadonly();
  /** The addresses first, then the phones. */
  readonly contacts = this.contactList.asReadonly();
  readonly accounts = memberValue<readonly AccountChoice[]>([]);
  readonly transactionTypes = memberValue<readonly TransactionTypeChoice[]>([]);
  readonly attributes = memberValue<AttributeFields>({});
  readonly values = memberValue<AttributeValues>({});

  /** Starts on an alert, with what the member has saved of it. */
  setData(entry: AlertEntry, contacts: readonly Contact[], texts: Properties): void {
    this.entry.set(entry);
    this.setContacts(contactChoices(contacts, entry.alertConfigs));
    this.accounts.set(generateAccounts(entry));
    this.transactionTypes.set(generateTransactionTypes(entry, texts, NUV.AppConfig.Brand));
    this.attributes.set(generateAttributes(entry, texts));
    // Reads back the fields set just before, so it has to come after them. The other way round,
    // the values would be worked out from the former alert's fields.
    this.values.set(firstValues(entry, this.attributes()));
  }

  reset(): void {
    this.entry.set(undefined);
    this.setContacts([]);
    this.accounts.set([]);
    this.transactionTypes.set([]);
    this.attributes.set({});
    this.values.set({});
  }

  /** A contact that the member has added for this alert: it comes ticked. */
  addContact(contact: Contact): void {
    // The same contact is taken out first, so adding it twice leaves one ticked choice and not
    // two.
    const others = this.contacts().filter((other) => !isSameContact(other, contact));
    const all = others.concat({ ...contact, selected: true });
    // The new contact stands last after the concat. Sorting by type keeps the addresses first:
    // address A and phone B, with address C added, give A, C, B.
    this.setContacts(joined([all.filter(({ type }) => type === 'Email'), all.filter(({ type }) => type === 'Phone')]));
  }

  changeContact(contact: ContactReference, changes: Partial<Pick<ContactChoice, 'enabled' | 'selected'>>): void {
    // The changes are spread last and so win over the former values. A contact that is not in the
    // list changes nothing.
    this.setContacts(this.contacts().map((one) => (isSameContact(one, contact) ? { ...one, ...changes } : one)));
  }

  removeContact(contact: ContactReference): void {
    this.setContacts(this.contacts().filter((other) => !isSameContact(other, contact)));
  }

  /** Some may have been deleted elsewhere, and the host takes no alert that goes there. */
  dropMissing(known: readonly Contact[]): void {
    // A list that is not whole cannot prove that a contact is gone, so nothing is dropped on its
    // word. A whole but empty list drops them all.
    if (isPartial(known)) return;
    this.setContacts(this.contacts().filter((one) => known.some((other) => isSameContact(one, other))));
  }

  valid(): AlertOutcome {
    return outcomeOf({
      data: this.data(),
      contacts: this.contacts(),
      accounts: this.accounts(),
      transactionTypes: this.transactionTypes(),
      attributes: this.attributes(),
      values: this.values(),
    });
  }

  /**
   * The count covers all the contacts listed, ticked or not. Setting contactList elsewhere would
   * leave the count behind.
   */
  private setContacts(contacts: readonly ContactChoice[]): void {
    this.contactList.set(contacts);
    this.contactsOfAlert.count.set(contacts.length);
  }
}
