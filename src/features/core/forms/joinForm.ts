import { Signal, computed, effect, inject, untracked } from '@angular/core';
import { ControlContainer, FormControl, FormGroup, ValidatorFn } from '@angular/forms';

interface Joining {
  readonly name: () => string;
  /** What the widget's record says, if anything. */
  readonly value?: () => unknown;
  readonly rules?: () => ValidatorFn[];
}

/**
 * For a widget that a record describes: its control in the form around it, for as long as the widget shows.
 * A control that the form has under that name already is used, and stays.
 */
export function joinForm({ name, value = () => undefined, rules = () => [] }: Joining): Signal<FormControl> {
  const container = inject(ControlContainer, { optional: true });
  const currentName = computed(name);
  const currentValue = computed(value);
  const control = computed(() => {
    const declared = container?.control?.get([currentName()]);
    return declared instanceof FormControl ? declared : new FormControl<unknown>(null);
  });

  effect((onCleanup) => {
    const [form, joinedName, joining] = [container?.control, currentName(), control()];
    if (!(form instanceof FormGroup) || joining.parent) return;
    untracked(() => form.addControl(joinedName, joining));
    onCleanup(() => form.removeControl(joinedName));
  });

  effect((onCleanup) => {
    const [judged, added] = [control(), rules()];
    judged.addValidators(added);
    untracked(() => judged.updateValueAndValidity());
    onCleanup(() => {
      judged.removeValidators(added);
      judged.updateValueAndValidity();
    });
  });

  effect(() => {
    const [filled, given] = [control(), currentValue()];
    if (given !== undefined) untracked(() => filled.setValue(given));
  });

  return control;
}
