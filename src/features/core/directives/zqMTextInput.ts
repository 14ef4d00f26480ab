import { Component, input, model } from '@angular/core';
import { joinForm } from '../forms/joinForm';
import { pattern, required } from '../forms/rules';

export interface TextInput {
  readonly type: string;
  readonly name: string;
  readonly value: string;
  readonly placeholder?: string;
}

/** One field for text. A screen's `<label for>` finds it by the record's name. */
@Component({ selector: 'zq-m-text-input', templateUrl: './html/zq-m-text-input.html', host: { class: 'field' } })
export class ZqMTextInput {
  readonly prop = model.required<TextInput>();
  /** "true": the form around it needs a value here. */
  readonly isrequired = input<string>();
  readonly pattern = input<string | RegExp>();

  readonly control = joinForm({
    name: () => this.prop().name,
    value: () => this.prop().value,
    rules: () => [pattern(this.pattern() ?? ''), ...(this.isrequired() === 'true' ? [required] : [])],
  });

  write(value: string): void {
    this.control().markAsDirty();
    this.prop.update((prop) => ({ ...prop, value }));
  }
}
