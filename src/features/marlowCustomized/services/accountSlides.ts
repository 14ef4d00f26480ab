import { currencyText } from '@common/money';
import { isPartial, joined } from '@common/shape';
import { AccountListModel, AccountModel } from '@features/accounts/nuv-Accounts';
import { BalanceFlags, balanceFlags } from '@features/home/nuv-HomeScreen';

/** An account as the card shows it. */
export interface AccountSlide extends AccountModel, BalanceFlags {
  readonly formattedName: string;
  /** The balance up to its dollar sign, and what follows that. */
  readonly formattedAmountStart: string;
  readonly formattedAmountEnd: string;
  readonly formattedAvailable: string;
  readonly formattedHold: string;
  /** The host's page of the account. */
  readonly link: string;
}

/** It takes an account by its place among all that the host has. */
const ACTIVITY = '/OnlineBanking/Accounts/Activity/?backToLocal=true&account=';
export const ALL_ACCOUNTS = '/OnlineBanking/Accounts';

export function accountSlidesOf(list: AccountListModel): AccountSlide[] {
  const isWhole = !isPartial(list.getAccounts());
  const linkTo = (group: number, i: number) => (isWhole ? `${ACTIVITY}${group}:${i}` : ALL_ACCOUNTS);
  return joined(
    list
      .getMemberships()
      .map(({ accounts }, group) => accounts.map((account, i) => slideOf(account, linkTo(group, i)))),
  );
}

/** The name without the account number in it; marks such as "(01)" that stood behind the number stay. */
export function formattedName(name: string): string {
  const [kept] = name.split(/\d{12}/);
  const lost = (name.match(/\(\d+\)/g) ?? []).filter((mark) => !kept.includes(mark));
  return lost.length ? `${kept} ${lost.join(',')}` : kept;
}

function slideOf(account: AccountModel, link: string): AccountSlide {
  const { name, balance, amountOnHold = 0 } = account;
  const amount = currencyText(balance);
  const afterSign = amount.lastIndexOf('$') + 1;
  return {
    ...account,
    amountOnHold,
    formattedName: formattedName(name),
    formattedAmountStart: amount.slice(0, afterSign),
    formattedAmountEnd: amount.slice(afterSign),
    ...balanceFlags(balance),
    formattedAvailable: currencyText(balance === undefined ? undefined : balance - amountOnHold),
    formattedHold: currencyText(amountOnHold),
    link,
  };
}
