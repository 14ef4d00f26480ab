import { HostFeature } from '../feature';

/** The invoices, customers and taxes of a small business. */
export const invoicing: HostFeature = {};
