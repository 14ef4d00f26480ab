import { Component, Directive, ElementRef, computed, inject, input, model } from '@angular/core';
import { Navigation } from '@navigation/navigation';
import { NuvIcon } from './nuvIcon';

/**
 * The bar of tabs under a screen's title. A tab stands for a value, or for a state, or only has a `(click)` of its own:
 *
 *     <nuv-tabs [(value)]="currentTab">
 *       <button nuvTab value="personal" icon="messages" [badge]="unread()">Personal</button>
 *     </nuv-tabs>
 *     <nuv-tabs><button nuvTab state="app.alerts.history_tab">Received</button></nuv-tabs>
 */
@Directive({ selector: 'nuv-tabs', host: { class: 'tabs', role: 'group' } })
export class NuvTabs<T> {
  private readonly bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The value of the open tab. */
  readonly value = model<T>();

  /** The content below the bar starts at its top again. */
  open(value: T): void {
    this.value.set(value);
    this.bar.parentElement?.querySelector(':scope > .content')?.scrollTo({ top: 0 });
  }
}

@Component({
  selector: 'button[nuvTab]',
  template: `@if (icon()) {
      <nuv-icon [name]="icon()" />
    }
    <span><ng-content /></span>
    @if (count() > 0) {
      <span class="badge">{{ count() }}</span>
    }`,
  host: { type: 'button', '[attr.aria-current]': 'isOpen()', '(click)': 'open()' },
  imports: [NuvIcon],
})
export class NuvTab {
  private readonly tabs = inject<NuvTabs<unknown>>(NuvTabs);
  private readonly navigation = inject(Navigation);

  readonly value = input<unknown>();
  /** A tap opens this state with its default parameters. The tab is the open one there, and in the states below it. */
  readonly state = input<string>();
  readonly icon = input<string>();
  /** A count, shown when it is above 0. */
  readonly badge = input<number | null>();

  readonly count = computed(() => this.badge() ?? 0);
  readonly isOpen = computed(() => {
    const state = this.state();
    if (state) return `${this.navigation.currentState()}.`.startsWith(`${state}.`);
    return this.value() !== undefined && this.value() === this.tabs.value();
  });

  open(): void {
    const state = this.state();
    if (state) this.navigation.router.stateService.go(state, {}, { inherit: false });
    else if (this.value() !== undefined) this.tabs.open(this.value());
  }
}

export const TABS = [NuvTabs, NuvTab] as const;
