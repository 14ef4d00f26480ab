/*
 * Drives the loan application's screens as a member would, on a clock that stands still between
 * steps. visitLending prepares the states, the fake clock and the providers, then hands out a
 * LendingVisit already on the wanted screen. Its actions find elements by label, send the events a
 * browser would, and turn the clock a little so that the screen can react. What the screen asked
 * of the host is read back from the same FakeHost that the test passed in.
 */
import { Component, provideZonelessChangeDetection } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { NuvTransition } from '@core/services/nuvTransition';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { lendingStates } from '@features/lending/nuv-Lending';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { provideNavigation } from '@navigation/provideNavigation';
import { readFileSync } from 'node:fs';
import { onTestFinished } from 'vitest';
import { FakeHost } from './fakeHost';
import { FakeShell } from './fakeShell';

/** When every visit takes place. */
export const NOW = new Date(2026, 11, 19, 14, 5, 9);

@Component({ selector: 'nuv-test-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class Root {}

/** Opens a screen of the loan application, with the shipped texts and settings and a clock that only the test turns. */
export async function visitLending(host: FakeHost, state: string, settings: object = {}): Promise<LendingVisit> {
  // Loads every screen before the clock is faked, as real imports do not wait for a fake clock.
  // During the visit each loadComponent then resolves at once with the screen already loaded.
  const states = await Promise.all(
    lendingStates.map(async (one) => {
      const screen = await one.loadComponent?.();
      return { ...one, loadComponent: screen && (() => Promise.resolve(screen)) };
    }),
  );
  const shipped = (file: string) => JSON.parse(readFileSync(`src/${file}.json`, 'utf8')) as object;
  // The test's settings win over the shipped ones key by key at the top level; a nested object is
  // replaced whole. They are added to whichever file is asked for.
  const getLatestProperties = (file: string) => Promise.resolve(new Properties({ ...shipped(file), ...settings }));

  new FakeShell();
  vi.useFakeTimers({ now: NOW });
  onTestFinished(() => void vi.useRealTimers());
  TestBed.configureTestingModule({
    providers: [
      provideZonelessChangeDetection(),
      provideNavigation(() => [{ name: 'app', abstract: true }, { name: 'app.home' }, ...states]),
      host.provider,
      { provide: PropertiesLoaderService, useValue: { getLatestProperties } },
      { provide: SdkLoginStatusService, useValue: { isLoggedIn: () => true } },
      { provide: NuvTransition, useValue: { transitionEnd: () => undefined } },
    ],
  });
  // Only after the module is configured, because the fields of the visit inject from it as they
  // are initialised.
  const visit = new LendingVisit(host);
  await visit.go(state);
  return visit;
}

/** What a member sees of the screen and does on it. Fields and buttons go by the beginning of their labels. */
export class LendingVisit {
  private readonly navigation = TestBed.inject(Navigation);
  private readonly page = TestBed.createComponent(Root).nativeElement as HTMLElement;

  constructor(private readonly host: FakeHost) {}

  /** Without "app.lending." */
  get state(): string {
    // A state outside the loan application keeps its full name, such as "app.home".
    return this.navigation.currentState().replace('app.lending.', '');
  }

  get text(): string {
    return this.page.textContent.replace(/\s+/g, ' ');
  }

  get isCovered(): boolean {
    // Searches the whole document, not only the rendered page.
    return !!document.querySelector('dialog.busy');
  }

  get problems(): string[] {
    return this.all('nuv-problems li').map(({ textContent }) => textContent);
  }

  /** What each request of that operation has carried. */
  sent(operation: string): unknown[] {
    return this.host.asked.filter(([request]) => request === `lending.${operation}`).map(([, given]) => given);
  }

  all<E extends HTMLElement>(selector: string): E[] {
    return [...this.page.querySelectorAll<E>(selector)];
  }

  button(label: string): HTMLButtonElement {
    return this.labelled('button', label);
  }

  field<E extends HTMLElement = HTMLInputElement>(label: string): E {
    return this.labelled('nuv-field', label).querySelector('input, select, button') as E;
  }

  async wait(milliseconds = 20): Promise<void> {
    // Also lets promises run between the timers. Without this call nothing that waits for a timer
    // would go on.
    await vi.advanceTimersByTimeAsync(milliseconds);
  }

  async go(state: string): Promise<void> {
    // The navigation is not awaited, since whatever in it needs the clock can only go on in the
    // wait below. A short name such as "x" becomes "app.lending.x", while "app.home" is used as it
    // is.
    void this.navigation.openAnew(state.startsWith('app.') ? state : `app.lending.${state}`);
    await this.wait();
  }

  async tap(label: string): Promise<void> {
    this.button(label).click();
    await this.wait();
  }

  async enter(label: string, text: string): Promise<void> {
    const field = this.field(label);
    field.dispatchEvent(new Event('focus'));
    field.value = text;
    await this.leave(field, 'input');
  }

  /** In a drop-down list, or of radio buttons. */
  async choose(label: string, choice: string): Promise<void> {
    // Looks for the choice within the named field only, so the same choice in another field is not
    // picked.
    const option = this.labelled('option, .choices label', choice, this.labelled('nuv-field', label));
    // Selecting an option from code fires no event, hence the change event sent below. A radio
    // button is clicked instead, which selects it as a member would.
    if (option instanceof HTMLOptionElement) option.selected = true;
    else option.querySelector('input')?.click();
    await this.leave(this.field(label), 'change');
  }

  private async leave(field: HTMLElement, entry: string): Promise<void> {
    // The entry comes before the blur, so that the screen knows the new value by the time it
    // learns that the field was left.
    field.dispatchEvent(new Event(entry));
    field.dispatchEvent(new Event('blur'));
    await this.wait();
  }

  private labelled<E extends HTMLElement>(selector: string, label: string, within = this.page): E {
    // The first match in document order wins: "Pay" would find "Payment" if that came earlier. A
    // missing element throws with the state and the page's text, so the failure shows where the
    // visit stood.
    const found = [...within.querySelectorAll<E>(selector)].find((one) => one.textContent.trim().startsWith(label));
    if (!found) throw new Error(`No ${selector} "${label}" on ${this.state}: ${this.text}`);
    return found;
  }
}
