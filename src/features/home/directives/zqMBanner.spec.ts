/*
 * Tests the banner component with a faked clock: banners change every eight seconds, a tap belongs
 * to the one on view, and a broken picture is replaced by a message.
 */
import { TestBed } from '@angular/core/testing';
import { ZqMBanner } from './zqMBanner';

describe('the marketing banners', () => {
  // The fake clock must be in place before the component is created, or its timer would run in
  // real time.
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  // Gives the banners their index as link, so a tap on the second one reports "1".
  function show(...sources: string[]) {
    const shown = TestBed.createComponent(ZqMBanner);
    shown.componentRef.setInput(
      'banners',
      sources.map((src, i) => ({ src, link: String(i) })),
    );
    shown.detectChanges();
    const element = shown.nativeElement as HTMLElement;
    return {
      banners: shown.componentInstance,
      element,
      // Change detection runs first, because moving the clock alone does not redraw the element.
      onView: () => (shown.detectChanges(), element.querySelector('.on')?.textContent),
    };
  }

  it('take turns, and a tap is for the one on view', () => {
    const { banners, element, onView } = show('one', 'two', 'three');
    const tapped: unknown[] = [];
    banners.onBannerClick.subscribe(({ link }) => tapped.push(link));
    // Four rounds for three banners prove that the first returns after the last. The tap comes
    // before the clock moves, so it falls on the banner just read.
    const seen = Array.from({ length: 4 }, () => {
      const text = onView();
      element.querySelector('button')?.click();
      vi.advanceTimersByTime(8000);
      return text;
    });
    expect(seen).toEqual(['one', 'two', 'three', 'one']);
    expect(tapped).toEqual(['0', '1', '2', '0']);
  });

  it('say which picture is missing, and go on', () => {
    const { element, onView } = show('one', '<img src="/a.png?<b>x</b>&amp;y=1">');
    // The error is raised by hand while the first banner is on view, and the next line checks that
    // this does not change the turn.
    element.querySelector('img')?.dispatchEvent(new Event('error'));
    expect(onView()).toBe('one');
    vi.advanceTimersByTime(8000);
    // The message shows the address as text: the entity has become a plain ampersand, and the b
    // tags appear as characters, not as markup.
    expect(onView()).toBe('ErrorThere was an error loading the banner at URL: /a.png?<b>x</b>&y=1');
  });
});
