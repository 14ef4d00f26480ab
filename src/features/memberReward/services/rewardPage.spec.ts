/*
 * Tests how a reward page copes with gaps in the host's data, and the order in which its lines are
 * shown.
 */
import { isPartial } from '@common/shape';
import { neededFields } from '@testing/neededFields';
import { inOrder, rewardPage } from './rewardPage';

const LINE = { text: 'Fees', value: '$5.00', hint: 'Why', order: 2 };

it('shows whatever a reward page has, in order, but no link without its address', () => {
  const caption = { text: 'All', value: '$9.00' };
  const page = { fields: [LINE, LINE], externals: [LINE, LINE], header: caption, summary: caption };
  expect(neededFields(rewardPage, page)).toEqual([]);
  const { fields, externals } = rewardPage({
    fields: [{ ...LINE, order: null }, LINE, { ...LINE, text: null, order: 1 }],
    externals: [{ ...LINE, value: null }, LINE],
  });
  // A line whose order is null goes last, and a null text becomes an empty one.
  expect(inOrder(fields).map(({ text, order }) => [text, order])).toEqual([
    ['', 1],
    ['Fees', 2],
    ['Fees', undefined],
  ]);
  // The link without an address is dropped, and the sorted list still counts as partial.
  expect([inOrder(externals), isPartial(inOrder(externals))]).toEqual([[LINE], true]);
});
