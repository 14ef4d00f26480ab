/*
 * Makes the books that a business starts with: nearly empty ones from newBooks, and full ones from
 * bakeryBooks with customers, taxes, a logo and 56 invoices. The invoices are worked out from
 * their number and the count, without chance, so apart from the dates the same count gives the
 * same invoices. The objects in TAXES, CUSTOMERS and GOODS are shared by what is built from them,
 * so a change must replace them and not write into them.
 */
import { readFileSync } from 'node:fs';
import { dayFromToday } from '../../days';
import { Member } from '../../members';
import { Books, Customer, Invoice, Line, Status, Tax, contactOf } from './records';

const LOGO = 'simulator/host/features/invoicing/bakeryLogo.jpg';
const MEMO = 'Thank you for your order!';
const HOUR_MS = 60 * 60 * 1000;

const GST: Tax = { taxId: 1, name: 'GST', amount: 5 };
const PST: Tax = { taxId: 2, name: 'PST', amount: 7 };
const TAXES = [GST, PST, { taxId: 3, name: 'HST', amount: 13 }, { taxId: 4, name: 'Eco Fee', amount: 1.5 }];

const CUSTOMERS = [
  customer(1, 'Alder Street Cafe', 'orders@alder.example.com', '212 Alder Street'),
  customer(2, 'Birchwood School', 'office@birchwood.example.org', '90 Birchwood Avenue'),
  customer(3, 'Harbour Hotel', 'accounts@harbour.example.com', '1 Pier Road'),
  customer(4, 'Bayview Curling Club', 'treasurer@bayview.example.org', '45 Rink Lane'),
  customer(5, 'de Vries Catering', 'info@devries.example.com', '780 Market Street'),
  customer(6, 'Maya Singh', '', '18 Orchard Court'),
];

const GOODS = [
  { description: 'Sourdough loaves', priceRate: 6.5, businessTaxList: [] },
  { description: 'Croissants, by the dozen', priceRate: 28, businessTaxList: [GST] },
  { description: 'Celebration cake', priceRate: 64.95, businessTaxList: [GST] },
  { description: 'Platter rental', priceRate: 12.5, businessTaxList: [GST, PST] },
  { description: 'Delivery', priceRate: 15, businessTaxList: [GST] },
];

/** From the newest invoice backwards; all before them are paid. */
const LATEST: readonly Status[] = [
  'SENT',
  'PAID',
  'DRAFT',
  'DRAFT',
  'SENT',
  'PARTIALLY_PAID',
  'PAID',
  'DRAFT',
  'CANCELLED',
  'OVERDUE',
  'PAID',
  'OVERDUE',
];

/** A business whose trial has passed unused. The credit union knows its name and address. */
export function newBooks({ nickname, email }: Member): Books {
  const address = { address1: '7 Quayside Walk', city: 'Victoria', province: 'BC', postalCode: 'V8W1N9' };
  return {
    business: {
      businessId: 0,
      name: nickname,
      craNumber: '',
      defaultMemo: '',
      fiscalYearEndDay: 31,
      fiscalYearEndMonth: 12,
      restInvoiceContact: contactOf({ ...address, email }),
    },
    enrolment: {},
    logo: '',
    customers: new Map(),
    taxes: new Map(),
    invoices: new Map(),
  };
}

/**
 * The spread comes first so that the fields after it win; the name and the fiscal year end stay
 * those of newBooks. LOGO is a relative path, so the host must run from the directory that holds
 * simulator.
 */
export function bakeryBooks(member: Member): Books {
  const address = { address1: '400 Granary Street', city: 'Vancouver', province: 'BC', postalCode: 'V6B1A1' };
  return {
    business: {
      ...newBooks(member).business,
      businessId: Number(member.number),
      craNumber: '123456782RT0001',
      defaultMemo: MEMO,
      restInvoiceContact: contactOf({ ...address, phone1: '6045550142', email: member.email }),
    },
    enrolment: { registerDate: dayFromToday(-400).getTime() },
    logo: readFileSync(LOGO, 'base64'),
    customers: new Map(CUSTOMERS.map((one) => [one.customerId, one])),
    taxes: new Map(TAXES.map((tax) => [tax.taxId, tax])),
    invoices: new Map(yearOfInvoices(56).map((invoice) => [invoice.invoiceId, invoice])),
  };
}

/** The oldest first. They come in pairs of the same day, the last of them today. */
export function yearOfInvoices(count: number): Invoice[] {
  return Array.from({ length: count }, (_, at): Invoice => {
    const invoiceId = at + 1;
    const fromLatest = count - invoiceId;
    // The remainder is taken off so that two neighbours share a day, and the pairs spread over 364
    // days. With 56 invoices, 55 and 56 give 0 days, 53 and 54 give 2 * 364 / 56 = 13, and the
    // oldest pair gives 351.
    const daysAgo = Math.floor(((fromLatest - (fromLatest % 2)) * 364) / count);
    return {
      invoiceId,
      customerId: CUSTOMERS[at % CUSTOMERS.length].customerId,
      invoiceNumber: `INV-${String(invoiceId).padStart(4, '0')}`,
      invoiceMemo: MEMO,
      invoiceDate: dayFromToday(-daysAgo).getTime() + (11 + (at % 2)) * HOUR_MS,
      invoiceTermDays: 30,
      invoiceStatus: LATEST[fromLatest] ?? 'PAID',
      lineItemList: linesOf(invoiceId),
      discount: invoiceId % 4 ? undefined : { amount: 10, isPercentage: invoiceId % 8 === 0 },
    };
  });
}

/**
 * Invoice 56 gets 1 + 56 % 3 = 3 lines, starting at GOODS[1] because 56 % 5 is 1; the first has a
 * quantity of 1 + 392 % 12 = 9. With at most three lines and five goods, none repeats within an
 * invoice.
 */
function linesOf(invoiceId: number): Line[] {
  return Array.from({ length: 1 + (invoiceId % 3) }, (_, at) => ({
    ...GOODS[(invoiceId + at) % GOODS.length],
    lineItemId: at + 1,
    quantityOrHours: 1 + ((invoiceId * 7 + at * 5) % 12),
  }));
}

/**
 * Has to stay a function declaration, since CUSTOMERS above calls it while the module loads.
 */
function customer(customerId: number, name: string, email: string, address1: string): Customer {
  const place = { city: 'Vancouver', province: 'BC', postalCode: `V5K${customerId}A2` };
  return { customerId, name, restInvoiceContact: contactOf({ address1, ...place, email }) };
}
