/*
 * Joins the parts of invoicing into one feature, and adds the texts and the switch that belong to
 * none of them. InvoicingControl turns the choice of requestToPay into the text 'true' or 'false'.
 */
import { HostFeature, together } from '../../feature';
import { scenario } from '../../scenario';
import { business } from './business';
import { customers } from './customers';
import french from './french.json';
import { invoices } from './invoices';
import { summaries } from './summaries';
import { taxes } from './taxes';

const requestToPay = scenario({ label: 'Invoices as requests to pay', choices: { on: 'offered', off: 'not offered' } });

const settings: HostFeature = {
  texts: {
    // No French file ships with the app.
    InvoicingText: {
      files: ['invoicing/data/Invoicing-Text'],
      // For other languages the empty object adds no texts of its own.
      own: ({ language }) => (language === 'fr' ? french : {}),
    },
    InvoicingControl: { own: ({ bank }) => ({ 'InvoiceEuf.Enabled': String(requestToPay.of(bank) === 'on') }) },
  },
  scenarios: { requestToPay },
};

/** The invoices, customers and taxes of a small business. */
export const invoicing: HostFeature = together([settings, business, customers, taxes, invoices, summaries]);
