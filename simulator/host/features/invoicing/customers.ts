/*
 * Lists, adds and replaces the customers in a business's books, keyed by customerId. Both writes
 * pass booksToChange before anything is stored, then share save. Invoices hold only the
 * customerId, so a new name shows on those already sent as well.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { Query } from '../../method';
import { nextId } from '../../nextId';
import { booksOf, booksToChange } from './books';
import { Books, contactOf, textOf } from './records';

/** Those to whom a business sends its invoices. */
export const customers: HostFeature = {
  methods: {
    invoiceCustomerUserList: { get: (visit) => [...booksOf(visit).customers.values()] },
    invoiceCustomerUser: {
      add: (visit, given) => {
        const books = booksToChange(visit);
        save(books, nextId(books.customers.keys()), given);
      },
      update: (visit, given) => {
        const books = booksToChange(visit);
        if (!books.customers.has(Number(given.customerId))) throw refusal(404);
        save(books, Number(given.customerId), given);
      },
    },
  },
};

/**
 * Replaces the whole record: a contact left out of the request is stored with empty fields, not
 * kept from before.
 */
function save({ customers }: Books, customerId: number, { name, restInvoiceContact }: Query): void {
  if (!name) throw refusal(400);
  customers.set(customerId, { customerId, name: textOf(name), restInvoiceContact: contactOf(restInvoiceContact) });
}
