/*
 * Takes the focus away in several ways and checks where `keepFocus` lets it return.
 */
import { keepFocus, moveFocus } from './focus';

const page = document.createElement('div');
const find = (id: string) => document.getElementById(id) as HTMLInputElement;
const focused = () => document.activeElement?.id;
/**
 * A timeout runs after the pending microtasks, and so after the mutation observer has reacted.
 */
const settled = () => new Promise((done) => setTimeout(done));

// Once for the whole file, since every call adds further listeners to the body.
beforeAll(() => keepFocus(document.body));
beforeEach(() => {
  page.innerHTML =
    '<h1 id="title" tabindex="-1"></h1><button id="save"></button><p id="entry"><input id="amount" /></p><a id="link" href="#"><b id="word"></b></a>';
  document.body.append(page);
});

it('waits for a button that is busy', async () => {
  find('link').focus();
  find('save').focus();
  // As a browser does in its next frame.
  find('save').blur();
  // Disabled before the microtask of the blur runs, so the focus counts as lost and not as put
  // away. The link visited earlier must not take it meanwhile.
  find('save').disabled = true;
  await settled();
  expect(focused()).toBe('');
  find('save').disabled = false;
  await settled();
  expect(focused()).toBe('save');
});

it('stays away from where the member has left it', async () => {
  find('amount').focus();
  find('amount').blur();
  await settled();
  page.click();
  // A change to the page would bring a lost focus back, but the field was left while still usable.
  page.append(document.createElement('p'));
  await settled();
  expect(document.activeElement).toBe(document.body);
});

it.each([
  ['what was pressed, also where the browser gives it no focus', () => find('word').click(), 'link'],
  ['beside a field, so that no keyboard opens', () => find('amount').focus(), 'entry'],
  ['the title, if what was pressed has gone', () => (find('save').focus(), find('save').remove()), 'title'],
])('returns from a cover to %s', async (_, visit, place) => {
  // Makes the title the latest place, to fall back on when the pressed button is gone.
  moveFocus(undefined);
  visit();
  (document.activeElement as HTMLElement).blur();
  const cover = page.appendChild(document.createElement('button'));
  // This new visit comes before the microtask of the blur, which therefore does not count as
  // putting the focus away.
  cover.focus();
  cover.remove();
  await settled();
  expect(focused()).toBe(place);
});
