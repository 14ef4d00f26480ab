import { computed, signal } from '@angular/core';
import { ToggleField } from '@core/directives/zqMPToggleField';
import { VornProtection } from '@core/services/vorn';

interface Preference {
  read(): Promise<boolean>;
  readonly write: 'setPasscodeAlwaysRequiredPref' | 'setPaymentAlwaysOnPref';
  /** Its value with which the phone pays more easily. */
  readonly loose: boolean;
}

/** One of the plugin's preferences while the member may change it. */
export class PaymentOption {
  /** What the plugin has told of it. */
  private readonly stored = signal<boolean | undefined>(undefined);

  /** It was read, or the member has moved the toggle. To write a mere default could undo what the member once chose. */
  isKnown = false;
  readonly field;
  readonly value = computed(() => this.field().value);
  readonly isChanged = computed(() => this.value() !== (this.stored() ?? this.usual));

  constructor(
    input: ToggleField['input'],
    private readonly usual: boolean,
    private readonly preference: Preference,
  ) {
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

  /** What saving it asks of `PaymentGuard`. Where the stored value is not known, it may have been the safer one. */
  change(): 'option' | 'saferOption' {
    const { loose } = this.preference;
    return this.value() === loose && this.stored() !== loose ? 'option' : 'saferOption';
  }

  write(protection: VornProtection): Promise<unknown> {
    this.stored.set(this.value());
    return protection[this.preference.write](this.value());
  }

  private takeStored(value: boolean): void {
    this.stored.set(value);
    this.turn(value);
  }
}
