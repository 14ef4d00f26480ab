/*
 * Checks that the button bar shows no more than three options and tells items apart by identity,
 * not by content.
 */
import { rendered } from '@testing/rendered';
import { ZqMButtonBar } from './zqMButtonBar';

const data = ['A', 'B', 'C', 'D'].map((label) => ({ label, value: label }));

it('shows three buttons, and takes the first item in place of one that is only equal to its own', async () => {
  const bar = await rendered(ZqMButtonBar, { data, value: data[1] });
  const changes: unknown[] = [];
  bar.fixture.componentInstance.valueChange.subscribe((item) => changes.push(item));
  expect(bar.texts('label')).toEqual(['A', 'B', 'C']);

  await bar.tap('label:nth-child(2) input');
  await bar.tap('label:nth-child(3) input');
  bar.fixture.componentRef.setInput('value', { ...data[1] });
  await bar.fixture.whenStable();
  // Tapping the second button changes nothing, as it is already chosen. The third gives 2, and the
  // copy is replaced by the first item, 0.
  expect(changes.map((item) => data.findIndex((own) => own === item))).toEqual([2, 0]);
});
