/*
 * Tests how a transaction reads to a signer: whether it recurs or is scheduled, the words for its
 * frequency, status and receipt, and the rows made of it. Cases pass through transactionModel and
 * the shipped texts, so parsing, rules and wording are tested together, and a changed text can
 * fail a test here. Most of them state just the fields that matter and leave the rest to a small
 * base.
 */
import { plainText } from '@common/plainText';
import { Properties } from '@common/properties';
import english from '../data/messages-text.json';
import french from '../data/messages-text_fr.json';
import { Purpose, detailRows } from './detailRows';
import { transactionModel } from './TransactionModel';
import { getFrequencyText, getStatusLabel, resultText } from './transactionTexts';

const texts = new Properties(english);
/**
 * The number is there because the record has an id; fields come after it and may replace it.
 */
const transaction = (fields: object) => transactionModel({ pendingTransactionNumber: 7, ...fields });
/**
 * Recurs as it stands: a known type, a frequency of at least 1 and two different dates. The cases
 * below change one thing at a time, except for the last, where a flag of true outweighs the
 * unknown type Y.
 */
const MONTHLY = { frequencyType: 'M', frequency: 1, effectiveDate: '2026-01-05', expiryDate: '2026-12-05' };

it.each([
  [{}, true],
  [{ frequencyType: 'Y' }, false],
  [{ frequency: 0 }, false],
  [{ expiryDate: MONTHLY.effectiveDate }, false],
  [{ expiryDate: '' }, false],
  [{ isRecurringType: false }, false],
  [{ isRecurringType: true, frequencyType: 'Y' }, true],
])('a monthly transaction with %j recurs: %s', (fields, recurs) =>
  expect(transaction({ ...MONTHLY, ...fields }).isRecurring()).toBe(recurs),
);

// Only null means unscheduled. A transaction that doesn't mention the date at all still counts as
// scheduled.
it.each([
  [{ effectiveDate: null }, false],
  [{}, true],
])('a transaction with %j is scheduled: %s', (fields, is) => expect(transaction(fields).isScheduled()).toBe(is));

// A known type with a frequency that has no wording reads as nothing, whereas an unknown type is
// named.
it.each([
  ['M', 3, 'Once every 3 months'],
  ['M', 1, 'Monthly'],
  ['B', 2, ''],
  ['X', 1, 'UNKNOWN TYPE: X'],
])('the frequency %s × %i reads "%s"', (frequencyType, frequency, words) =>
  expect(getFrequencyText(transaction({ frequencyType, frequency }), texts)).toBe(words),
);

it.each([
  ['PENDING', 'Requires approval by 09-Mar-26'],
  ['EXPIRED', 'Expired on 02-Mar-26'],
  ['CANCELLED', 'Recalled'],
  ['OTHER', ''],
])('the status %s reads "%s"', (transactionStatus, words) => {
  // The two dates differ so that a mix-up would show: a pending transaction tells the day the
  // approval is due, an expired one its expiry date.
  const dates = { approvalByStatus: '2026-03-09', expiryDate: '2026-03-02' };
  expect(getStatusLabel(transaction({ transactionStatus, ...dates }), texts)).toBe(words);
});

it.each([
  ['English', english],
  ['French', french],
])('the %s receipt explains the refusals that the host names, and has words for all others', (_, shipped) => {
  const others = shipped['StepReceiptApprove.failed'];
  const failed = transaction({ transactionStatus: 'INVALID' });
  // Runs from 500 to 541, so it includes statuses on either side of the explained ones, which lie
  // between 512 and 539.
  const statuses = Array.from({ length: 42 }, (_, i) => 500 + i);
  // A status counts as explained when its words differ from the general ones.
  const explained = statuses.filter((status) => resultText(failed, status, new Properties(shipped)) !== others);
  // If the general text were empty, the list below could still come out right while all other
  // refusals had no words.
  expect(others).toBeTruthy();
  expect(explained.join(' ')).toBe('512 513 514 515 516 517 518 519 528 529 531 532 533 534 535 537 538 539');
});

describe('the rows of a transaction', () => {
  // Makes one string of each row, the label first. plainText turns the markup of the lines back
  // into what a reader sees, so the expectations can be written with plain < and &.
  const rows = (fields: object, purpose: Purpose) =>
    detailRows(transaction(fields), texts, purpose).map(({ label, lines }) =>
      [label, ...lines.map(plainText)].join(' '),
    );
  // The charge of 0, the empty memo and the null date are here to be left out. The & and the angle
  // brackets show whether typed text survives the escaping.
  const approved = {
    transactionStatus: 'APPROVED',
    amount: -5,
    charge: 0,
    effectiveDate: null,
    fromAccount: 'Chequing',
    memberNumber: 100,
    toAccount: 'Tom & <Co>',
    memo: '',
    neededApprovers: 2,
    confirmationNumber: 'C7',
    pendingTransactionHistoryList: [
      { action: 'Created', date: 'Monday', user: '<Sam>' },
      { action: 'Approved', date: 'Friday', user: 'Marie' },
    ],
  };
  // These rows are the same for both purposes.
  const parties = ['Amount: ($5.00)', 'From: Chequing 100', 'To: Tom & <Co>'];
  const history = 'History: Created on Monday by <Sam> Approved on Friday by Marie';

  it('leave out what is empty or zero, and show what people typed as they typed it', () =>
    expect(rows(approved, 'details')).toEqual(['Status: Approved', ...parties, 'Confirmation Number: C7', history]));

  it('always name the approvals and the number before a rejection', () => {
    // Two approvals are needed and the history holds one Approved action, hence 1 of 2; Created
    // doesn't count. The status is APPROVED, so it is the purpose alone that brings these rows in.
    const waiting = ['Approvals: 1 of 2 approvals required', 'Pending Number: 7'];
    // The status and the confirmation number belong to the details and are missing here.
    expect(rows(approved, 'rejection')).toEqual([...parties, ...waiting, history]);
  });

  it('show a date and an amount that cannot be read as the host wrote them', () =>
    expect(rows({ effectiveDate: '12/31/26', amount: 'CAD 1,280' }, 'details')).toEqual(
      expect.arrayContaining(['When: 12/31/26', 'Amount: CAD 1,280']),
    ));

  // The dates of MONTHLY replace the null in approved, which brings the date row back and makes
  // the transaction recur.
  it('tell the schedule and the charge', () =>
    expect(rows({ ...approved, ...MONTHLY, charge: 1.5 }, 'details')).toEqual(
      expect.arrayContaining(['When: 05-Jan-26', 'Frequency: Monthly', 'Ends: 05-Dec-26', 'Service Charge: $1.50']),
    ));
});
