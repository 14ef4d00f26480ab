import {
  Directive,
  EnvironmentInjector,
  Injector,
  OnDestroy,
  ViewContainerRef,
  afterNextRender,
  effect,
  inject,
  untracked,
} from '@angular/core';
import { movesOf } from './movesOf';
import { Navigation } from './navigation';
import { Screen } from './screen';

/** The place where the screens of the states below the surrounding one appear. */
@Directive({ selector: 'nuv-outlet' })
export class NuvOutlet implements OnDestroy {
  private readonly place = inject(ViewContainerRef);
  private readonly navigation = inject(Navigation);
  private readonly environment = inject(EnvironmentInjector);
  private readonly around = inject(Screen, { optional: true });
  /** The screens that stand by, each with what scrolls it to where it was. */
  private readonly kept = new Map<Screen, () => void>();
  private current?: Screen;

  constructor() {
    // An outlet inside a kept screen sleeps with it, and looks again when that screen is back on view.
    effect(() => {
      const path = this.navigation.shown();
      if (this.around && !path.includes(this.around)) return;
      const next = path[this.around ? path.indexOf(this.around) + 1 : 0];
      untracked(() => this.show(next));
    });
  }

  ngOnDestroy(): void {
    this.kept.forEach((_, screen) => screen.drop());
  }

  private show(next: Screen | undefined): void {
    if (next === this.current && next?.component) return;
    this.leaveCurrent();
    this.current = next;
    if (!next) return;
    const scrollBack = this.kept.get(next);
    if (next.component && this.kept.delete(next)) {
      this.place.insert(next.component.hostView);
      scrollBack?.();
    } else {
      this.build(next);
    }
    (next.component?.location.nativeElement as HTMLElement).dataset['move'] = this.navigation.direction();
  }

  private leaveCurrent(): void {
    const left = this.current;
    if (!left?.component) return;
    if (left.isKept) {
      this.kept.set(left, rememberScroll(left.component.location.nativeElement as HTMLElement));
      this.place.detach();
    } else {
      left.drop();
    }
  }

  private build(screen: Screen): void {
    // It may still stand by in an earlier instance of the screen around it.
    screen.drop();
    const providers = [{ provide: Screen, useValue: screen }, ...movesOf(screen, this.environment)];
    const component = this.place.createComponent(screen.type, {
      environmentInjector: this.environment,
      injector: Injector.create({ parent: this.place.injector, providers }),
    });
    screen.component = component;
    component.onDestroy(() => {
      if (screen.component === component) screen.component = undefined;
      this.kept.delete(screen);
    });
    // An outlet may appear long after the move, when the screen around it has loaded.
    afterNextRender(() => screen.enter(), { injector: this.environment });
  }
}

/** The browser forgets how far a part of the page is scrolled as soon as that part leaves the page. */
function rememberScroll(screen: HTMLElement): () => void {
  const scrolled = [screen, ...screen.querySelectorAll('*')]
    .filter((part) => isLaidOut(part) && part.scrollTop)
    .map((part) => ({ part, top: part.scrollTop }));
  return () => scrolled.forEach(({ part, top }) => (part.scrollTop = top));
}

/** Asking for a measure would lay out what a long list has skipped. Older web views cannot tell. */
function isLaidOut(part: Element): boolean {
  return part.checkVisibility?.({ contentVisibilityAuto: true }) ?? true;
}
