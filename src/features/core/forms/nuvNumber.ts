import { Directive, ElementRef, computed, inject, input } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { withFrench } from '@common/spoken';
import { FORMATS, NumberFormat, NumberFormatName } from './numberFormats';

const words = withFrench({
  'Please write the number like this:': 'Veuillez écrire le nombre ainsi\u00a0:',
});

/**
 * An input for a number: `<input formControlName="price" nuvNumber="amount" />`.
 * It is a text field with a keypad, since a number field tells neither its text nor its caret.
 */
@Directive({
  selector: 'input[nuvNumber]',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: NuvNumber, multi: true }],
  host: {
    type: 'text',
    autocomplete: 'off',
    '[attr.inputmode]': 'nuvNumber().keyboard()',
    '(input)': 'enter($event)',
    '(change)': 'settle()',
    '(blur)': 'tellFormLeft?.()',
  },
})
export class NuvNumber implements ControlValueAccessor {
  private readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private tellForm?: (value: number | string | null) => void;
  protected tellFormLeft?: () => void;

  readonly nuvNumber = input.required({ transform: (name: NumberFormatName): NumberFormat => FORMATS[name] });

  readonly howToWrite = computed(() => {
    const { example, show } = this.nuvNumber();
    return `${words('Please write the number like this:')} ${show(example)}`;
  });

  enter(event: Event): void {
    this.cleanBox((typed) => this.nuvNumber().clean(typed, isPasted(event)));
    this.tellForm?.(this.read());
  }

  /** The member has left the field, or sends the form. */
  settle(): void {
    const value = this.read();
    if (this.nuvNumber().rounds && !Number.isNaN(value)) this.writeValue(value);
  }

  writeValue(value: number | string | null | undefined): void {
    const isEmpty = value === null || value === undefined || value === '' || Number.isNaN(value);
    this.box.value = isEmpty ? '' : this.nuvNumber().show(value);
  }

  registerOnChange(tell: (value: number | string | null) => void): void {
    this.tellForm = tell;
  }

  registerOnTouched(tell: () => void): void {
    this.tellFormLeft = tell;
  }

  setDisabledState(isDisabled: boolean): void {
    this.box.disabled = isDisabled;
  }

  private read(): number | string | null {
    return this.box.value.trim() === '' ? null : this.nuvNumber().read(this.box.value);
  }

  /** A new text puts the caret at the end; it belongs after what is left of the text before it. */
  private cleanBox(clean: (text: string) => string): void {
    const { value: typed, selectionStart } = this.box;
    const cleaned = clean(typed);
    if (cleaned === typed) return;
    const caret = clean(typed.slice(0, selectionStart ?? typed.length)).length;
    this.box.value = cleaned;
    this.box.setSelectionRange(caret, caret);
  }
}

/** The clipboard of a phone's keyboard puts in a whole text as if it were typed. */
function isPasted(event: Event): boolean {
  return event instanceof InputEvent && (event.inputType === 'insertFromPaste' || (event.data?.length ?? 0) > 1);
}
