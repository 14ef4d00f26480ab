/*
 * Wires bill payment into the host: which function answers each method, which text files are used
 * and what overrides them, and a scenario for recurring bills. Payees and payments have their own
 * modules; this one adds the list of accounts to pay from and the choice of frequency type.
 */
import { HostFeature } from '../../feature';
import { paddedNumber } from '../../memberNumber';
import { scenario } from '../../scenario';
import { Visit } from '../../visit';
import { FRENCH_TEXTS } from './frenchTexts';
import { addPayee, listPayees, removePayee } from './payees';
import { payBill } from './payments';
import { CATEGORIES, VENDORS } from './vendors';

const frequency = scenario({
  label: 'Recurring bills',
  choices: {
    brand: 'as the credit union has it',
    adverb: 'daily, weekly, monthly',
    noun: 'every so many days or weeks',
    adve: 'no frequency, as shipped',
  },
});

/** Payees and the payment of bills. */
export const payBills: HostFeature = {
  methods: {
    mobileBillPayAccounts: { get: accountGroups },
    mobileBillPayPayee: { get: listPayees, add: addPayee, remove: removePayee },
    billPayCategories: { get: () => CATEGORIES },
    billPayVendors: { get: () => VENDORS },
    mobileBillPayPayBill: { add: payBill },
  },
  texts: {
    PayBills: {
      files: ['payBills/data/bill-payment-text'],
      own: ({ language }) => (language === 'fr' ? FRENCH_TEXTS : {}),
    },
    BillPaymentControl: {
      files: ['payBills/data/bill-payment-control'],
      own: (visit) => ({ 'MobileAppBillPay-Control.FrequencyType': frequencyTypeOf(visit) }),
    },
  },
  scenarios: { billFrequency: frequency },
};

/**
 * Apart from brand, the keys of the scenario's choices are themselves the values put into the
 * text, so renaming a key changes what the app receives. With brand, fennic gets noun and the
 * others adverb.
 */
function frequencyTypeOf({ bank, brand }: Visit): string {
  const chosen = frequency.of(bank);
  if (chosen !== 'brand') return chosen;
  return brand === 'fennic' ? 'noun' : 'adverb';
}

/**
 * Groups accounts by membership, keeping those for everyday use, which is also what paying a bill
 * demands of its account.
 */
function accountGroups({ member }: Visit) {
  const groups = member.memberships.map((membership) => ({
    membership: { memberNumber: paddedNumber(membership), memberName: member.nickname },
    accountList: membership.accounts
      .filter(({ everyday }) => everyday)
      .map(({ accountNumber, name, balance, currency }) => ({
        number: accountNumber,
        description: name,
        balance,
        currency,
      })),
  }));
  // A membership left with no such account is dropped rather than sent with an empty list.
  return groups.filter(({ accountList }) => accountList.length);
}
