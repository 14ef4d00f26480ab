/*
 * Turns the host's answer about contacts into ContactModel objects and groups them by first letter
 * for a picker.
 */
import { groupByKey } from '@common/groupByKey';
import { either, optional, record, rows } from '@common/shape';
import { ContactModel, contact } from './ContactModel';

const contacts = optional(either(rows(contact), record({ contacts: optional(rows(contact), []) })), []);

export type ContactsByKey = readonly (readonly [firstLetter: string, contacts: readonly ContactModel[]])[];

export class ContactsModel {
  readonly contacts: readonly ContactModel[];

  /** The host answers a bare list, or a record that holds one. */
  constructor(answer: unknown) {
    const given = contacts(answer);
    this.contacts = (Array.isArray(given) ? given : given.contacts).map((one) => new ContactModel(one));
  }

  getContactsByFirstLetter(): ContactsByKey {
    return groupByKey(this.contacts, (one) => {
      // Empty names share the key "", and upper case puts "anna" and "Anna" together under "A".
      const [first = ''] = one.getAliasName();
      return first.toUpperCase();
    });
  }
}
