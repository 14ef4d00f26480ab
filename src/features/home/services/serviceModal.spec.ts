/*
 * Follows one promotion through four openings in a row: its code fails to load, its screen goes
 * away, it is answered, and it is asked for again. The steps share localStorage, so their order
 * matters.
 */
import { Component, DestroyRef, Type, input, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { NUV, Nuv } from '@nuv';
import type { MarketingModal } from '../directives/marketingModal';
import { ServiceModal } from './serviceModal';

/**
 * Its one button declines, which is all that the test needs to answer the promotion.
 */
@Component({ selector: 'nuv-test-modal', template: '<button (click)="decline.emit()">{{ title() }}</button>' })
class Modal {
  readonly title = input('');
  readonly contents = input<unknown>();
  readonly accept = output();
  readonly decline = output();
}

/**
 * Provides a DestroyRef, so that the test can end the screen's life.
 */
@Component({ selector: 'nuv-test-screen', template: '' })
class Screen {}

it('a promotion is shown until it has been answered on a device, for as long as its screen stands', async () => {
  NUV.AppConfig = { apiBase: 'https://host.example' } as Nuv['AppConfig'];
  const texts = new Properties({
    'Modal.Title': 'Autodeposit',
    'Modal.carousel.1.imageUrl': '/1.png',
    'Modal.footerBtn.accept.label': 'Yes',
    'Modal.footerBtn.decline.label': 'No',
  });
  const $serviceModal = TestBed.inject(ServiceModal);
  // Searches the whole document, so a modal is counted wherever it is attached.
  const shown = () => [...document.querySelectorAll('nuv-test-modal')].length;
  const open = async (template: () => Promise<unknown>) => {
    const screen = TestBed.createComponent(Screen);
    // Declining calls the hide function that it is given, and so closes the modal.
    const config = { showOnce: true, accept: () => undefined, decline: (hide: () => void) => hide() };
    await $serviceModal.init(
      template as () => Promise<Type<MarketingModal>>,
      screen.componentRef.injector.get(DestroyRef),
      texts,
      config,
    );
    return screen;
  };

  // A failed load must neither reject init nor count as an answer, or the promotion would be lost.
  await open(() => Promise.reject(new Error('offline')));
  expect([shown(), localStorage.getItem('hideModal')]).toEqual([0, null]);
  const screen = await open(() => Promise.resolve(Modal));
  expect(shown()).toBe(1);
  // Leaving the screen removes the modal without the mark, so the next opening shows it again.
  screen.destroy();
  expect([shown(), localStorage.getItem('hideModal')]).toEqual([0, null]);
  await open(() => Promise.resolve(Modal));
  // The answer closes the modal and leaves the mark "hideModal", which keeps the last opening from
  // showing anything.
  document.querySelector<HTMLElement>('nuv-test-modal button')?.click();
  expect([shown(), localStorage.getItem('hideModal')]).toEqual([0, 'true']);
  await open(() => Promise.resolve(Modal));
  expect(shown()).toBe(0);
  localStorage.clear();
});
