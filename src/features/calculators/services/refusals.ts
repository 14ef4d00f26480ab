import { computed, signal } from '@angular/core';
import { isShown } from '@core/forms';
import { CalculatorForm } from './CalculatorUIService';
import { CalculatorMessage } from './calculatorRequest';

const NONE: readonly CalculatorMessage[] = [];

/** What the last check of a form has refused. */
export class Refusals {
  private readonly form = signal<CalculatorForm | undefined>(undefined);
  private readonly refused = signal<readonly { message: CalculatorMessage; wasAsked: boolean }[]>([]);

  /** Another choice may have taken a field away, and what was said of it goes along. */
  private readonly standing = computed(() => {
    const isDue = ({ message, wasAsked }: { message: CalculatorMessage; wasAsked: boolean }) =>
      !wasAsked || this.asksFor(message);
    return this.refused()
      .filter(isDue)
      .map(({ message }) => message);
  });

  set(form: CalculatorForm, messages: readonly CalculatorMessage[]): void {
    this.form.set(form);
    this.refused.set(messages.map((message) => ({ message, wasAsked: this.asksFor(message) })));
  }

  /** Each step shows its own. */
  of(form: CalculatorForm): readonly CalculatorMessage[] {
    return form === this.form() ? this.standing() : NONE;
  }

  /** Some messages name a field that is not on the form. */
  private asksFor({ field }: CalculatorMessage): boolean {
    const control = field && this.form()?.field(field);
    return Boolean(control && isShown(control));
  }
}
