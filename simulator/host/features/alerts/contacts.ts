/*
 * Lets a member add, remove and switch the emails and phones that receive alerts. Contacts sit in
 * the set-up shared with the alerts, which hold the same objects, so a switch shows there by
 * itself while a removal must clear them out. Under the full offer a phone takes two steps:
 * passcode texts a code and remembers it, then adding the phone compares it. Checks come before
 * changes, so a refused request leaves the contacts untouched.
 */
import { PASSCODE } from '@features/alerts/nuv-AlertsPasscode';
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { sendCode } from '../../inbox';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Query } from '../../method';
import { nextId } from '../../nextId';
import { Visit } from '../../visit';
import { CARRIERS, offer } from './offer';
import { Email, MAX_CONTACTS, Phone, SetUp, setUpOf } from './setUp';

/** The last passcode texted to each number. */
const passcodesOf = kept<Member, Map<string, string>>(() => new Map());

export const contacts: HostFeature = {
  methods: {
    email: { add: addEmail, remove: (visit, query) => forget(setUpOf(visit.member), emailOf(visit, query)) },
    phone: { add: addPhone, remove: (visit, query) => forget(setUpOf(visit.member), phoneOf(visit, query)) },
    enableEmail: { update: (visit, query) => turn(emailOf(visit, query), true) },
    disableEmail: { update: (visit, query) => turn(emailOf(visit, query), false) },
    enablePhone: { update: (visit, query) => turn(phoneOf(visit, query), true) },
    disablePhone: { update: (visit, query) => turn(phoneOf(visit, query), false) },
    isPasscodeRequired: {
      get: (visit, query) => {
        // Called for its refusals: a number that is malformed or already saved is turned down
        // before the client asks for a passcode.
        newNumber(visit, query);
        return { isPasscodeRequired: offer.of(visit.bank) === 'full' };
      },
    },
    passcode: { get: textPasscode },
  },
};

function addEmail({ member }: Visit, query: Query): void {
  const { emails } = withRoom(setUpOf(member));
  const email = String(query['email']);
  if (!/^[^\s@]+@[^\s@]+\.\w+$/.test(email)) throw refusal(400);
  // Capitals are ignored in the comparison, but the address is stored as it was typed.
  if (emails.some((other) => other.email.toLowerCase() === email.toLowerCase())) throw refusal(409);
  emails.push({ emailId: nextId(emails.map(({ emailId }) => emailId)), email, enabled: true });
}

function textPasscode(visit: Visit, query: Query): void {
  const to = newNumber(visit, query);
  checkCarrier(query);
  const text = visit.say('Your passcode for alerts', 'Votre code de vérification pour les alertes');
  // A new code replaces the former one for this number. The code goes to the inbox and is not part
  // of the answer.
  passcodesOf(visit.member).set(to, sendCode(visit.bank, { to, text, digits: 4 }));
}

function addPhone(visit: Visit, query: Query): void {
  const number = newNumber(visit, query);
  checkCarrier(query);
  const { phones } = withRoom(setUpOf(visit.member));
  const passcodes = passcodesOf(visit.member);
  // Without the has check, a number that was never sent a code would pass when the request has no
  // code either, since both sides would be undefined.
  const isProven = passcodes.has(number) && passcodes.get(number) === query[PASSCODE.field];
  if (offer.of(visit.bank) === 'full' && !isProven) throw refusal(400, { errorCodes: [PASSCODE.wrongCode] });
  // A code proves a number once. After a wrong one the stored code remains, as the refusal comes
  // before this line.
  passcodes.delete(number);
  phones.push({ phoneId: nextId(phones.map(({ phoneId }) => phoneId)), number, enabled: true });
}

/** Refuses a number that the member could not add. */
function newNumber({ member }: Visit, query: Query): string {
  const number = String(query['number']);
  // Saved numbers are ten bare digits, so this finds a duplicate written the same way; any other
  // notation fails the next check.
  if (setUpOf(member).phones.some((other) => other.number === number)) throw refusal(409);
  if (!/^\d{10}$/.test(number)) throw refusal(400);
  return number;
}

function checkCarrier({ carrier }: Query): void {
  if (!CARRIERS.includes(Number(carrier))) throw refusal(400);
}

function withRoom(setUp: SetUp): SetUp {
  if (!setUp.isDisclaimerAccepted) throw refusal(403);
  // Emails and phones share one limit: three emails and two phones make five, and a sixth contact
  // is refused.
  if (setUp.emails.length + setUp.phones.length >= MAX_CONTACTS) throw refusal(409);
  return setUp;
}

function emailOf({ member }: Visit, query: Query): Email {
  return found(setUpOf(member).emails.find(({ emailId }) => emailId === Number(query['emailId'])));
}

function phoneOf({ member }: Visit, query: Query): Phone {
  return found(setUpOf(member).phones.find(({ phoneId }) => phoneId === Number(query['phoneId'])));
}

function found<T>(contact: T | undefined): T {
  if (!contact) throw refusal(404);
  return contact;
}

function turn(contact: Email | Phone, enabled: boolean): void {
  // Changed in place, because the alerts point to this same object.
  contact.enabled = enabled;
}

/** It also leaves every alert that went to it. */
function forget(setUp: SetUp, contact: Email | Phone): void {
  // The set-up and its alerts keep separate lists, so both are filtered. Contacts are compared as
  // objects, which works because alerts hold no copies.
  for (const holder of [setUp, ...setUp.alertConfigs]) {
    holder.emails = holder.emails.filter((email) => email !== contact);
    holder.phones = holder.phones.filter((phone) => phone !== contact);
  }
}
