import { DestroyRef, Directive, Signal, inject, input } from '@angular/core';
import { DatePicker } from '../services/datePicker';
import { ValueControl } from './valueControl';

/**
 * The ground of a field that opens the device's date picker, drawn by `html/date-field.html`.
 * A field built on it says how it holds a date, and how it writes one.
 */
@Directive({ host: { class: 'date-field' } })
export abstract class DateField<T> extends ValueControl<T> {
  private readonly datePicker = inject(DatePicker);
  private readonly life = inject(DestroyRef);

  readonly placeholder = input<string | undefined>();
  /** The earliest day, on which the picker then opens. */
  readonly minDate = input<Date>();

  /** Empty while the field holds no date. */
  abstract readonly text: Signal<string>;

  protected abstract held(picked: Date): T;

  async pick(): Promise<void> {
    const picked = await this.datePicker.pick(this.minDate());
    // The picker outlasts its screen when the sign-in ends meanwhile.
    if (this.life.destroyed) return;
    if (picked) this.enter(this.held(picked));
    this.leave();
  }
}
