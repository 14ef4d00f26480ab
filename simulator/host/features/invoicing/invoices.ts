/*
 * Lists, shows, stores, numbers and mails a business's invoices. A request to store one goes
 * through booksToChange, then invoiceOf, which checks the fields and builds a new record, and only
 * then into the map; a refusal on the way leaves the books as they were. Totals are not stored but
 * worked out by summaryOf and withSums when an invoice is told or mailed. The order of the map
 * matters: the list follows it, and numberToUse counts on from its last number.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { send } from '../../inbox';
import { Query } from '../../method';
import { money } from '../../money';
import { nextId } from '../../nextId';
import { scenario } from '../../scenario';
import { Visit } from '../../visit';
import { booksKept, booksOf, booksToChange } from './books';
import { yearOfInvoices } from './firstBooks';
import { Books, Invoice, Line, fieldsOf, listOf, textOf } from './records';
import { summaryOf, withSums } from './sums';
import { taxOf } from './taxes';

const NO_LINE: Line = { lineItemId: 0, description: '', quantityOrHours: 0, priceRate: 0, businessTaxList: [] };

const invoiceCount = scenario<'56' | '1000'>({
  label: 'Invoices of Corner Bakery',
  choices: { 56: 'one a week', 1000: 'a thousand' },
  onChosen: ({ members }, count) => {
    // Empties and refills the same map, as Books holds it readonly; invoices stored by requests
    // are lost with it.
    for (const { invoices } of members.filter(({ key }) => key === 'bakery').map(booksKept)) {
      invoices.clear();
      for (const invoice of yearOfInvoices(Number(count))) invoices.set(invoice.invoiceId, invoice);
    }
  },
});

/** Invoices are stored, numbered and mailed. The host stores a copy as often as it is told to. */
export const invoices: HostFeature = {
  methods: {
    invoiceList: { get: (visit) => listed(booksOf(visit)) },
    invoice: { get: (visit, { invoiceId }) => inFull(booksOf(visit), invoiceId), add, update },
    invoiceNumberProcessor: {
      get: (visit, { invoiceNumber }) => ({ invoiceNumber: numberToUse(booksOf(visit), textOf(invoiceNumber)) }),
    },
    invoiceEmail: { add: mail },
  },
  scenarios: { invoiceCount },
};

function found({ invoices }: Books, invoiceId: unknown): Invoice {
  const invoice = invoices.get(Number(invoiceId));
  if (!invoice) throw refusal(404);
  return invoice;
}

function listed(books: Books) {
  return [...books.invoices.values()].map((invoice) => entryOf(books, invoice));
}

function entryOf({ customers }: Books, invoice: Invoice) {
  const { invoiceId, invoiceNumber, invoiceDate, invoiceStatus, customerId } = invoice;
  const customerName = customers.get(customerId)?.name;
  return { invoiceId, invoiceNumber, invoiceDate, invoiceStatus, customerName, invoiceSummary: summaryOf(invoice) };
}

/**
 * A draft may be stored without lines, and is then shown with NO_LINE, whose sums are 0. The
 * customer comes under a different name for a draft, and is undefined when the books hold no such
 * customer.
 */
function inFull(books: Books, wanted: unknown) {
  const invoice = found(books, wanted);
  const { discount, lineItemList, ...plain } = invoice;
  const { invoiceId, invoiceStatus, customerId } = invoice;
  return {
    ...plain,
    ...entryOf(books, invoice),
    lineItemList: (lineItemList.length ? lineItemList : [NO_LINE]).map(withSums),
    restInvoiceDiscount: discount && { discountId: invoiceId, invoiceId, ...discount },
    [invoiceStatus === 'DRAFT' ? 'restCustomerUser' : 'customerUser']: books.customers.get(customerId),
    businessUser: { ...books.business, invoiceLogo: books.logo ? { imageData: books.logo } : undefined },
  };
}

function add(visit: Visit, given: Query) {
  const books = booksToChange(visit);
  const invoiceId = nextId(books.invoices.keys());
  books.invoices.set(invoiceId, invoiceOf(books, { ...given, invoiceId }));
  return { invoiceId };
}

/**
 * What was sent does not become a draft again, and what has been paid or cancelled does not change.
 * A draft that goes out is kept under a new id.
 */
