/*
 * Keeps the e-mail addresses that each member has registered for automatic deposit, and answers
 * the calls that list, add, move and remove them. The handlers share the array that
 * registrationsOf gives for a member and change it in place, so they rely on kept handing out the
 * same array again. Moving and removing look a registration up by its interacId through find,
 * which refuses an unknown one. Adding looks through the registrations of all the bank's members,
 * because an address can be taken by anybody.
 */
import { randomUUID } from 'node:crypto';
import { accountsOf } from '../accounts';
import { refusal } from '../answer';
import { HostFeature } from '../feature';
import { send } from '../inbox';
import { kept } from '../kept';
import { Member } from '../members';
import { Query } from '../method';
import { Visit } from '../visit';
import { accountAmong, canReceive } from './etransfers/accounts';
import { profileOf } from './interac';

interface Registration {
  readonly emailAddress: string;
  accountId: string;
  readonly interacId: string;
  readonly zqId: string;
  /** The member has followed the link in Interac's e-mail. */
  readonly isConfirmed: boolean;
}

const ALREADY_REGISTERED = '413';

/** Anna has none yet. One of Olivia's leads to an account that was closed. */
const registrationsOf = kept((member: Member): Registration[] => {
  const [first] = accountsOf(member);
  // A function, so that first is read only for members who get a registration; one without
  // accounts then causes no error here.
  const own = () => registration(member.email, first.accountId, true);
  if (member.key === 'olivia') return [own(), registration('olivia.old@example.com', 'account-closed', true)];
  return member.key === 'bakery' || member.key === 'maximilian' ? [own()] : [];
});

/** The e-mail addresses whose transfers go into an account by themselves. */
export const autodeposit: HostFeature = {
  methods: {
    interacCustomerDirectDepositRegistrationList: { get: list },
    interacCustomerDirectDepositRegistrationAdd: { add },
    interacCustomerDirectDepositRegistrationUpdate: { add: move },
    interacCustomerDirectDepositRegistrationDelete: { add: remove },
  },
  texts: {
    Autodeposit: { files: ['autodeposit/data/autodeposit-text'] },
    AutodepositControl: { files: ['autodeposit/data/autodeposit-control'] },
  },
};

function registration(emailAddress: string, accountId: string, isConfirmed: boolean): Registration {
  return { emailAddress, accountId, isConfirmed, interacId: randomUUID(), zqId: randomUUID() };
}

function list({ member, say }: Visit) {
  profileOf(member);
  // The flag is left out of the answer and comes back as a status text. An account that the member
  // no longer has, such as 'account-closed', gets an empty name instead of failing the whole list.
  const directDepositRegistrations = registrationsOf(member).map(({ isConfirmed, ...listed }) => ({
    ...listed,
    accountName: accountsOf(member).find(({ accountId }) => accountId === listed.accountId)?.name ?? '',
    status: { message: isConfirmed ? say('Active', 'Actif') : say('Pending confirmation', 'À confirmer') },
  }));
  return { directDepositRegistrations };
}

/** Interac's refusal comes within an answer of 200. */
function add({ member, bank }: Visit, query: Query) {
  profileOf(member);
  const to = String(query['emailAddress']);
  // Throws before the address is compared, so an unfit account is refused even if the address is
  // taken as well.
  const { accountId } = accountAmong(member, query['accountId'], canReceive);
  // The member's own registrations count too, pending ones included, and upper or lower case makes
  // no difference.
  const isTaken = bank.members
    .flatMap(registrationsOf)
    .some(({ emailAddress }) => emailAddress.toLowerCase() === to.toLowerCase());
  if (isTaken) return { interacResponseCode: ALREADY_REGISTERED };
  registrationsOf(member).push(registration(to, accountId, false));
  send(bank, { to, text: 'Please confirm your registration for Autodeposit.' });
  return { interacResponseCode: '0' };
}

function move(visit: Visit, { interacId, zqId, accountId }: Query): void {
  const moved = find(visit, interacId);
  if (moved.zqId !== zqId) throw refusal(422);
  // A refusal is thrown before the assignment, so a failed move leaves the old account in place.
  moved.accountId = accountAmong(visit.member, accountId, canReceive).accountId;
}

function remove(visit: Visit, { interacId }: Query): void {
  const all = registrationsOf(visit.member);
  // For an unknown id find throws first, so indexOf cannot give -1, with which splice would drop
  // the last registration.
  all.splice(all.indexOf(find(visit, interacId)), 1);
}

function find({ member, say }: Visit, interacId: unknown): Registration {
  const found = registrationsOf(member).find((one) => one.interacId === interacId);
  if (found) return found;
  throw refusal(404, {
    interacResponseMessage: say('This address is not registered.', 'Cette adresse n’est pas inscrite.'),
  });
}
