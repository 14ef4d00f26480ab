import { dayFromToday } from '../../days';
import { inCents, sum } from '../../money';
import { CreditCard, Holder, cardNumberOf, isPrimary } from './cards';

const PERIOD_DAYS = 30;
/** How many days ago the last statement closed. */
const STATEMENT_AGE = 16;
const DAYS_TO_PAY = 21;
/** How many days after a statement the member pays it, in full. */
const PAID_AFTER = 15;

const CAD = { originalCurrency: 'CAD', originalCurrencySymbol: '$', exchangeRate: 1 };
const USD = { originalCurrency: 'USD', originalCurrencySymbol: '$', exchangeRate: 1.3642 };
const EUR = { originalCurrency: 'EUR', originalCurrencySymbol: '€', exchangeRate: 1.478315 };

/** A negative price is a refund. */
const PURCHASES = [
  ['Harbour Grocers', 84.12, CAD],
  ['Lakeview Books Seattle', 32.5, USD],
  ['Northside Fuel', 61.4, CAD],
  ['Trailhead Outfitters refund', -45.99, CAD],
  ['Hôtel du Vieux Port Marseille', 218, EUR],
  ['Corner Bakery', 11.75, CAD],
  ['City Transit monthly pass', 104.9, CAD],
] as const;

export type Transaction = ReturnType<typeof transaction>;

export function dateRecord(day: Date) {
  const month = day.toLocaleDateString('en-US', { month: 'long' }).toUpperCase();
  return { month, dayOfMonth: day.getDate(), year: day.getFullYear() };
}

/** Periods are counted backwards: 0 is the current one, 1 that of the last statement. */
export function closingDay(period: number, daysLater = 0): Date {
  return dayFromToday(daysLater - STATEMENT_AGE - (period - 1) * PERIOD_DAYS);
}

export function dueDay(): Date {
  return closingDay(1, DAYS_TO_PAY);
}

export function pendingOf(holder: Holder): Transaction[] {
  return Array.from({ length: holder.pending }, (_, i) => purchase(holder, i + 2, dayFromToday(-Math.floor(i / 2))));
}

/** The newest first. The primary holder's begin with the payment of the statement before. */
export function postedOf(card: CreditCard, holder: Holder, period: number): Transaction[] {
  const hasPaid = isPrimary(card, holder) && period < card.statements;
  return [...(hasPaid ? [paymentOf(card, period)] : []), ...purchasesOf(holder, period)];
}

/** What was paid during a period. */
export function paymentOf(card: CreditCard, period: number): Transaction {
  const day = closingDay(period + 1, PAID_AFTER);
  return transaction(card.holders[0], 'Payment - thank you', -balanceOf(card, period + 1), day);
}

/** What is owed at the end of a period. Each statement is paid in full, so that is what was bought in it. */
export function balanceOf(card: CreditCard, period: number): number {
  return sumOf(card.holders.flatMap((holder) => purchasesOf(holder, period)));
}

export function sumOf(transactions: readonly Transaction[]): number {
  return inCents(sum(transactions.map(({ amount, creditFlag }) => (creditFlag ? -amount : amount))));
}

/** Two on every other day, up to the day of the payment. */
function purchasesOf(holder: Holder, period: number): Transaction[] {
  const dayOf = (i: number): Date => closingDay(period + 1, PAID_AFTER - 1 - 2 * Math.floor(i / 2));
  return Array.from({ length: holder.posted }, (_, i) => purchase(holder, i + period, dayOf(i)));
}

function purchase(holder: Holder, place: number, day: Date): Transaction {
  const [shop, price, currency] = PURCHASES[(place + Number(holder.lastDigits)) % PURCHASES.length];
  return transaction(holder, shop, price, day, currency);
}

function transaction(holder: Holder, description: string, price: number, day: Date, currency = CAD) {
  return {
    cardHolderId: holder.id,
    cardHolderName: holder.name,
    creditCardNumber: cardNumberOf(holder),
    transactionDate: dateRecord(day),
    description,
    amount: inCents(Math.abs(price) * currency.exchangeRate),
    creditFlag: price < 0,
    originalAmount: Math.abs(price),
    ...currency,
  };
}
