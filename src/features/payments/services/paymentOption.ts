import { computed, signal } from '@angular/core';
import { ToggleField } from '@core/directives/zqMPToggleField';
import { VornProtection } from '@core/services/vorn';

interface Preference {
  read(): Promise<boolean>;
  readonly write: 'setPasscodeAlwaysRequiredPref' | 'setPaymentAlwaysOnPref';
}

/** One of the plugin's preferences while the member may change it. */
export class PaymentOption {
  private readonly stored;

  /** It was read, or the member has moved the toggle. To write a mere default could undo what the member once chose. */
  isKnown = false;
  readonly field;
  readonly value = computed(() => this.field().value);
  readonly isChanged = computed(() => this.value() !== this.stored());

  constructor(
    input: ToggleField['input'],
    usual: boolean,
    private readonly preference: Preference,
  ) {
    this.stored = signal(usual);
    this.field = signal<ToggleField>({ input, value: usual });
    // What cannot be read keeps its default.
    preference.read().then(
      (value) => this.takeStored(value),
      () => undefined,
    );
  }

  turn(value: boolean): void {
    this.field.update((field) => ({ ...field, value }));
    this.isKnown = true;
  }

  write(protection: VornProtection): Promise<unknown> {
    return protection[this.preference.write](this.value());
  }

  private takeStored(value: boolean): void {
    this.stored.set(value);
    this.turn(value);
  }
}
