/*
 * Checks what the toggle list shows when closed and open, and what a tapped row reports. Each test
 * gets a fresh list without entries, fills it through `show` and reads the visible texts in page
 * order through `seen`.
 */
import { Rendered, rendered } from '@testing/rendered';
import { ToggleListEntry, ZqMToggleList } from './zqMToggleList';

describe('the toggle list', () => {
  let list: Rendered<ZqMToggleList>;
  const opened: string[] = [];
  // The two titles differ so that a test can tell which of them a row hands on.
  const entry = (listTitle: string, ...messages: string[]): ToggleListEntry => ({
    listTitle,
    messageTitle: `${listTitle} message`,
    data: messages.map((message) => ({ message })),
  });
  const show = async (...lists: ToggleListEntry[]): Promise<void> => {
    list.fixture.componentRef.setInput('lists', lists);
    await list.fixture.whenStable();
  };
  const seen = (): string[] => list.texts('.divider, .row .small, .more');

  beforeEach(async () => {
    list = await rendered(ZqMToggleList, { lists: [], toggleButtonShowText: 'Show', toggleButtonHideText: 'Hide' });
  });

  it('shows the first item of the first list that holds any, and the rest on demand', async () => {
    // "Urgent" is empty and is passed over, heading included, both closed and open.
    await show(entry('Urgent'), entry('Financial', 'a', 'b'), entry('Other', 'c'));
    expect(seen()).toEqual(['Financial', 'a', 'Show']);
    await list.tap('.more');
    expect(seen()).toEqual(['Financial', 'a', 'b', 'Other', 'c', 'Hide']);
    await list.tap('.more');
    expect(seen()).toEqual(['Financial', 'a', 'Show']);
  });

  it('needs no control for one item, and is gone without any', async () => {
    await show(entry('Urgent', 'a'));
    expect(seen()).toEqual(['Urgent', 'a']);
    await show(entry('Urgent'));
    // Without items not even the control's text may remain.
    expect(list.page.textContent.trim()).toBe('');
  });

  it('opens a row with its title and message', async () => {
    // The link receives title and message as two arguments, which are laid out one after the other
    // in `opened`.
    await show({ ...entry('Urgent', 'a'), link: (...given) => opened.push(...given) });
    await list.tap('button.row');
    expect(opened).toEqual(['Urgent message', 'a']);
  });
});
