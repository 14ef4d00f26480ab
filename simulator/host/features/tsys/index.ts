/*
 * Answers for a credit card's details and its transactions, reckoned from the card definitions and
 * the statements rather than stored. Both methods go through accountOf first, which spends the
 * login token and finds the card among the member's own. A primary holder may then ask for the
 * transactions of all holders, another holder only for his or her own.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { kept } from '../../kept';
import { memberWithToken } from '../../loginToken';
import { Member } from '../../members';
import { Query } from '../../method';
import { inCents, sum } from '../../money';
import { Visit } from '../../visit';
import { CreditCard, Holder, cardNumberOf, creditCardsOf, isPrimary } from './cards';
import { balanceOf, closingDay, dateRecord, dueDay, paymentOf, pendingOf, postedOf, sumOf } from './statements';
import { ownTexts } from './texts';

const MINIMUM_SHARE = 0.03;

/**
 * A member's set has to last between requests, since it is the only record here of the tokens
 * already used.
 */
const spentTokens = kept<Member, Set<unknown>>(() => new Set());

/** Credit cards and their transactions. */
export const tsys: HostFeature = {
  methods: {
    '/rest/tsys/account_details': { get: accountDetails },
    '/rest/tsys/transactions': { get: transactions },
  },
  texts: {
    Tsys: { files: ['tsys/data/tsys-properties'], own: ownTexts },
    TsysControl: { files: ['tsys/data/tsys-control'] },
  },
};

/** A token serves for one request. */
function accountOf(visit: Visit, accountId: unknown): { card: CreditCard; holder: Holder } {
  const token = visit.header('X-Nuv-LoginToken');
  const member = memberWithToken(visit, token);
  // The token is spent before the account is looked up, so a request that then ends in 400, 403 or
  // 404 has used it up too.
  if (spentTokens(member).has(token)) throw refusal(403);
  spentTokens(member).add(token);

  const account = creditCardsOf(member).find(({ card }) => card.accountId === accountId);
  if (!account) throw refusal(404);
  return account;
}

function accountDetails(visit: Visit, { accountId }: Query) {
  const { card, holder } = accountOf(visit, accountId);
  const primary = isPrimary(card, holder);
  // The balance and the pending amounts are those of all holders, so a secondary holder also sees
  // the credit left on the whole account.
  const currentBalance = balanceOf(card, 0);
  return {
    primary,
    customerId: holder.id,
    cardName: card.name,
    cardNumber: cardNumberOf(holder),
    currentBalance,
    creditLimit: card.creditLimit,
    availableCredit: inCents(card.creditLimit - currentBalance - sumOf(card.holders.flatMap(pendingOf))),
    rewardsEligible: card.hasRewards,
    ...(primary && paymentsAndPoints(card)),
    transactionFilterInfo: {
      statementPeriods: pastPeriods(card).map((period) => dateRecord(closingDay(period))),
      cardHolders: (primary ? card.holders : [holder]).map((one) => toCardHolder(one, visit)),
    },
  };
}

/** A point for each dollar. */
function paymentsAndPoints(card: CreditCard) {
  // Points are rounded down for each statement before they are added: balances of 100.60 and
  // 200.70 give 300 points, not 301.
  const statementBalance = balanceOf(card, 1);
  // The payment made in period 0 settles statement 1, so it is for the amount of statementBalance.
  // Without any statement there is no payment, and the answer carries 0 and null.
  const lastPayment = card.statements ? paymentOf(card, 0) : undefined;
  return {
    statementBalance,
    minimumPayment: inCents(statementBalance * MINIMUM_SHARE),
    paymentDue: card.statements ? dateRecord(dueDay()) : null,
    lastPaymentAmount: lastPayment?.amount ?? 0,
    lastPaymentDate: lastPayment?.transactionDate ?? null,
    totalPoints: sum(pastPeriods(card).map((period) => Math.floor(balanceOf(card, period)))),
    pointsEarnedLastStatement: Math.floor(statementBalance),
  };
}

function toCardHolder(holder: Holder, { say }: Visit) {
  return {
    cardHolderId: holder.id,
    cardHolderName: holder.name,
    fullCardNumber: cardNumberOf(holder),
    cardNumberText: `${say('Card ending in', 'Carte se terminant par')} ${holder.lastDigits}`,
    status: holder.isInactive ? 'Inactive' : 'Active',
  };
}

function transactions(visit: Visit, { accountId, transactionType, cardHolderFilter, statementPeriod }: Query) {
  const { card, holder } = accountOf(visit, accountId);
  // A secondary holder has to send his or her own id as the filter; leaving it out is refused, not
  // narrowed.
  if (!isPrimary(card, holder) && cardHolderFilter !== holder.id) throw refusal(403);
  // No period means the current one, 0. An unknown name gives undefined, so the next check must
  // compare with undefined: a test for a falsy value would refuse the current period.
  const period = statementPeriod ? pastPeriods(card).find((past) => nameOf(past) === statementPeriod) : 0;
  if (period === undefined || (transactionType !== 'Pending' && transactionType !== 'Posted')) throw refusal(400);

  // An id that no holder has gives the primary holder an empty list, not an error.
  const holders = card.holders.filter(({ id }) => !cardHolderFilter || id === cardHolderFilter);
  if (transactionType === 'Posted')
    return { creditCardsTransactions: holders.flatMap((one) => postedOf(card, one, period)) };
  // Nothing of a closed period is still pending.
  return { creditCardsTransactions: period ? [] : holders.flatMap(pendingOf) };
}

/**
 * Six statements give 1 to 6, and none gives an empty list. Period 0 is left out because it has
 * not closed yet.
 */
function pastPeriods({ statements }: CreditCard): number[] {
  return Array.from({ length: statements }, (_, i) => i + 1);
}

/** "Jan 03, 2018" */
function nameOf(period: number): string {
  return closingDay(period).toLocaleDateString('en-US', { month: 'short', day: '2-digit', year: 'numeric' });
}
