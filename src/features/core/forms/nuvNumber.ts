import { Directive, ElementRef, inject, input } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import {
  NumberFormat,
  amount,
  decimals,
  digits,
  leadingNumber,
  numberAsText,
  percentage,
  wholeDollars,
  wholeNumber,
} from './numberFormats';

const FORMATS = {
  digits,
  wholeNumber,
  wholeDollars,
  twoDecimals: decimals(2),
  threeDecimals: decimals(3),
  amount,
  percentage,
  leadingNumber,
  numberAsText,
};

function formatOf(given: keyof typeof FORMATS | NumberFormat): NumberFormat {
  return typeof given === 'string' ? FORMATS[given] : given;
}

/**
 * An input that cleans what is typed: `<input formControlName="rate" nuvNumber="percentage" />`.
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
    '(blur)': 'tellFormLeft?.()',
  },
})
export class NuvNumber implements ControlValueAccessor {
  private readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private tellForm?: (value: number | string | null) => void;
  protected tellFormLeft?: () => void;

  readonly nuvNumber = input.required({ transform: formatOf });

  enter(event: Event): void {
    const format = this.nuvNumber();
    const isPasted = (event as InputEvent).inputType === 'insertFromPaste';
    this.cleanBox((isPasted && format.cleanPasted) || format.clean);
    this.tellForm?.(this.box.value === '' ? null : format.read(this.box.value));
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
