import { computed, effect, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl, FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import { Subject, distinctUntilChanged, merge, skip, startWith } from 'rxjs';
import { Editable } from './editable';
import { Marks } from './marks';

/**
 * A form over a record: one control for each field named, with its rules. The two stay in step, and whatever else the
 * record holds passes through untouched. Call it while a screen is constructed.
 */
export function editing<T extends object, K extends keyof T & string>(
  record: Editable<T>,
  rules: Record<K, readonly ValidatorFn[]>,
): Form<T, K> {
  return new Form(record, rules);
}

/** What the pieces of a form need of it, whatever its record is. */
export type AnyForm = Pick<Form<object, never>, 'field' | 'errorMarks' | 'warningMarks' | 'scrollRequests'>;

export class Form<T extends object, K extends keyof T & string = keyof T & string> extends FormGroup {
  declare controls: { [Name in K]: FormControl<T[Name] | null> };

  /** Controls are no signals; this one changes whenever any of them does. */
  private readonly revision = signal(0);

  readonly isValid = computed(() => {
    this.revision();
    return !this.invalid;
  });
  /** For faults that no rule finds: those of an engine or of the host. */
  readonly errorMarks = new Marks();
  readonly warningMarks = new Marks();
  readonly scrollRequests = new Subject<void>();

  constructor(
    readonly record: Editable<T>,
    rules: Record<K, readonly ValidatorFn[]>,
  ) {
    const names = Object.keys(rules) as K[];
    const controlOf = (name: K) => new FormControl(record()[name] ?? null, [...rules[name]]);
    super(Object.fromEntries(names.map((name) => [name, controlOf(name)])));

    for (const name of names) {
      this.keepInStep(name);
      this.judgeAgainOnChange(this.controls[name]);
    }
    // The group tells only of the first control that is touched, so each is heard as well.
    merge(this.events, ...names.map((name) => this.controls[name].events))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.revise());
  }

  /** The control of that name, read as a signal is: what is computed from it follows its value and its state. */
  field(name: string): AbstractControl | null {
    this.revision();
    return this.get([name]);
  }

  /** For a button that is always enabled: lets every field say what is wrong with it, and answers whether all is well. */
  check(): boolean {
    this.markAllAsTouched();
    if (this.invalid) this.scrollToProblems();
    return !this.invalid;
  }

  scrollToProblems(): void {
    this.scrollRequests.next();
  }

  private keepInStep(name: K): void {
    const control = this.controls[name];
    const held = () => this.record()[name] ?? null;

    // A control also tells its value when it is disabled or enabled; the record may hold a newer one by then.
    const entries = control.valueChanges.pipe(startWith(control.value), distinctUntilChanged(Object.is), skip(1));
    entries.pipe(takeUntilDestroyed()).subscribe((value: unknown) => {
      if (!Object.is(value, untracked(held))) this.record.set({ ...untracked(this.record), [name]: value });
    });
    effect(() => {
      const value = held();
      if (!Object.is(value, control.value)) untracked(() => control.setValue(value));
    });
  }

  /** A rule may read signals, such as another field of the record. Trying it here finds out which. */
  private judgeAgainOnChange(control: AbstractControl): void {
    effect(() => {
      this.record();
      control.validator?.(control);
      untracked(() => control.updateValueAndValidity({ emitEvent: false }));
      this.revise();
    });
  }

  private revise(): void {
    untracked(() => this.revision.update((revision) => revision + 1));
  }
}
