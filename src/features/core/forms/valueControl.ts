import { Directive, inject, input, linkedSignal, output } from '@angular/core';
import { ControlValueAccessor, NgControl } from '@angular/forms';

/**
 * The ground of a widget that holds one value. It serves under `formControlName`, and outside any form
 * as `[(value)]`. In both, `valueChange` tells of the member's changes only.
 */
@Directive()
export abstract class ValueControl<T> implements ControlValueAccessor {
  private tellForm?: (value: T) => void;
  private tellFormLeft?: () => void;

  readonly value = input<T | null>(null);
  readonly isDisabled = input(false);
  readonly valueChange = output<T>();

  readonly current = linkedSignal(() => this.value());
  readonly disabled = linkedSignal(() => this.isDisabled());

  constructor() {
    const control = inject(NgControl, { self: true, optional: true });
    if (control) control.valueAccessor = this;
  }

  /** The member has given this value. */
  enter(value: T): void {
    if (Object.is(value, this.current())) return;
    this.current.set(value);
    this.tellForm?.(value);
    this.valueChange.emit(value);
  }

  /** The member has left the widget, so it may now say what is wrong. */
  leave(): void {
    this.tellFormLeft?.();
  }

  writeValue(value: T | null): void {
    this.current.set(value);
  }

  registerOnChange(tell: (value: T) => void): void {
    this.tellForm = tell;
  }

  registerOnTouched(tell: () => void): void {
    this.tellFormLeft = tell;
  }

  setDisabledState(isDisabled: boolean): void {
    this.disabled.set(isDisabled || this.isDisabled());
  }
}
