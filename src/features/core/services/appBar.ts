import { Injectable, TemplateRef, computed, inject, signal } from '@angular/core';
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
