import { Account, Member } from './members';
import { Methods } from './method';

const USD_IN_CAD = 1.36;

export const accountMethods: Methods = {
  memberAccounts: {
    get: ({ member }) => ({
      memberships: member.memberships.map(({ name, accounts }) => ({ name, accounts: accounts.map(toAnswer) })),
      partnerAccounts: [],
    }),
  },
};

export function accountsOf(member: Member): readonly Account[] {
  return member.memberships.flatMap(({ accounts }) => accounts);
}

export function inCad({ balance, currency }: Account): number {
  return currency === 'USD' ? Math.round(balance * USD_IN_CAD * 100) / 100 : balance;
}

/** The id under which the host's own pages know an account. */
export function productId(account: Account): string {
  return account.accountNumber;
}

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
