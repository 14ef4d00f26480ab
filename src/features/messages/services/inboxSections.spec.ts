/*
 * Checks, for a section and a transaction type, whether the entry opens and whether it can be
 * approved. Each case puts one transaction into one of three signals that play the store, then
 * builds all the sections from them.
 */
import { signal } from '@angular/core';
import { Properties } from '@common/properties';
import texts from '../data/messages-text.json';
import { inboxSections } from './inboxSections';
import { transactionModel } from './TransactionModel';

const SECTIONS = ['Requires Your Approval', 'Requires Approval of Others', 'Rejected, Recalled or Expired'];

it.each([
  [0, 'PayBill', { opens: true, isApprovable: true }],
  [0, 'NewTransfer', { opens: true, isApprovable: true }],
  // Approved on the full site alone.
  [0, 'StopCheque', { opens: false, isApprovable: false }],
  [1, 'PayBill', { opens: true, isApprovable: false }],
  [1, 'StopCheque', { opens: true, isApprovable: false }],
  [2, 'PayBill', { opens: true, isApprovable: false }],
])('in section %i, what a signer may do with a %s is %j', (place, transactionType, may) => {
  const lists = SECTIONS.map((_, i) =>
    signal(i === place ? [transactionModel({ pendingTransactionNumber: 7, transactionType })] : []),
  );
  // Sections are checked by position, so these lists must stand in the same order as SECTIONS.
  const store = { myTransactions: lists[0], othersTransactions: lists[1], unfulfilledTransactions: lists[2] };
  const shown = inboxSections(store, new Properties(texts));
  expect(shown[place]).toMatchObject({ header: `${SECTIONS[place]} (1 new)`, entries: [may] });
  // The entry must not turn up in a second section as well.
  expect(shown.flatMap(({ entries }) => entries)).toHaveLength(1);
});
