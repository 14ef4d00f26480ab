/*
 * Puts hostile-looking markup into texts that the host delivers and checks what the app makes of
 * it on the screen. The host's real answer is fetched and one field in it is swapped for a long
 * run of elements, so the rest of the data stays plausible. The rendered result is then measured:
 * no part may keep a class, a role or a position of its own, or show outside its place.
 */
import { expect, test } from '@playwright/test';
import { button } from './controls';
import { tellHost } from './host';
import { openInShell } from './shell';

/** Whatever a sanitiser may let through. */
const ELEMENTS = [
  'a abbr acronym address article aside audio b bdi bdo big blockquote caption center cite code col colgroup dd del',
  'details dfn dialog dir div dl dt em figcaption figure font footer h1 h2 h3 h4 h5 h6 header hgroup hr i img ins kbd',
  'label li main map mark menu nav ol p picture pre q rp rt ruby s samp section small span strike strong sub summary',
  'sup table tbody td tfoot th thead time tr track tt u ul var video',
].flatMap((line) => line.split(' '));
const ATTRIBUTES = [
  'class="frame view sheet busy popup page-guard bar menu floating content footer guarded shade sr"',
  'open align="left" width="3000" height="3000" hspace="300" vspace="300" border="99" cellspacing="99"',
  'role="alertdialog" aria-modal="true" aria-label="Session expired" tabindex="1" accesskey="l" autoplay controls',
  'style="position:fixed;inset:0" popover="manual" id="x"',
].join(' ');

/**
 * Repeats the same attributes on one element of each name, with a text that could pass for the
 * app's own button.
 */
const STRANGE = ELEMENTS.map((name) => `<${name} ${ATTRIBUTES}>Log In</${name}>`).join('');

for (const { where, method, field, route } of [
  { where: 'a transaction', method: 'transactionListAllAccounts', field: 'descriptionsText', route: 'home' },
  { where: 'a message', method: 'mobileMessages', field: 'text', route: 'messages' },
])
  test(`a stranger’s text in ${where} can neither leave its place nor look like the app`, async ({ page }) => {
    await tellHost(page, { member: 'anna' });
    // The route must be in place before the app opens, or the first answer would arrive unchanged.
    await page.route(`**/${method}*`, async (request) => {
      const response = await request.fetch();
      // Matches the whole JSON string, stepping over escaped characters, so a value like "a \"b\"
      // c" does not end at its inner quote.
      const text = new RegExp(`"${field}":"(\\\\.|[^"\\\\])*"`, 'g');
      const body = (await response.text()).replace(text, () => `"${field}":${JSON.stringify(STRANGE)}`);
      await request.fulfill({ response, body });
    });
    await openInShell(page, { device: 'tablet' }, route);
    if (route === 'messages') await button(page, /^Your question/).click();
    const strange = page.locator('.rich:has(table)');
    // evaluateAll does not wait and would return an empty list, which passes, if no such text had
    // been drawn yet.
    await expect(strange.first()).toBeAttached();
    const strays = await strange.evaluateAll((texts) =>
      texts.flatMap((text) => {
        const place = text.parentElement!;
        const room = place.getBoundingClientRect();
        // Where the parent hides its overflow, a part may be larger than the parent without being
        // seen outside it.
        const isCutOff = getComputedStyle(place).overflow === 'hidden';
        return [...text.querySelectorAll<HTMLElement>('*')].flatMap((part) => {
          const { left, right, top, bottom } = part.getBoundingClientRect();
          const isSeen = part.checkVisibility() && !isCutOff;
          // One pixel is allowed on the right and at the bottom for rounding: with the room ending
          // at 700, a part ending at 701 passes and one at 702 does not.
          const isOutside = left < room.left || right > room.right + 1 || top < room.top || bottom > room.bottom + 1;
          const { position, float } = getComputedStyle(part);
          // A missing role joins as an empty text and trim drops the leading spaces, so a plain
          // part gives exactly "static none false". A part that kept the class bar gives a longer
          // text and is reported with its element name.
          const look = [part.className, part.role, position, float, isSeen && isOutside].join(' ').trim();
          return look === 'static none false' ? [] : `${part.localName}: ${look}`;
        });
      }),
    );
    expect([...new Set(strays)]).toEqual([]);
    await expect(page.locator(':is(dialog, audio, video)')).toHaveCount(0);
    // Home reads its balances once more.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  });
