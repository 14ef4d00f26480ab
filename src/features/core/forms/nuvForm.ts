import { Directive, ElementRef, Injector, afterNextRender, computed, effect, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { AnyForm, Form } from './editing';
import { Problem } from './problem';

/** Tells the fields within what is wrong with them: `<form [formGroup]="form" [problems]="problems()">`. */
@Directive({ selector: '[formGroup]' })
export class NuvForm {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly outer = inject(NuvForm, { skipSelf: true, optional: true });

  readonly formGroup = input.required<FormGroup>();
  /** Without them a field is marked once it is left invalid, and says nothing. */
  readonly problems = input<readonly Problem[]>();

  readonly form = computed((): AnyForm | undefined => {
    const group = this.formGroup();
    return group instanceof Form ? group : undefined;
  });
  /** Fields that several screens share stand in a `[formGroup]` of their own, within the screen's. */
  readonly listed = computed((): readonly Problem[] | undefined => this.problems() ?? this.outer?.listed());

  constructor() {
    effect((onCleanup) => {
      const requests = this.form()?.scrollRequests.subscribe(() => this.scrollToTop());
      onCleanup(() => requests?.unsubscribe());
    });
  }

  errorsOf(name: string): Problem[] {
    const form = this.form();
    const control = form?.field(name);
    const unlisted = control?.touched && control.invalid ? [{ field: name }] : [];
    const found = this.listed()?.filter(({ field }) => field === name) ?? unlisted;
    return form && control?.pristine ? [...found, ...form.errorMarks.on(name)] : found;
  }

  warningsOf(name: string): Problem[] {
    const form = this.form();
    return form?.field(name)?.pristine ? form.warningMarks.on(name) : [];
  }

  /** The list stands at the top, once it is drawn. */
  private scrollToTop(): void {
    const scroll = () => {
      const content = this.element.closest('.content') ?? this.element.querySelector('.content');
      const isCalm = window.matchMedia?.('(prefers-reduced-motion: reduce)').matches;
      content?.scrollTo?.({ top: 0, behavior: isCalm ? 'auto' : 'smooth' });
    };
    afterNextRender(scroll, { injector: this.injector });
  }
}
