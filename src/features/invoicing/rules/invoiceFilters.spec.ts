/*
 * Runs sample invoices through the filters and checks the ids that remain, the sentence that
 * describes a choice of filters, and the wording of a status. The cases share one fixed moment as
 * today and one list whose ids count up from 1, so an expected [2, 3, 4] means that the first
 * invoice fell out.
 */
import { Properties } from '@common/properties';
import { Texts } from '../services/texts';
import { texts } from '../testing/fixtures';
import { InvoiceFilters, filterLine, filtered, statusText } from './invoiceFilters';

/**
 * One month back from 31 March has no 31st to land on, so it becomes 29 February in this leap
 * year.
 */
const NOW = new Date('2024-03-31T10:00');
/**
 * The second lies exactly on that lower bound, and the fourth is later than the present moment yet
 * still on the last day.
 */
const INVOICES = [
  ['2024-02-28T12:00', 'Acme', 'PAID'],
  ['2024-02-29T00:00', 'Acme Ltd', 'PARTIALLY_PAID'],
  ['2024-03-05T08:00', 'acme', 'SENT'],
  ['2024-03-31T23:00', 'Beta', 'PAID'],
].map(([day, customerName, invoiceStatus], at) => ({
  invoiceId: at + 1,
  invoiceNumber: '',
  invoiceDate: new Date(day),
  customerName,
  invoiceStatus,
}));
const AFTERNOON = new Date('2024-03-05T14:30');

describe('narrowing the invoice list', () => {
  it.each<[string, InvoiceFilters, number[]]>([
    ['a name must be the very same', { customerName: 'Acme' }, [1]],
    ['an erased name is no condition', { customerName: '' }, [1, 2, 3, 4]],
    ['partly paid is not paid', { status: 'PAID' }, [1, 4]],
    ['a month back from the 31st begins on the last of February', { setMonths: '1' }, [2, 3, 4]],
    ['a picked day counts whole, whatever time the picker gave', { startDate: AFTERNOON, endDate: AFTERNOON }, [3]],
    ['one date leaves the other side open', { startDate: AFTERNOON }, [3, 4]],
    ['months hold over dates', { setMonths: '1', startDate: AFTERNOON, endDate: AFTERNOON }, [2, 3, 4]],
  ])('%s', (_, filters, ids) => {
    expect(filtered(INVOICES, filters, NOW).map(({ invoiceId }) => invoiceId)).toEqual(ids);
  });

  it.each<[InvoiceFilters, string]>([
    [{ status: 'PARTIALLY_PAID' }, 'Showing PARTIALLY PAID invoices'],
    [{ customerName: 'Acme', setMonths: '1' }, 'Showing invoices for Acme from 02/29/2024 to 03/31/2024'],
  ])('says what is shown: %j', (filters, line) => {
    expect(filterLine(filters, NOW, texts)).toBe(line);
  });

  it('names a status in the words of the texts, and one that they lack by its code', () => {
    const french = new Texts(new Properties({ statusFilterSent: 'Envoyée' }));
    expect(['SENT', 'REVISED'].map((status) => statusText(status, french))).toEqual(['ENVOYÉE', 'REVISED']);
  });
});
