/*
 * Opens a dialog from a button and leaves it in two ways, checking each time that it is gone and
 * that the focus is back on the button that opened it.
 */
import { Component, signal } from '@angular/core';
import { keepFocus } from '@navigation/focus';
import { rendered } from '@testing/rendered';
import { NuvDialog } from './nuvDialog';

it('stands over the screen until the member goes back, by the arrow or the back key', async () => {
  @Component({
    template:
      '<button id="open" (click)="open.set(true)">Choose</button> @if (open()) {<nuv-dialog title="Accounts" (closed)="open.set(false)">Content</nuv-dialog>}',
    imports: [NuvDialog],
  })
  class Screen {
    readonly open = signal(false);
  }
  keepFocus(document.body);
  const screen = await rendered(Screen);
  // The opener must hold the focus before the dialog takes it, or there would be nothing to return
  // to at the end.
  screen.find('#open').focus();
  // Both ways run on the same screen, so the second round also proves that the dialog opens again
  // after a close.
  for (const goBack of [
    () => screen.tap('[aria-label=Back]'),
    async () => document.dispatchEvent(new Event('backbutton')),
  ]) {
    await screen.tap('#open');
    expect(screen.find<HTMLDialogElement>('dialog').open).toBe(true);
    expect(screen.texts('h2')).toEqual(['Accounts']);
    await goBack();
    await screen.fixture.whenStable();
    expect(screen.page.querySelector('dialog')).toBeNull();
    expect(document.activeElement?.id).toBe('open');
  }
});
