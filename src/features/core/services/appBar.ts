import {
  Component,
  DestroyRef,
  Directive,
  Injectable,
  TemplateRef,
  booleanAttribute,
  computed,
  contentChild,
  inject,
  input,
  signal,
} from '@angular/core';
import { Navigation } from '@navigation/navigation';
import { Screen } from '@navigation/screen';

interface BarContents {
  readonly screen: Screen | null;
  readonly title: () => string;
  readonly isMarkup: () => boolean;
  readonly isUnseen: () => boolean;
  readonly left: () => TemplateRef<unknown> | undefined;
  readonly right: () => TemplateRef<unknown> | undefined;
}

/** What the frame's top bar shows: the title of the innermost screen on view that gives one, and that screen's own buttons. */
@Injectable({ providedIn: 'root' })
export class AppBar {
  private readonly navigation = inject(Navigation);
  private readonly given = signal<readonly BarContents[]>([]);

  private readonly shown = computed(() => {
    const path = this.navigation.shown();
    const onView = this.given().filter(({ screen }) => screen?.isShown() ?? true);
    return onView.sort((one, other) => depth(path, one) - depth(path, other)).at(-1);
  });

  readonly title = computed(() => this.shown()?.title() ?? '');
  readonly isMarkup = computed(() => this.shown()?.isMarkup() ?? false);
  readonly isUnseen = computed(() => this.shown()?.isUnseen() ?? false);
  /** The screen's own buttons, if any, as a list: an outlet that is given one template after another holds on to the screen before. */
  readonly left = computed(() => listOf(this.shown()?.left()));
  readonly right = computed(() => listOf(this.shown()?.right()));

  add(contents: BarContents): () => void {
    this.given.update((given) => [...given, contents]);
    return () => this.given.update((given) => given.filter((other) => other !== contents));
  }
}

function listOf<T>(value: T | undefined): T[] {
  return value ? [value] : [];
}

function depth(path: readonly Screen[], { screen }: BarContents): number {
  return screen ? path.indexOf(screen) : -1;
}

/** Marks the buttons that take the place of the frame's on the left side of the bar. */
@Directive({ selector: '[nuvBarLeft]' })
export class NuvBarLeft {
  readonly template = inject<TemplateRef<unknown>>(TemplateRef);
}

/** The same on the right side. */
@Directive({ selector: '[nuvBarRight]' })
export class NuvBarRight {
  readonly template = inject<TemplateRef<unknown>>(TemplateRef);
}

/**
 * A screen's title, and its own buttons where it has any:
 *
 *     <nuv-bar [title]="texts.get('Title')">
 *       <ng-template nuvBarRight><button type="button">…</button></ng-template>
 *     </nuv-bar>
 */
@Component({ selector: 'nuv-bar', template: '', host: { hidden: '' } })
export class NuvBar {
  readonly title = input.required<string>();
  /** The title is markup, as one with a raised trade mark is. */
  readonly markup = input(false, { transform: booleanAttribute });
  /** The title is for screen readers only. */
  readonly unseen = input(false, { transform: booleanAttribute });
  private readonly left = contentChild(NuvBarLeft);
  private readonly right = contentChild(NuvBarRight);

  constructor() {
    const remove = inject(AppBar).add({
      screen: inject(Screen, { optional: true }),
      title: this.title,
      isMarkup: this.markup,
      isUnseen: this.unseen,
      left: () => this.left()?.template,
      right: () => this.right()?.template,
    });
    inject(DestroyRef).onDestroy(remove);
  }
}
