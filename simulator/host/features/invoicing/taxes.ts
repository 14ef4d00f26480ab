/*
 * Keeps the taxes of a business and carries a change into its drafts. Each line holds its own list
 * of taxes, so update and remove have to go through the lines of the drafts, which they do with
 * replaceInDrafts before they touch the map of taxes. If that refuses, nothing has changed.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { Query } from '../../method';
import { nextId } from '../../nextId';
import { Visit } from '../../visit';
import { booksOf, booksToChange } from './books';
import { Books, Tax, fieldsOf, textOf } from './records';

/** A business's taxes. Drafts follow a change; what has gone out keeps its rates. */
export const taxes: HostFeature = {
  methods: {
    invoiceBusinessTaxList: { get: (visit) => [...booksOf(visit).taxes.values()] },
    invoiceBusinessTax: { add, update, remove },
  },
};

/** The tax may come by itself, or under the name that it has in an update. */
function add(visit: Visit, given: Query): void {
  const { taxes } = booksToChange(visit);
  const taxId = nextId(taxes.keys());
  taxes.set(taxId, taxOf({ ...fieldsOf(given.restBusinessTax ?? given), taxId }));
}

function update(visit: Visit, { restBusinessTax, updateForDraftsConfirmed }: Query): void {
  const books = booksToChange(visit);
  const tax = taxOf(fieldsOf(restBusinessTax));
  replaceInDrafts(books, tax.taxId, [tax], updateForDraftsConfirmed === true);
  books.taxes.set(tax.taxId, tax);
}

function remove(visit: Visit, { businessTaxId, deleteForDraftsConfirmed }: Query): void {
  const books = booksToChange(visit);
  replaceInDrafts(books, Number(businessTaxId), [], deleteForDraftsConfirmed === 'true');
  books.taxes.delete(Number(businessTaxId));
}

function replaceInDrafts(books: Books, taxId: number, replacement: readonly Tax[], isConfirmed: boolean): void {
  if (!books.taxes.has(taxId)) throw refusal(404);
  const lines = [...books.invoices.values()]
    .filter(({ invoiceStatus }) => invoiceStatus === 'DRAFT')
    .flatMap(({ lineItemList }) => lineItemList)
    .filter(({ businessTaxList }) => businessTaxList.some((tax) => tax.taxId === taxId));
  // Refused before the first line is changed. A tax that no draft uses needs no confirmation.
  if (lines.length && !isConfirmed) throw refusal(409);
  for (const line of lines) {
    // Assigns a new list instead of writing into the old one, which other lines may share. The
    // replacement goes in at the same place; an empty one drops the tax.
    line.businessTaxList = line.businessTaxList.flatMap((tax) => (tax.taxId === taxId ? replacement : tax));
  }
}

export function taxOf({ taxId, name, amount }: Query): Tax {
  const rate = Number(amount);
  // Written as a negation so that NaN, from an amount that is no number, is refused too. The
  // limits 0 and 100 are themselves refused.
  if (!name || !(rate > 0 && rate < 100)) throw refusal(400);
  return { taxId: Number(taxId), name: textOf(name), amount: rate };
}
