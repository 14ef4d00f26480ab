/*
 * Holds the requests for money that a member has received and takes them from proposal to payment.
 * A client reads the details, proposes an account, which yields a reference and a fee, and sends
 * both back to pay or, where the member needs further approval, to hold. Both of these go through
 * accept, which compares the payment with the proposal and closes the request. The steps share the
 * request object itself: propose sets proposed, accept clears isOpen.
 */
import { available } from '../../accounts';
import { book } from '../../activity';
import { refusal } from '../../answer';
import { holdForApproval, needsApproval } from '../../approvals';
import { dayFromToday } from '../../days';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Methods, Query } from '../../method';
import { Visit } from '../../visit';
import { profileOf } from '../interac';
import { accountAmong, canSend } from './accounts';
import { feeOf, newReference } from './fees';

interface Received {
  readonly reference: string;
  readonly details: {
    readonly amount: number;
    readonly dueDate?: string;
    readonly invoiceNumber?: string;
    readonly requestorMessage?: string;
    readonly requestorName: { readonly registrationName: string; readonly legalName: object };
  };
  isOpen: boolean;
  /** The reference of the latest proposal, without which it cannot be paid. */
  proposed?: string;
}

/**
 * The function builds new objects each time, so members do not share requests and one member's
 * payment leaves those of the others open.
 */
export const receivedOf = kept<Member, Received[]>(() => [
  {
    reference: 'CA7MAYA',
    isOpen: true,
    details: {
      amount: 42.5,
      requestorName: {
        registrationName: 'Maya Chen',
        legalName: { businessName: null, retailName: { firstName: 'Maya', lastName: 'Chen' } },
      },
    },
  },
  {
    reference: 'CA7PIPES',
    isOpen: true,
    details: {
      amount: 385,
      dueDate: dayFromToday(12).toISOString(),
      invoiceNumber: 'INV-2041',
      requestorMessage: 'Kitchen tap & drain. Thank you!',
      requestorName: {
        registrationName: 'Pete the Plumber',
        legalName: { businessName: { companyName: 'Harbour Plumbing Ltd.' }, retailName: null },
      },
    },
  },
]);

export const receivedRequests: Methods = {
  moneyRequestGetDetails: { get: (visit, { requestRefNum }) => openRequest(visit, requestRefNum).details },
  fulfillMoneyRequestPropose: { update: propose },
  doesFMRRequireFurtherApproval: { add: ({ member }) => ({ furtherApproval: needsApproval(member) }) },
  fulfillMoneyRequestCreate: { update: pay },
  pushFMRToKVRTTransactionManager: { add: hold },
};

function openRequest({ member, say }: Visit, reference: unknown): Received {
  profileOf(member);
  const request = receivedOf(member).find((one) => one.reference === reference);
  // A closed request stays in the list, which is how a second attempt gets 409 with its own
  // message while an unknown reference gets 404.
  if (request?.isOpen) return request;
  const interacResponseMessage = request
    ? say('This request has already been fulfilled.', 'Cette demande a déjà été réglée.')
    : say('This request could not be found.', 'Cette demande est introuvable.');
  throw refusal(request ? 409 : 404, { interacResponseMessage });
}

function propose(visit: Visit, { requestReferenceNumber, accountId }: Query) {
  const request = openRequest(visit, requestReferenceNumber);
  // Checks the account without storing it; accept checks the one sent with the payment again.
  accountAmong(visit.member, accountId, canSend);
  // Replaces the reference of an earlier proposal, which can then no longer be paid.
  request.proposed = newReference('DR');
  return { confirmationNumber: request.proposed, fee: feeOf(request.details.amount) };
}

/** Closes the request, if the payment is the one proposed and the account bears it. */
function accept(visit: Visit, query: Query) {
  const request = openRequest(visit, query['requestReferenceNumber']);
  const account = accountAmong(visit.member, query['accountId'], canSend);
  const { amount, requestorName } = request.details;
  const fee = feeOf(amount);
  // Strict comparison: amount and fee must arrive as numbers. For the plumber's request that means
  // 385 and 1.5, for Maya's 42.5 and 0.
  const isAsProposed =
    query['debitReferenceNumber'] === request.proposed && query['amount'] === amount && query['fee'] === fee;
  // The first test matters when nothing was proposed: a payment without a reference would
  // otherwise match, undefined being equal to undefined.
  if (!request.proposed || !isAsProposed) throw refusal(422);
  // The fee must be covered too: 385 needs 386.5 available, and exactly that much is enough.
  if (amount + fee > available(account))
    throw refusal(409, {
      errorMessage: visit.say(
        'There are not enough funds in this account.',
        'Les fonds de ce compte sont insuffisants.',
      ),
    });
  // Comes after all the checks, so a refused payment leaves the request open for another try.
  request.isOpen = false;
  return { account, amount, fee, to: requestorName.registrationName };
}

function pay(visit: Visit, query: Query) {
  // Must come before accept, which would close the request although nothing is paid.
  if (needsApproval(visit.member)) throw refusal(403);
  const { account, amount, fee, to } = accept(visit, query);
  // Money going out is booked as a negative amount, and the fee as an entry of its own: -385 and
  // then -1.5. Without a fee there is no second entry.
  book(account, { amount: -amount, lines: ['Interac e-Transfer', to] });
  if (fee) book(account, { amount: -fee, lines: ['Service charge'] });
  return { confirmationNumber: newReference('CA') };
}

/**
 * Books nothing itself but passes the payment on for approval. The request is closed from this
 * moment, so it cannot be paid a second time while the approval is pending.
 */
function hold(visit: Visit, query: Query) {
  const { account, amount, fee, to } = accept(visit, query);
  const terms = { charge: fee, memo: String(query['message'] ?? '') };
  const held = holdForApproval(visit.member, { type: 'KVRTFulfillMoneyRequest', from: account, to, amount, ...terms });
  return { confirmationNumber: held.number };
}
