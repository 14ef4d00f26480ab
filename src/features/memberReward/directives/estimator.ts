/*
 * Holds the state and the steps that the calculators share; the name that a subclass passes picks
 * the fields, the record and the result's label. The record is a signal owned by EstimatorRecords,
 * so entries live longer than the component. The constructor first repairs the record and then
 * lays the form over it; calculate later adds a result, and typedIn clears it.
 */
import { Signal, WritableSignal, inject, untracked } from '@angular/core';
import { ValidatorFn } from '@angular/forms';
import { withSign } from '@common/money';
import { Form, Problem, editing, pattern, problems, required } from '@core/forms';
import { EstimatorRecords } from '../services/EstimatorRecords';
import {
  EntryName,
  EstimatorField,
  EstimatorName,
  EstimatorRecord,
  FIELDS,
  calculated,
  opened,
} from '../services/estimators';
import { rewardTexts } from '../services/rewardTexts';

/** The form that all three estimators are. */
export abstract class Estimator {
  readonly texts = rewardTexts();
  readonly fields: readonly EstimatorField[];
  readonly data: WritableSignal<EstimatorRecord>;
  readonly form: Form<EstimatorRecord, EntryName>;
  readonly problems: Signal<readonly Problem[]>;

  constructor(private readonly name: EstimatorName) {
    this.fields = FIELDS[name];
    this.data = inject(EstimatorRecords)[name];
    // This comes before the form is built, so that the form starts with the default rates and
    // without entries that break their pattern.
    untracked(() => this.data.update((record) => opened(name, record, (key) => this.texts.getNumber(key))));

    const rules = this.byEntry<ValidatorFn[]>((field) => [required, pattern(field.pattern)]);
    const messages = this.byEntry(({ label }) => `${label}.errorMessage`);
    this.form = editing(this.data, rules);
    this.problems = problems(this.form, messages, { texts: this.texts });
  }

  /** The sign alone while there is no amount. */
  dollars(amount?: number | string | null): string {
    // The number 0 counts as no amount, but the text '0' does not.
    return amount ? withSign(amount, '$') : '$';
  }

  resultLabel(): string {
    return this.texts.get(`calculator.${this.name}Label`);
  }

  /** A result does not outlast a change of its rates. */
  typedIn({ isRate }: EstimatorField): void {
    if (isRate) this.data.update((record) => ({ ...record, result: '' }));
  }

  calculate(): void {
    // An entry that is still undefined would make the result the text NaN.
    if (this.form.isValid()) this.data.update((record) => calculated(this.name, record));
  }

  private byEntry<T>(valueOf: (field: EstimatorField) => T): Record<EntryName, T> {
    return Object.fromEntries(this.fields.map((field) => [field.entry, valueOf(field)])) as Record<EntryName, T>;
  }
}
