import { computed, signal } from '@angular/core';
import { isShown } from '@core/forms';
import { CalculatorForm } from './CalculatorUIService';
import { CalculatorMessage } from './calculatorRequest';

interface Refusal {
  readonly message: CalculatorMessage;
  /** Some messages name a field that is not on the form. */
  readonly wasAsked: boolean;
}

const NONE: readonly CalculatorMessage[] = [];

/** What the last check of a form has refused. */
export class Refusals {
  private readonly form = signal<CalculatorForm | undefined>(undefined);
  private readonly refused = signal<readonly Refusal[]>([]);

  /** Where another choice has taken a field away, what was said of it goes along. */
  private readonly standing = computed(() => {
    const due = this.refused().filter(({ message, wasAsked }) => !wasAsked || this.asksFor(message));
    return due.map(({ message }) => message);
  });

  set(form: CalculatorForm, messages: readonly CalculatorMessage[]): void {
    this.form.set(form);
    this.refused.set(messages.map((message) => ({ message, wasAsked: this.asksFor(message) })));
  }

  /** Each step shows its own. */
  of(form: CalculatorForm): readonly CalculatorMessage[] {
    return form === this.form() ? this.standing() : NONE;
  }

  private asksFor({ field }: CalculatorMessage): boolean {
    const control = field && this.form()?.field(field);
    return Boolean(control && isShown(control));
  }
}
