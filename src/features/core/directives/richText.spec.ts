/*
 * Checks where links lead and how markup is shown. The first tests call `linkTarget` directly,
 * with the host's address taken from the shared `NUV.AppConfig`, which is set anew before each
 * test. The later ones render small components with `[richText]`, to see what a tap does to the
 * event and what is left of the markup in the element.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NUV } from '@nuv';
import { rendered } from '@testing/rendered';
import { Webvjump } from '../services/webvjump';
import { linkTarget } from './linkTarget';
import { RichText } from './richText';

const setHost = (apiBase: string) => (NUV.AppConfig = { ...NUV.AppConfig, apiBase });
// One test below moves the host to another address, so each starts from this one again.
beforeEach(() => setHost('https://bank.example/cu'));

// The host's base is matched by whole path segments after the address is resolved: "/cu/Rates"
// becomes "/Rates", while "/cu.other/" only shares its first letters and "/cu/../other" ends up
// outside "/cu". What stands before an "@" is a user name, so that link belongs to other.example.
// Schemes count in any case, and "TEL:" is handed on as written.
it.each([
  ['https://other.example/a?b=1', { opens: 'browser', address: 'https://other.example/a?b=1' }],
  ['/AboutUs/Privacy/?a=1#b', { opens: 'host', path: '/AboutUs/Privacy/?a=1#b' }],
  ['ContactUs', { opens: 'host', path: '/ContactUs' }],
  ['/cu/Rates', { opens: 'host', path: '/Rates' }],
  ['https://bank.example/cu//Rates', { opens: 'host', path: '/Rates' }],
  ['https://bank.example/cu', { opens: 'host', path: '/' }],
  ['https://bank.example/cu.other/', { opens: 'browser', address: 'https://bank.example/cu.other/' }],
  ['https://bank.example/cu/../other', { opens: 'browser', address: 'https://bank.example/other' }],
  ['https://bank.example@other.example/cu', { opens: 'browser', address: 'https://bank.example@other.example/cu' }],
  ['//other.example/cu', { opens: 'browser', address: 'https://other.example/cu' }],
  ['#/app/alerts', { opens: 'app', address: '#/app/alerts' }],
  ['#app/alerts', { opens: 'app', address: '#app/alerts' }],
  ['TEL:6045550143', { opens: 'device', address: 'TEL:6045550143' }],
  ['mailto:help@bank.example', { opens: 'device', address: 'mailto:help@bank.example' }],
  ['#top', { opens: 'nothing' }],
  ['', { opens: 'nothing' }],
  ['unsafe:javascript:steal()', { opens: 'nothing' }],
  ['file:///data/secrets', { opens: 'nothing' }],
  ['http://', { opens: 'nothing' }],
])('a link to "%s" leads to %o', (href, target) => {
  // Compares only the listed fields; further ones in the result would pass unnoticed.
  expect(linkTarget(href)).toMatchObject(target);
});

it('knows the pages of a host whose own address is a path, as in a desktop browser', () => {
  setHost('/host/bank.com/');
  // The double slash arises where a base that ends in "/" meets a path that begins with one. Both
  // spellings must give the same page.
  const opened = ['/host/bank.com//Rates', '/Rates'].map(linkTarget);
  expect(opened).toMatchObject([
    { opens: 'host', path: '/Rates' },
    { opens: 'host', path: '/Rates' },
  ]);
});

it('never lets a link replace the page, and leaves a tap on a button to the button', async () => {
  @Component({
    template: '<p [richText]="markup()"></p><button [richText]="markup()">.</button>',
    imports: [RichText],
  })
  class Text {
    /**
     * The tap lands on the `<b>`, not on the link, so the handler has to look upwards for the
     * `<a>`.
     */
    readonly markup = input('<a href="https://other.example/"><b onclick="steal()">Terms</b></a>');
  }
  const follow = vi.fn();
  // Must come before the component is rendered, as providers can't be overridden once the test
  // module is in use.
  TestBed.overrideProvider(Webvjump, { useValue: { follow } });
  const { find } = await rendered(Text);
  // `dispatchEvent` returns false once a listener has called `preventDefault`, so true means that
  // the browser would follow the link itself. Without `cancelable` it would be true whatever the
  // listener did; without `bubbles` the event would not reach the directive's element.
  const isFollowed = (selector: string): boolean =>
    find(selector).dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));

  expect(find('p b').outerHTML).toBe('<b>Terms</b>');
  // Both taps are held back, but only the one in the paragraph is passed on: inside a button the
  // address counts as empty, which opens nothing.
  expect([isFollowed('p b'), isFollowed('button b')]).toEqual([false, false]);
  expect(follow.mock.calls).toEqual([[{ opens: 'browser', address: 'https://other.example/' }]]);
});

it('shows words, entities and markup in turn, each in the place of the text before', async () => {
  @Component({ template: '<p [richText]="text()"></p>', imports: [RichText] })
  class Changing {
    readonly text = input<string>();
  }
  const { find, fixture } = await rendered(Changing);
  const shown: string[] = [];
  // Plain words and markup take different ways into the element, so the order switches between
  // them to show that neither leaves anything behind. "Rates > 2%" holds no "<" or "&" and is set
  // as text; "&gt;" appears only because `innerHTML` is read back. The script goes together with
  // its content.
  for (const text of ['Rates > 2%', 'TamSel&trade;', '<i>New</i><script>steal()</script>', 'Plain', undefined]) {
    fixture.componentRef.setInput('text', text);
    await fixture.whenStable();
    shown.push(find('p').innerHTML);
  }
  expect(shown).toEqual(['Rates &gt; 2%', 'TamSel™', '<i>New</i>', 'Plain', '']);
});
