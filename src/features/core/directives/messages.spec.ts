/*
 * Checks what two message boxes and the compile directive make of markup. The box cases render one
 * sample as title and details and count the resulting elements; the body cases compare the
 * resulting HTML letter for letter.
 */
import { Component } from '@angular/core';
import { rendered } from '@testing/rendered';
import { Compile } from './compile';
import { ErrorMessageModel } from './errorMessageModel';
import { ZqMErrorMessage } from './zqMErrorMessage';
import { ZqMPErrorMessage } from './zqMPErrorMessage';

const SCRIPT = '<img src="x" onerror="steal()"><script>steal()</script><b>Bold</b>';

describe('a message box', () => {
  // The last column counts the bold elements, one for each text that is parsed as markup.
  // ZqMErrorMessage parses the title only, and only for the boolean true: the string 'true' gives
  // 0. ZqMPErrorMessage parses both and gives 2.
  it.each([
    ['plain text', ZqMErrorMessage, { title: SCRIPT, details: [SCRIPT] }, 0],
    [
      'plain text, where the mark for markup is a text',
      ZqMErrorMessage,
      { title: SCRIPT, isHTML: 'true' as unknown as boolean },
      0,
    ],
    ['a title with markup', ZqMErrorMessage, { title: SCRIPT, details: [SCRIPT], isHTML: true }, 1],
    ['title and details with markup', ZqMPErrorMessage, { title: SCRIPT, details: [SCRIPT] }, 2],
  ])('shows %s, and runs none of it', async (_, box, message: ErrorMessageModel, bold) => {
    const { page } = await rendered(box, { type: 'warnings', message });
    expect(page.querySelectorAll('b')).toHaveLength(bold);
    expect(page.querySelectorAll('script, [onerror]')).toHaveLength(0);
    expect(page.querySelector('.box.warnings')).not.toBeNull();
  });
});

describe("a message's body", () => {
  @Component({ template: '<div [compile]="body"></div>', imports: [Compile] })
  class Message {
    body = '';
  }

  // The first argument of checkLink becomes the href, replacing the # of the first row, with
  // script escapes undone: \/ turns into /. The name must match whole, so uncheckLink leaves /a as
  // it was. No handler survives in any row.
  it.each([
    [
      `<a href="#" onclick="checkLink('https://bank.example/a?b=1&amp;c=2')">Go</a>`,
      '<a href="https://bank.example/a?b=1&amp;c=2">Go</a>',
    ],
    ['<a onclick=\'return checkLink("/OnlineBanking/A");\'>Go</a>', '<a href="/OnlineBanking/A">Go</a>'],
    [`<a onclick="javascript:checkLink ('A', true);return true;">Go</a>`, '<a href="A">Go</a>'],
    [
      `<a onclick="if (!busy) { checkLink('https:\\/\\/bank.example\\/O\\'Hara') }">Go</a>`,
      `<a href="https://bank.example/O'Hara">Go</a>`,
    ],
    [`<a href="/a" onclick="uncheckLink('/b')">Go</a>`, '<a href="/a">Go</a>'],
    [`<a onclick="checkLink('javascript:steal()')">Go</a>`, '<a href="unsafe:javascript:steal()">Go</a>'],
    ['<a href="/a" onclick="steal()">Go</a>', '<a href="/a">Go</a>'],
    ['{{ 1 + 1 }}<nuv-icon name="x"></nuv-icon><script>steal()</script>', '{{ 1 + 1 }}'],
  ])('shows %s as %s', async (body, shown) => {
    const { fixture, find } = await rendered(Message);
    fixture.componentInstance.body = body;
    // The body is a plain field, not a signal, so Angular has to be told that it changed before
    // the wait.
    fixture.changeDetectorRef.markForCheck();
    await fixture.whenStable();
    expect(find('div').innerHTML).toBe(shown);
  });
});
