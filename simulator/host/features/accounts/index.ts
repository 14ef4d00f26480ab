/*
 * Answers requests about the member's profile and accounts, and serves the matching web pages. The
 * methods take the member from the visit and build new objects from the account records, so
 * nothing here changes an account. Both the member's own accounts and those held at other
 * institutions pass through the same conversion; the latter then get a narrower set of
 * permissions. The pages are drawn by functions that receive the whole visit.
 */
import { accountsOf, inCad, micrOf, productId } from '../../accounts';
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { Institution, linkedOf } from '../../linkedAccounts';
import { Account } from '../../members';
import { accountsPage, activityPage, transfersPage } from './pages';

/** Who the member is, and which accounts they have. */
export const accounts: HostFeature = {
  methods: {
    memberAccounts: {
      get: ({ member }) => ({
        memberships: member.memberships.map(({ name, accounts }) => ({ name, accounts: accounts.map(toAnswer) })),
        partnerAccounts: linkedOf(member).partners.map((partner) => heldElsewhere(partner, { gotoCollabria: true })),
        externalAccounts: linkedOf(member).others.map((other) => heldElsewhere(other, { gotoCollabria: false })),
      }),
    },
    chequingAccounts: {
      get: ({ member }) => {
        const chequing = accountsOf(member).filter(({ everyday }) => everyday);
        // The answer is a list with one entry even if the member has no everyday account; its
        // accountList is then empty.
        return [{ accountList: chequing.map(({ accountId, name }) => ({ accountId, description: name })) }];
      },
    },
    membershipAccountDetails: {
      get: ({ member }, { accountId }) => {
        // The comparison is strict, so the id must arrive in the type that the account record
        // uses. Searching this member's accounts alone means that another member's id ends in the
        // 404 below.
        const account = accountsOf(member).find((one) => one.accountId === accountId);
        if (!account) throw refusal(404);
        return [
          { key: 'accountNumber', value: account.accountNumber },
          { key: 'micr', value: micrOf(account) },
        ];
      },
    },
    memberProfile: {
      get: ({ member }) => ({
        fullName: member.nickname,
        email: [member.email],
        mobilePhoneNumber: `604555${member.number}`,
      }),
    },
  },
  pages: {
    '/OnlineBanking/Accounts': { get: (c) => c.html(accountsPage(c.var.visit)) },
    '/OnlineBanking/Accounts/Activity': {
      get: (c) => c.html(activityPage(c.var.visit, c.req.query('newPid'), c.req.query('account'))),
    },
    '/OnlineBanking/Payments': { get: (c) => c.html(transfersPage(c.var.visit, ['Pay Bills', 'Factures'])) },
    '/OnlineBanking/Transfers': { get: (c) => c.html(transfersPage(c.var.visit, ['Transfers', 'Virements'])) },
  },
};

/** Such accounts can only be looked at. */
function heldElsewhere({ name, accounts }: Institution, { gotoCollabria }: { gotoCollabria: boolean }) {
  // Spread after toAnswer, this replaces its permissions as a whole: payBill, transferFrom and the
  // rest are absent here, not false.
  const permissions = { viewSpendingAnalysis: true, gotoCollabria };
  return { name, accounts: accounts.map((account) => ({ ...toAnswer(account), permissions })) };
}

/**
 * The flags follow from loan and everyday. With loan true and everyday false, acctType is 'LOAN',
 * productIdString is empty, and payBill, transferFrom and eTransfer are all false.
 */
function toAnswer(account: Account) {
  const { accountId, name, accountNumber, balance, currency, onHold, loan, everyday } = account;
  return {
    accountId,
    name,
    accountNumber,
    balance,
    currency,
    balanceInCAD: inCad(account),
    hold: onHold,
    amountOnHold: onHold,
    acctType: loan ? 'LOAN' : 'BANK',
    active: true,
    loan,
    pfmAvailable: everyday,
    bankId: productId(account),
    // Loans are known by their bank id alone.
    productIdString: loan ? '' : productId(account),
    permissions: {
      viewActivity: true,
      payBill: everyday,
      transferFrom: !loan,
      eTransfer: everyday,
      viewSpendingAnalysis: everyday,
      renameAccount: true,
      gotoCollabria: false,
    },
  };
}
