import {
  Directive,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import { FormGroup } from '@angular/forms';
import { AnyForm, Form } from './editing';
import { Problem } from './problem';

/** Tells the fields within what is wrong with them: `<form [formGroup]="form" [problems]="problems()">`. */
@Directive({
  selector: '[formGroup]',
  host: { '(mousedown)': 'hold($event)', '(document:mouseup)': 'release()', '(document:dragend)': 'release()' },
})
export class NuvForm {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly outer = inject(NuvForm, { skipSelf: true, optional: true });
  private readonly held = signal<{ problems?: readonly Problem[]; unread: readonly string[] } | undefined>(undefined);

  readonly formGroup = input.required<FormGroup>();
  /** Without them a field is marked once it is left with an entry that does not fit, and says nothing. An empty one is merely still to come. */
  readonly problems = input<readonly Problem[]>();

  readonly form = computed((): AnyForm | undefined => {
    const group = this.formGroup();
    return group instanceof Form ? group : undefined;
  });
  /** Fields that several screens share stand in a `[formGroup]` of their own, within the screen's. */
  readonly listed = computed(
    (): readonly Problem[] | undefined => this.held()?.problems ?? this.problems() ?? this.outer?.listed(),
  );
  /** The fields left with a text that is no number. Every form marks them, also one whose screen judges only later. */
  private readonly unread = computed((): readonly string[] => {
    const names = Object.keys(this.formGroup().controls);
    return names.filter((name) => this.isUnread(name) && this.form()?.field(name)?.touched);
  });

  constructor() {
    effect((onCleanup) => {
      const requests = this.form()?.scrollRequests.subscribe(() => this.scrollToTop());
      onCleanup(() => requests?.unsubscribe());
    });
  }

  errorsOf(name: string): Problem[] {
    const form = this.form();
    const control = form?.field(name);
    const isOdd = control?.touched && control.invalid && !control.hasError('required');
    const found = this.listed()?.filter(({ field }) => field === name) ?? (isOdd ? [{ field: name }] : []);
    if (!found.length && (this.held()?.unread ?? this.unread()).includes(name)) return [{ field: name }];
    return form && control?.pristine ? [...found, ...form.errorMarks.on(name)] : found;
  }

  warningsOf(name: string): Problem[] {
    const form = this.form();
    return form?.field(name)?.pristine ? form.warningMarks.on(name) : [];
  }

  isUnread(name: string): boolean {
    return Number.isNaN(this.form()?.field(name)?.value);
  }

  /** A press leaves the field before it. Its message must wait, or it would push away what is being pressed. */
  protected hold({ button, target }: MouseEvent): void {
    // A menu or a drop-down list keeps the end of the press to itself.
    if (button === 0 && !(target instanceof HTMLSelectElement))
      this.held.set({ problems: this.problems(), unread: this.unread() });
  }

  protected release(): void {
    this.held.set(undefined);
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
