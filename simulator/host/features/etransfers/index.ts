/*
 * Brings the e-Transfer feature together: the methods for requesting money, those for paying
 * received requests, the texts, and two HTML pages. The account lists are filtered with canReceive
 * and canSend, the same tests by which later calls accept or refuse an account, so what is listed
 * can also be used. Pricing a request stores nothing; the state of received requests is kept in
 * the module behind receivedRequests.
 */
import { HostFeature } from '../../feature';
import { paddedNumber } from '../../memberNumber';
import { Account, Member } from '../../members';
import { Query } from '../../method';
import { Visit } from '../../visit';
import { addContact, profileOf } from '../interac';
import { accountAmong, canReceive, canSend } from './accounts';
import { feeOf, newReference } from './fees';
import { contactsPage, etransferPage } from './pages';
import { receivedRequests } from './received';

const PAGES = '/OnlineBanking/Transfers/InteracTransfers';
const EXPIRY_DAYS = 30;

/** Requests for money, made and fulfilled. */
export const etransfers: HostFeature = {
  methods: {
    accountsForETransferCredit: { get: ({ member }) => membershipEntries(member, canReceive) },
    accountsForETransferDebit: { get: ({ member }) => membershipEntries(member, canSend) },
    moneyRequestExpiryDays: { get: () => EXPIRY_DAYS },
    initiateMoneyRequestFees: { update: priceRequest },
    interacCustomerPrepopProfile: {
      get: ({ member }) => ({ contactName: member.nickname, emailAddress: member.email }),
    },
    ...receivedRequests,
  },
  texts: {
    InitiateMoneyRequest: { files: ['etransfers/data/initiate-money-request-text'] },
    InitiateMoneyRequestControl: {
      files: ['etransfers/data/initiate-money-request-control'],
      own: ({ brand }) => (brand === 'fennic' ? { 'ZeroCharge.NotDisplaying.Enabled': '1' } : {}),
    },
    FulfillMoneyRequest: { files: ['etransfers/data/fulfill-money-request-text'] },
    FulfillMoneyRequestControl: { files: ['etransfers/data/fulfill-money-request-control'] },
  },
  pages: {
    [`${PAGES}/Send`]: { get: (c) => c.html(etransferPage(c.var.visit)) },
    [`${PAGES}/ManageContacts`]: {
      get: (c) => c.html(contactsPage(c.var.visit)),
      // The contact is added before the page is built, so the page in the answer is drawn from the
      // contacts as they are afterwards.
      post: async (c) => {
        addContact(c.var.visit, await c.req.parseBody());
        return c.html(contactsPage(c.var.visit));
      },
    },
  },
};

/**
 * Every membership gets an entry, even if none of its accounts passes the test; its accountList is
 * then empty.
 */
function membershipEntries(member: Member, isListed: (account: Account) => boolean) {
  return member.memberships.map((given) => {
    const membership = { memberNumber: paddedNumber(given) };
    // Each account repeats its membership. The formatted name ends in the last two characters of
    // the account number, so 'Savings' with a number ending in 4821 reads 'Savings 21'.
    const accountList = given.accounts.filter(isListed).map(({ accountId, name, accountNumber, balance }) => ({
      accountId,
      description: name,
      listFormatted: `${name} ${accountNumber.slice(-2)}`,
      balance,
      membership,
    }));
    return { membership, accountList };
  });
}

function priceRequest({ member }: Visit, { amount, accountId }: Query) {
  profileOf(member);
  // Called for its refusal alone; the account has no influence on the fee.
  accountAmong(member, accountId, canReceive);
  // An amount of 100 costs nothing and 250 costs 1.5. Each call draws a new reference, even for
  // the same request.
  return { fee: feeOf(Number(amount)), creditReferenceNumber: newReference('CR') };
}
