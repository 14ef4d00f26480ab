/*
 * Works out the loan offer and takes the member's answers to it. Nothing of the offer is stored:
 * offerFor derives it anew from the form's `loanInfo` each time, for showing, for checking an
 * acceptance and for the funding step. Acceptance leads to the income documents, and the choice of
 * account leads to the documents to sign.
 */
import { isDeepStrictEqual } from 'node:util';
import { accountsOf } from '../../accounts';
import { refusal } from '../../answer';
import { dayFromToday, dayText } from '../../days';
import { Account, Member } from '../../members';
import { Operation } from '../../method';
import { inCents } from '../../money';
import { Loan, confirmByMail, loanAt, moveTo, recordIn } from './loan';

/**
 * The keys are also the frequencies that submitFundingDetail accepts.
 */
const PAYMENTS_A_YEAR = { monthly: 12, 'bi-weekly': 26, weekly: 52 };
/** Smaller loans cost more, and carry a fee. */
const SMALL_LOAN = 5000;
const GOOD_FOR_DAYS = 14;

export function offerFor({ form: { loanInfo } }: Loan) {
  const loanAmount = Number(loanInfo['loanAmount']);
  const termLength = Number(loanInfo['termLength']);
  // Exactly 5000 is no small loan: it gets 7% and no fee, while 4999 gets 8.99% and 35.
  const [interestRate, fees] = loanAmount < SMALL_LOAN ? [0.0899, 35] : [0.07, 0];
  const years = termLength / 12;

  const payments = Object.entries(PAYMENTS_A_YEAR).map(([frequencyType, perYear]) => {
    // A term of 36 months is 3 years, so 36, 78 or 156 payments.
    const count = Math.round(years * perYear);
    const rate = interestRate / perYear;
    // The annuity formula: 7500 over 36 months at 0.07 / 12 comes to about 231.58 a month.
    const paymentAmount = inCents((loanAmount * rate) / (1 - (1 + rate) ** -count));
    const cob = inCents(paymentAmount * count - loanAmount + fees);
    // About half of the loan is owed on average.
    const apr = interestRate + fees / (loanAmount / 2) / years;
    return { paymentFrequencyType: { frequencyType }, paymentAmount, cob, apr };
  });
  const expiryDate = dayText(dayFromToday(GOOD_FOR_DAYS));
  return {
    offerId: `offer-${String(loanInfo['reference'])}`,
    loanAmount,
    termLength,
    interestRate,
    fees,
    expiryDate,
    payments,
  };
}

/**
 * Both the list shown and the check of the choice use this, so only a listed account is accepted.
 */
export function fundingAccountsOf(member: Member): Account[] {
  return accountsOf(member).filter(({ loan, currency }) => !loan && currency === 'CAD');
}

/** The offer, and how the member wants it paid out and paid back. */
export const offer: Record<string, Operation> = {
  getOfferDetails: (visit) => offerFor(loanAt(visit, 'pre-approved')),

  submitOfferDetail(visit, query) {
    const loan = loanAt(visit, 'pre-approved');
    // Key order does not matter, but types and extra fields do: the text '7500' does not equal the
    // number 7500.
    if (!isDeepStrictEqual(recordIn(query), offerFor(loan))) throw refusal(400, ['That is not our offer.']);
    confirmByMail(visit, loan, 'You have accepted our loan offer.');
    return moveTo(loan, 'income-documents-pending');
  },

  getFundingDetails: (visit) => ({
    offer: offerFor(loanAt(visit, 'funding-details-pending')),
    fundingAccounts: fundingAccountsOf(visit.member).map(({ accountId, name }) => ({ accountId, accountName: name })),
  }),

  submitFundingDetail(visit, query) {
    const loan = loanAt(visit, 'funding-details-pending');
    const { accountId, paymentFrequencyType } = recordIn(query);
    const account = fundingAccountsOf(visit.member).find((own) => own.accountId === accountId);
    // Object.hasOwn keeps out inherited names such as 'toString', which `in` would let through.
    if (!account || !Object.hasOwn(PAYMENTS_A_YEAR, String(paymentFrequencyType)))
      throw refusal(400, ['The account or the payment frequency is not offered.']);
    loan.account = account;
    confirmByMail(visit, loan, `Your loan will be paid into ${account.name}.`);
    return moveTo(loan, 'e-documents-pending');
  },
};
