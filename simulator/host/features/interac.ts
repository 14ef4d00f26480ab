/*
 * Keeps one Customer per member, with a profile, contacts and a count of money requests, and
 * serves the methods that read and change it. Adding a contact and requesting money both go
 * through profileOf first, so a member without a profile is refused until interacCustomerRegister
 * has set one. A request for money then looks up the contact among those stored, checks that the
 * account is the member's own, and sends a message to each destination of the contact.
 */
import { accountsOf } from '../accounts';
import { refusal } from '../answer';
import { HostFeature } from '../feature';
import { send } from '../inbox';
import { kept } from '../kept';
import { Member } from '../members';
import { Query } from '../method';
import { money } from '../money';
import { Visit } from '../visit';

interface Profile {
  readonly legalName: string;
  readonly emailAddress: string;
}

interface Contact {
  readonly id: string;
  readonly name: { readonly registrationName: string };
  readonly notificationPreferences: readonly { readonly type: 'EMAIL' | 'SMS'; readonly destination: string }[];
  /** Made for one request, and not listed. */
  readonly oneTime?: boolean;
}

interface Customer {
  profile?: Profile;
  readonly contacts: Contact[];
  requestsSent: number;
}

const NO_PROFILE = '301';

/**
 * Built while the module loads, by a function declared further down; that works because function
 * declarations are hoisted. A member's list starts as a copy, so a contact added by one member
 * does not reach the others.
 */
const CONTACTS: readonly Contact[] = [
  known('ben', 'Ben Okafor', { type: 'EMAIL', destination: 'ben@example.com' }),
  known('bea', 'Béatrice Roy', { type: 'SMS', destination: '6045550134' }),
  known(
    'maya',
    'Maya Chen',
    { type: 'EMAIL', destination: 'maya@example.com' },
    { type: 'SMS', destination: '604-555-0172' },
  ),
];

function known(
  id: string,
  registrationName: string,
  ...notificationPreferences: Contact['notificationPreferences']
): Contact {
  return { id, name: { registrationName }, notificationPreferences };
}

/** A member as Interac knows them. Noah and the florist have no profile yet; they and Olivia have no contacts. */
const customerOf = kept(({ key, nickname, email }: Member): Customer => ({
  profile: key === 'noah' || key === 'florist' ? undefined : { legalName: nickname, emailAddress: email },
  contacts: ['noah', 'florist', 'olivia'].includes(key) ? [] : [...CONTACTS],
  requestsSent: 0,
}));

/** The profile, the contacts and the requests for money, which e-Transfers, autodeposit and invoicing all use. */
export const interac: HostFeature = {
  methods: {
    interacCustomerProfile: { get: ({ member }) => profileOf(member) },
    interacCustomerRegister: {
      update: ({ member }, { contactName, emailAddress }) => {
        if (!contactName || !emailAddress) throw refusal(400);
        customerOf(member).profile = { legalName: String(contactName), emailAddress: String(emailAddress) };
      },
    },
    interacGetContacts: { get: ({ member }) => contactsOf(member) },
    interacContactAdd: { add: addContact },
    initiateMoneyRequestSend: { update: requestMoney },
  },
};

/** Whatever needs a profile is refused without one. */
export function profileOf(member: Member): Profile {
  const { profile } = customerOf(member);
  if (!profile) throw refusal(400, { errorCodes: [NO_PROFILE] });
  return profile;
}

export function hasProfile(member: Member): boolean {
  return customerOf(member).profile !== undefined;
}

/**
 * One-time contacts are held back here, but they stay stored so that requestMoney can still find
 * them by id.
 */
export function contactsOf(member: Member): Contact[] {
  return customerOf(member).contacts.filter(({ oneTime }) => !oneTime);
}

export function addContact({ member }: Visit, { contactName, emailAddress, isOneTimeContact }: Query) {
  profileOf(member);
  if (!contactName || !emailAddress) throw refusal(400);
  const { contacts } = customerOf(member);
  // One-time contacts count too and nothing here removes a contact, so ids do not repeat: after
  // the three of CONTACTS comes contact-4.
  const id = `contact-${contacts.length + 1}`;
  contacts.push({
    id,
    name: { registrationName: String(contactName) },
    notificationPreferences: [{ type: 'EMAIL', destination: String(emailAddress) }],
    oneTime: isOneTimeContact === true,
  });
  return { interacResponseCode: '0', contactId: id };
}

function requestMoney({ member, bank }: Visit, { amount, contactId, accountId }: Query) {
  const { legalName } = profileOf(member);
  const customer = customerOf(member);
  const contact = customer.contacts.find(({ id }) => id === contactId);
  const ownsAccount = accountsOf(member).some((account) => account.accountId === accountId);
  if (!contact || !ownsAccount || typeof amount !== 'number' || amount <= 0) throw refusal(400);
  // The contact 'maya' has an email address and a phone number, so one request sends two messages
  // under one reference number.
  for (const { destination } of contact.notificationPreferences)
    send(bank, { to: destination, text: `${legalName} requests ${money(amount, 'en')}.` });
  // The count goes up before it is used and only after all checks, so the first request of a
  // member numbered 12 is CA12R1.
  return { requestReferenceNumber: `CA${member.number}R${++customer.requestsSent}` };
}
