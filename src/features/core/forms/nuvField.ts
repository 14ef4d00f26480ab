import { Component, ElementRef, afterRenderEffect, computed, contentChild, inject, input } from '@angular/core';
import { NgControl } from '@angular/forms';
import { RichText } from '../directives/richText';
import { NuvForm } from './nuvForm';
import { NuvNumber } from './nuvNumber';
import { messagesOf } from './problem';

const ENTRY = '[role=radiogroup], input:not([type=hidden]), select, textarea, button';
let fields = 0;

/**
 * One control with its label and what is wrong with it, tied together for a screen reader.
 * Any control fits that draws an input, a select, a text area, a button or a radio group.
 */
@Component({
  selector: 'nuv-field',
  templateUrl: './html/nuv-field.html',
  imports: [RichText],
  host: { class: 'field', '[class.has-error]': 'isWrong()', '[class.has-warning]': 'warnings().length > 0' },
})
export class NuvField {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly form = inject(NuvForm, { optional: true });
  private readonly control = contentChild(NgControl);
  private readonly number = contentChild(NuvNumber);

  /** May be markup. */
  readonly label = input.required<string>();
  readonly hint = input<string>();
  /** A sign within the box, before or after the entry: "$", "%". */
  readonly prefix = input<string>();
  readonly suffix = input<string>();
  /** Marks a field that has no control in a form. */
  readonly wrong = input(false);

  readonly id = `nuv-field-${++fields}`;
  private readonly name = computed(() => String(this.control()?.name ?? ''));
  readonly errors = computed(() => this.form?.errorsOf(this.name()) ?? []);
  readonly warnings = computed(() => this.form?.warningsOf(this.name()) ?? []);
  readonly isWrong = computed(() => this.wrong() || this.errors().length > 0);
  readonly messages = computed(() => {
    if (!this.isWrong()) return messagesOf(this.warnings());
    // Of a text that is no number, nothing else that the screen may say would be true.
    const number = this.form?.isUnread(this.name()) && this.number();
    return number ? [number.howToWrite()] : messagesOf(this.errors());
  });

  constructor() {
    afterRenderEffect(() => {
      this.control();
      this.tieToEntry(this.isWrong());
    });
  }

  private tieToEntry(isWrong: boolean): void {
    const entry = this.element.querySelector(ENTRY);
    if (!entry) return;
    entry.id ||= this.id;
    this.element.querySelector('label')?.setAttribute('for', entry.id);
    // A button's own text is its value, which the label must not replace.
    const names = entry instanceof HTMLButtonElement ? `${this.id}-label ${entry.id}` : `${this.id}-label`;
    entry.setAttribute('aria-labelledby', names);
    entry.setAttribute('aria-describedby', `${this.id}-notes`);
    entry.setAttribute('aria-invalid', String(isWrong));
  }
}
