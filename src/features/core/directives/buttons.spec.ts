/*
 * Checks three button components by what they draw and what they send out. The footer bar has to
 * turn the text of a call into the output of that name, the standard button has to choose between
 * a button and a link, and the action list has to filter its rows.
 */
import { rendered } from '@testing/rendered';
import { ActionItem, ZqMStdActionList } from './zqMStdActionList';
import { ZqMFooterButtonBar } from './zqMFooterButtonBar';
import { ZqMStdBtn } from './zqMStdBtn';

it('runs the action that a button of the footer bar names', async () => {
  const bar = await rendered(ZqMFooterButtonBar, {
    prop: [
      { label: 'Accept', click: 'accept()' },
      { label: 'Decline', click: 'decline()' },
      { label: 'Find us', click: 'showpage2()' },
    ],
  });
  const run: string[] = [];
  // Listens to all four outputs, so an action run by mistake would show up too: `showpage2()` must
  // not set off `showpage`, whose name it begins with.
  for (const name of ['accept', 'decline', 'showpage', 'showpage2'] as const)
    bar.fixture.componentInstance[name].subscribe(() => run.push(name));
  await bar.tap('button:nth-child(2)');
  await bar.tap('button:nth-child(3)');
  await bar.tap('button:nth-child(1)');
  expect(run).toEqual(['decline', 'showpage2', 'accept']);
  // Of the three buttons only the first is drawn as the main one without being marked as second.
  expect(bar.texts('.main:not(.second)')).toEqual(['Accept']);
});

it.each([
  ['a button', { label: 'Save', href: '' }, 'button:enabled'],
  ['a disabled button', { label: 'Save', isDisabled: true }, 'button:disabled'],
  ['a link', { label: 'Add', href: '#/app/alerts' }, 'a[href="#/app/alerts"]'],
  [
    'a disabled link, which leads nowhere',
    { label: 'Add', href: '#/app/alerts', isDisabled: true },
    'a[aria-disabled]:not([href])',
  ],
])('draws the standard button as %s', async (_, prop, selector) => {
  // The selector carries the real check: a label drawn as the wrong element, or in the wrong
  // state, gives an empty list.
  expect((await rendered(ZqMStdBtn, { prop })).texts(selector)).toEqual([prop.label]);
});

it('lists the actions whose fields are the very ones asked for', async () => {
  // 'Terms' holds the text 'true' and not the boolean, to show that the filter compares without
  // converting.
  const prop = [
    { title: 'Nicknames', link: '#/app/alerts_nickname', on: true },
    { title: 'Language', link: '', on: true },
    { title: 'Terms', link: '', on: 'true' },
  ] satisfies (ActionItem & { on: unknown })[];
  const list = await rendered(ZqMStdActionList, { prop });
  expect(list.texts('b')).toEqual(['Nicknames', 'Language', 'Terms']);
  list.fixture.componentRef.setInput('filters', { on: true });
  await list.fixture.whenStable();
  // The filter leaves two rows. The one with a link is drawn as an anchor, the one with an empty
  // link as a button.
  expect([list.texts('a.row'), list.texts('button.row')]).toEqual([['Nicknames'], ['Language']]);
});
