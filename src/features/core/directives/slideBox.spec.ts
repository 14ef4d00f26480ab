/*
 * Drives a slide box through a small host component, with its buttons outside the box and `page`
 * bound both ways to the index. `open` renders it and hands out the host's signals, the elements
 * and a way to wait for rendering. The tests compare the index, which changes at once, with the
 * slides that are not inert, which change only after rendering.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Slide, SlideBox } from './slideBox';

@Component({
  template: `
    <button (click)="box.previousSlide()">Back</button>
    <div nuvSlideBox #box="slideBox" [(index)]="page">
      @for (name of names(); track name) {
        <p nuvSlide>{{ name }}</p>
      }
    </div>
    <button (click)="box.nextSlide()">On</button>
  `,
  imports: [SlideBox, Slide],
})
class Album {
  readonly names = signal(['one', 'two', 'three']);
  readonly page = signal(1);
}

async function open() {
  const fixture = TestBed.createComponent(Album);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  const [back, on] = page.querySelectorAll('button');
  const box = page.querySelector<HTMLElement>('.slides')!;
  // Reads the elements anew at each call, so it must follow `settled()` to see the latest move.
  const reachable = () =>
    [...box.children].filter((slide) => !(slide as HTMLElement).inert).map((slide) => slide.textContent);
  // The spread copies the references to `names` and `page`, so tests read and set the host's own
  // signals.
  return { ...fixture.componentInstance, box, back, on, reachable, settled: () => fixture.whenStable() };
}

it('moves by buttons and keys, and stops at either end', async () => {
  const { box, back, on, page, reachable, settled } = await open();
  expect(reachable()).toEqual(['two']);

  // From 1 the first click leads to 2, the last slide; the second must change nothing.
  on.click();
  on.click();
  await settled();
  expect(page()).toBe(2);
  expect(reachable()).toEqual(['three']);

  const key = (name: string) => box.dispatchEvent(new KeyboardEvent('keydown', { key: name, bubbles: true }));
  key('ArrowLeft');
  key('ArrowLeft');
  back.click();
  expect(page()).toBe(0);
  key('ArrowRight');
  expect(page()).toBe(1);
});

it('takes in slides that come later', async () => {
  const { names, on, page, settled } = await open();
  page.set(2);
  names.update((all) => [...all, 'four']);
  // The box counts the fourth slide only once it is rendered. Until then index 2 is the end, and
  // the click would do nothing.
  await settled();
  on.click();
  expect(page()).toBe(3);
});
