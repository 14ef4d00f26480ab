import { Component, DestroyRef, ElementRef, afterNextRender, inject, input, output, viewChild } from '@angular/core';
import { onBackKey } from '@common/backKey';
import { spoken } from '@common/spoken';
import { NuvIcon } from './nuvIcon';

/** Just above the frame's back chain. */
const BACK_KEY_PRIORITY = 402;

let count = 0;

/**
 * A screen on top of the others. It is open for as long as it is there; `closed` asks the screen below to take it away:
 *
 *     @if (choosing()) {
 *       <nuv-dialog [title]="texts.get('Title')" (closed)="choosing.set(false)">
 *         <div class="content">…</div>
 *       </nuv-dialog>
 *     }
 */
@Component({ selector: 'nuv-dialog', templateUrl: './html/nuv-dialog.html', imports: [NuvIcon] })
export class NuvDialog {
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  /** Plain text. A title of markup is given as content: `<span nuvDialogTitle [richText]="…">`. */
  readonly title = input('');
  /** False: the bar has no arrow, so the dialog's own buttons must offer the way out. */
  readonly backArrow = input(true);
  /** False: the device's back key does what it does on the screen below. */
  readonly answersBackKey = input(true);

  /** The member goes back: by the arrow, the device's back key or the escape key. */
  readonly closed = output();

  readonly spoken = spoken;
  readonly headingId = `nuv-dialog-${++count}`;

  constructor() {
    let freeBackKey: (() => void) | undefined;
    afterNextRender(() => {
      this.dialog().nativeElement.showModal();
      this.heading().nativeElement.focus();
      if (this.answersBackKey()) freeBackKey = onBackKey(BACK_KEY_PRIORITY, () => this.closed.emit());
    });
    inject(DestroyRef).onDestroy(() => freeBackKey?.());
  }

  /** The dialog stays until the screen below has decided. */
  leave(event: Event): void {
    event.preventDefault();
    this.closed.emit();
  }
}
