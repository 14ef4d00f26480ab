/*
 * Checks the contact, account and money request models, and accountGroups, against hand-written
 * host records. The records go through the real constructors, so reading, grouping and wording are
 * tested together. Some of them are deliberately incomplete: a reader has to drop what it cannot
 * use, keep the rest and mark the result as partial.
 */
import { isPartial } from '@common/shape';
import { accountGroups } from './accountGroups';
import { ContactsModel } from './ContactsModel';
import { EtransfersAccountListModel } from './EtransfersAccountListModel';
import { RFMDetailsModel } from './RFMDetailsModel';

const contact = (registrationName: string, notificationPreferences: object[] = []) => ({
  id: registrationName,
  name: { registrationName },
  notificationPreferences,
});

// The key is the first letter in upper case, so Anna and alice share A. B stands before A because
// bob is met before Anna, while 7 moves to the front although 7even comes last.
it('groups contacts as they are met, digits first, from a list or from a record', () => {
  const contacts = ['bob', 'Anna', 'alice', '7even'].map((name) => contact(name));
  const groups = new ContactsModel({ contacts }).getContactsByFirstLetter();
  expect(groups.map(([key, some]) => [key, ...some.map(({ id }) => id)])).toEqual([
    ['7', '7even'],
    ['B', 'bob'],
    ['A', 'Anna', 'alice'],
  ]);
  expect(new ContactsModel(contacts)).toEqual(new ContactsModel({ contacts }));
  expect(new ContactsModel({}).contacts).toEqual([]);
});

it('offers the contacts and accounts that it can read, and knows that some are missing', () => {
  // email is declared further down, which works because this callback runs after the whole module
  // has been evaluated. The empty notification and the empty contact are both left out, and a null
  // name gives an empty alias.
  const contacts = new ContactsModel([{ id: 7, name: null, notificationPreferences: [email('a@x.ca'), {}] }, {}]);
  expect(contacts.contacts.map((one) => [one.getAliasName(), one.getEmails()])).toEqual([['', ['a@x.ca']]]);
  const accounts = new EtransfersAccountListModel([
    { accountList: [{ accountId: 'a1', balance: null, listFormatted: 'Savings' }, {}] },
  ]);
  const groups = accountGroups(accounts.getAccounts(), 'Membership');
  expect(groups).toMatchObject([{ items: [{ accountId: 'a1', description: 'Savings' }] }]);
  // The partial mark has to outlast the grouping. Sorting makes a new array, so accountGroups
  // hands the original list to madeFrom along with the groups.
  expect([contacts.getContactsByFirstLetter(), groups].map(isPartial)).toEqual([true, true]);
});

/**
 * These two must stand above the table below, since it.each gets its rows while the module loads.
 */
const email = (destination: string) => ({ type: 'EMAIL', destination });
const sms = (destination: string) => ({ type: 'SMS', destination });

// The first e-mail address comes before the phone number, whatever their order in the record, and
// the second address is not shown. A number of eleven digits gives no text.
it.each([
  [[sms('604.555.0100'), email('a@x.ca'), email('b@x.ca')], 'a@x.ca<br>(604) 555-0100'],
  [[email('<a href=x>')], '&lt;a href=x&gt;'],
  [[sms('16045550100')], ''],
  [[], ''],
])('shows the notifications %j as "%s"', (preferences, shown) => {
  expect(new ContactsModel([contact('A', preferences)]).contacts[0].getNotificationDisplay()).toBe(shown);
});

const retailName = { firstName: 'Ann', lastName: 'Lee' };

// A company name follows the alias in brackets. Without one, the retail name replaces an alias
// that differs from it only in case, and an empty company name counts as none.
it.each([
  ['ANN LEE', { businessName: null, retailName }, 'Ann Lee'],
  ['Annie', { businessName: { companyName: 'Lee Ltd.' }, retailName }, 'Annie (Lee Ltd.)'],
  [undefined, { businessName: { companyName: '' }, retailName }, 'Ann Lee'],
  ['Annie', { businessName: null, retailName: null }, 'Annie'],
  [undefined, { businessName: null, retailName: null }, ''],
])('calls the requestor %s with the legal name %j "%s"', (registrationName, legalName, shown) => {
  expect(new RFMDetailsModel({ amount: 1, requestorName: { registrationName, legalName } }).getRequestorName()).toBe(
    shown,
  );
});

// 012 and 12 share the heading 12 but keep their own places in the character order, where 012
// comes before 12. In the last row there is one group, hence no heading before the colon.
it.each([
  [
    ['012', '45', '12'],
    ['Membership 12: 012 12', 'Membership 45: 45'],
  ],
  [
    ['12', '09'],
    ['Membership 9: 09', 'Membership 12: 12'],
  ],
  [['012', '12'], [': 012 12']],
])('lists the accounts of the member numbers %j, the same at every opening', (numbers, listed) => {
  const accounts = numbers.map((memberNumber) => ({
    accountId: memberNumber,
    description: '',
    balance: 0,
    membership: { memberNumber },
  }));
  // Opening twice on the same array shows that grouping leaves its input and its order alone.
  const open = () =>
    accountGroups(accounts, 'Membership').map(
      ({ heading = '', items }) => `${heading}: ${items.map(({ accountId }) => accountId).join(' ')}`,
    );
  expect([open(), open()]).toEqual([listed, listed]);
});
