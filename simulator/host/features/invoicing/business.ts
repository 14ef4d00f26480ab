/*
 * Answers with a business's profile and its standing in the paid service, and moves that standing
 * between registered and deregistered. The standing is worked out from the stored Enrolment at
 * each request and is not stored itself. Registering sets a fresh registerDate and may book a fee
 * on one of the member's accounts; deregistering keeps that date and works out how long the paid
 * month still runs. Until that end booksToChange still lets the business change its books.
 */
import { accountsOf, micrOf } from '../../accounts';
import { book } from '../../activity';
import { refusal } from '../../answer';
import { dayFromToday } from '../../days';
import { HostFeature } from '../../feature';
import { Query } from '../../method';
import { scenario } from '../../scenario';
import { Visit } from '../../visit';
import { booksKept, booksOf, booksToChange, isRegistered, remainingDays } from './books';
import { Enrolment, contactOf, textOf } from './records';

const FEE = 4.99;
const BILLING_DAYS = 30;
/** The host reports them, and takes no record that holds one. */
const STANDING = ['isCurrentUser', 'isCanRegister', 'canRegister', 'isCanDeregister', 'canDeregister', 'inTrial'];

/**
 * Functions rather than values, so that the dates count from the moment of the choice and not from
 * the start of the host. The lapsed one has no paidUntil, so its books can be read but not
 * changed.
 */
const ENROLMENTS = {
  trialOver: (): Enrolment => ({}),
  trial: (): Enrolment => ({ inTrial: true }),
  lapsed: (): Enrolment => ({
    registerDate: dayFromToday(-200).getTime(),
    deregisterDate: dayFromToday(-60).getTime(),
  }),
};

const invoicingEnrolment = scenario<keyof typeof ENROLMENTS>({
  label: 'Invoicing of Quayside Flowers',
  choices: { trialOver: 'trial is over', trial: 'in its trial', lapsed: 'subscription has ended' },
  onChosen: ({ members }, choice) => {
    for (const member of members) if (member.key === 'florist') booksKept(member).enrolment = ENROLMENTS[choice]();
  },
});

/** The business's profile, and its enrolment in the paid service. */
export const business: HostFeature = {
  methods: {
    invoiceBusinessUser: {
      get: (visit) => ({ ...booksOf(visit).business, ...standingOf(booksOf(visit).enrolment) }),
      add: saveBusiness,
      update: saveBusiness,
    },
    invoiceLogo: { get: (visit) => ({ imageData: booksOf(visit).logo }) },
    registerBusiness: { update: register },
    deregisterBusiness: { update: deregister },
  },
  scenarios: { invoicingEnrolment },
};

function standingOf(enrolment: Enrolment) {
  const { inTrial = false, registerDate, deregisterDate } = enrolment;
  const canDeregister = isRegistered(enrolment);
  const canRegister = !inTrial && !canDeregister;
  return {
    inTrial,
    registerDate,
    deregisterDate,
    canRegister,
    canDeregister,
    isCanRegister: canRegister,
    isCanDeregister: canDeregister,
    isCurrentUser: canDeregister,
    billingCycleRemainingDays: remainingDays(enrolment),
  };
}

function saveBusiness(visit: Visit, given: Query): void {
  const books = booksToChange(visit);
  if (!given.name || STANDING.some((field) => field in given)) throw refusal(400);
  // The comparison is strict. New books hold the number 0, and the first save replaces it with the
  // member's number, so a second save that still sends 0 gets 409.
  if (given.businessId !== books.business.businessId) throw refusal(409);
  books.business = {
    businessId: Number(visit.member.number),
    name: textOf(given.name),
    craNumber: textOf(given.craNumber),
    defaultMemo: textOf(given.defaultMemo),
    fiscalYearEndDay: Number(given.fiscalYearEndDay),
    fiscalYearEndMonth: Number(given.fiscalYearEndMonth),
    restInvoiceContact: contactOf(given.restInvoiceContact),
  };
}

/** Who comes back within a month that is paid for is not charged for it again. */
function register(visit: Visit, { micr, fiscalYearEndDay, fiscalYearEndMonth }: Query): void {
  // Not booksToChange, which would refuse the very businesses that come to register: those whose
  // trial or paid month is over.
  const books = booksOf(visit);
  const account = accountsOf(visit.member).find((one) => micrOf(one) === micr);
  if (!account?.everyday) throw refusal(400);
  if (!standingOf(books.enrolment).canRegister) throw refusal(409);
  // Booked after both checks, so a refused request costs nothing.
  if (!remainingDays(books.enrolment)) book(account, { amount: -FEE, lines: ['Invoicing fee'] });
  if (typeof fiscalYearEndDay === 'number' && typeof fiscalYearEndMonth === 'number') {
    books.business = { ...books.business, fiscalYearEndDay, fiscalYearEndMonth };
  }
  books.enrolment = { registerDate: Date.now() };
}

function deregister(visit: Visit): void {
  const books = booksOf(visit);
  const { registerDate } = books.enrolment;
  if (!registerDate || !isRegistered(books.enrolment)) throw refusal(409);
  const paidUntil = new Date(registerDate);
  // Steps in whole billing periods from the registration to the first end after now. Registered 40
  // days ago, the first step lands 10 days ago and the second 20 days ahead, which is the end
  // kept.
  while (paidUntil.getTime() <= Date.now()) paidUntil.setDate(paidUntil.getDate() + BILLING_DAYS);
  books.enrolment = { registerDate, deregisterDate: Date.now(), paidUntil: paidUntil.getTime() };
}
