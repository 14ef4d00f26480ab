/*
 * Renders the sheet from a working invoice and reads what stands on the page. A stored invoice
 * shows which of its dates and term appear when one of them is missing; a draft with one line and
 * a discount shows how numbers are written in two locales.
 */
import { displayLocale } from '@common/displayLocale';
import { Properties } from '@common/properties';
import { onScreen } from '@testing/onScreen';
import { rendered } from '@testing/rendered';
import { TestBed } from '@angular/core/testing';
import { storedInvoice } from '../services/records';
import { WorkingInvoice } from '../services/workingInvoice';
import { line } from '../testing/fixtures';
import { InvoiceSheet } from './invoiceSheet';

describe('the sheet of an invoice that has gone out', () => {
  const SENT = { invoiceId: 57, invoiceStatus: 'SENT', lineItemList: [] };
  const JUNE_1 = '2026-06-01';

  it.each([
    {
      lacks: 'nothing',
      given: { invoiceDate: JUNE_1, invoiceTermDays: 30 },
      shown: ['Jun 01, 2026', 'Jul 01, 2026', '30 Days'],
    },
    { lacks: 'its term', given: { invoiceDate: JUNE_1, invoiceTermDays: null }, shown: ['Jun 01, 2026', '', ''] },
    { lacks: 'its date', given: { invoiceDate: null, invoiceTermDays: 30 }, shown: ['', '', '30 Days'] },
  ])('that lacks $lacks shows the dates that it has', async ({ given, shown }) => {
    TestBed.configureTestingModule({ providers: [onScreen({ TextProperties: new Properties({}) })] });
    const working = new WorkingInvoice();
    working.openAsSent(storedInvoice({ ...SENT, ...given }));
    const sheet = await rendered(InvoiceSheet, { working });
    // The row of the invoice's number is skipped, which leaves the day of issue, the due date and
    // the term, in that order. The due date needs both others: 30 days from June 1 is July 1.
    expect(sheet.texts('dl > div:not(.number) dd')).toEqual(shown);
  });
});

describe('the sheet of a draft', () => {
  // The locale is shared by the tests, and the last one expects an amount written the English way.
  afterEach(() => displayLocale.set('en-us'));

  async function sheetWith(discount: number) {
    TestBed.configureTestingModule({ providers: [onScreen({ TextProperties: new Properties({}) })] });
    const working = new WorkingInvoice();
    // 1.125 at 200.00 comes to 225.00 before tax.
    working.addLineItems(line(200, 1.125, { QST: 9.975 }));
    working.setDiscount(discount, true);
    return (await rendered(InvoiceSheet, { working })).page.textContent;
  }

  it('writes each number as a French member types it', async () => {
    displayLocale.set('fr-ca');
    const sheet = await sheetWith(7.5);
    for (const typed of ['1,125 x 200,00', 'QST 9,975\u00a0%', '7,5\u00a0% ']) expect(sheet).toContain(typed);
  });

  it('puts a discount in parentheses that was typed with a minus, and is taken off all the same', async () => {
    // 10 per cent of 225.00 is 22.50.
    expect(await sheetWith(-10)).toContain('($22.50)');
  });
});