function update(visit: Visit, given: Query) {
  const books = booksToChange(visit);
  const { invoiceId: formerId, invoiceStatus } = found(books, given.invoiceId);
  // A status may stay as it is, or change if it was a draft. PAID sent for a paid invoice passes
  // here, but invoiceOf then refuses it with 400.
  if (invoiceStatus !== 'DRAFT' && invoiceStatus !== given.invoiceStatus) throw refusal(409);
  // The draft is still in the map at this point, so nextId is given its id among those in use.
  const invoiceId = invoiceStatus === given.invoiceStatus ? formerId : nextId(books.invoices.keys());
  const invoice = invoiceOf(books, { ...given, invoiceId });
  // Comes after invoiceOf, so a refused request does not lose the invoice. Removing it first also
  // puts an invoice that keeps its id at the end of the map.
  books.invoices.delete(formerId);
  books.invoices.set(invoiceId, invoice);
  return { invoiceId };
}

function invoiceOf({ customers }: Books, given: Query): Invoice {
  const { invoiceStatus } = given;
  const customerId = Number(given.customerId);
  const lineItemList = listOf(given.lineItemList).map(fieldsOf).map(lineOf);
  const invoiceDate = Date.parse(textOf(given.invoiceDate));
  const { amount, percentage } = fieldsOf(given.restInvoiceDiscount);

  if ((invoiceStatus !== 'DRAFT' && invoiceStatus !== 'SENT') || Number.isNaN(invoiceDate)) throw refusal(400);
  if (invoiceStatus === 'SENT' && !(customers.has(customerId) && lineItemList.length)) throw refusal(400);
  return {
    invoiceId: Number(given.invoiceId),
    customerId,
    invoiceNumber: textOf(given.invoiceNumber),
    invoiceMemo: textOf(given.invoiceMemo),
    invoiceDate,
    invoiceTermDays: Number(given.invoiceTermDays),
    invoiceStatus,
    lineItemList,
    discount: amount ? { amount: Number(amount), isPercentage: percentage === true } : undefined,
    moneyRequestRef: textOf(given.moneyRequestRef) || undefined,
  };
}

function lineOf({ description, quantityOrHours, priceRate, businessTaxList }: Query, at: number): Line {
  if (!description || typeof quantityOrHours !== 'number' || typeof priceRate !== 'number') throw refusal(400);
  // The taxes are taken from the request, not looked up in the books, so a line carries its own
  // rates.
  const taxes = listOf(businessTaxList).map(fieldsOf).map(taxOf);
  return { lineItemId: at + 1, description: textOf(description), quantityOrHours, priceRate, businessTaxList: taxes };
}

/** A number that has gone out before is answered with the next free one. Null arrives as a text. */
function numberToUse({ invoices }: Books, wanted: string): string {
  const all = [...invoices.values()];
  const hasGoneOut = all.some((one) => one.invoiceNumber === wanted && one.invoiceStatus !== 'DRAFT');
  if (wanted !== 'null' && wanted !== 'Draft' && !hasGoneOut) return wanted;

  const taken = all.map(({ invoiceNumber }) => invoiceNumber);
  // Starts from the last number in the books that ends in a digit, whatever was wanted, and from 1
  // if there is none. With INV-0056 as the last, asking for the paid INV-0001 gives INV-0057. The
  // digit at the end is needed: without it the replacement below would change nothing and the loop
  // would not end.
  let next = taken.findLast((one) => /\d$/.test(one)) ?? '1';
  while (taken.includes(next)) next = next.replace(/\d+$/, countedOn);
  return next;
}

function countedOn(digits: string): string {
  // BigInt keeps long numbers exact, and the padding keeps leading zeros: 0099 becomes 0100, while
  // 999 grows to 1000.
  return String(BigInt(digits) + 1n).padStart(digits.length, '0');
}

/** The sender gets a copy. */
function mail(visit: Visit, { invoiceId, from, toList, ccList, invoiceSubject }: Query): void {
  const invoice = found(booksToChange(visit), invoiceId);
  if (invoice.invoiceStatus === 'DRAFT' || !from || !listOf(toList).length) throw refusal(400);
  const text = `${textOf(invoiceSubject)}: ${money(summaryOf(invoice).invoiceTotal, 'en')}`;
  for (const to of [from, ...listOf(ccList), ...listOf(toList)]) send(visit.bank, { to: textOf(to), text });
}
