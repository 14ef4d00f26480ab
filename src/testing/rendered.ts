import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';

export interface Rendered<T> {
  readonly fixture: ComponentFixture<T>;
  readonly page: HTMLElement;
  /** The first element that the selector finds; a test fails here when there is none. */
  find<E extends HTMLElement = HTMLElement>(selector: string): E;
  /** The text of every element found, without the white space around it. */
  texts(selector: string): string[];
  tap(selector: string): Promise<void>;
}

/** For tests: a component with its inputs set, drawn on the page. */
export async function rendered<T>(type: Type<T>, inputs: Record<string, unknown> = {}): Promise<Rendered<T>> {
  const fixture = TestBed.createComponent(type);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const page = fixture.nativeElement as HTMLElement;
  document.body.append(page);
  await fixture.whenStable();

  const find = <E extends HTMLElement>(selector: string): E => {
    const found = page.querySelector<E>(selector);
    if (!found) throw new Error(`Nothing on the page is a ${selector}: ${page.innerHTML}`);
    return found;
  };
  return {
    fixture,
    page,
    find,
    texts: (selector) =>
      [...page.querySelectorAll(selector)].map((element) => element.textContent.trim().replace(/\s+/g, ' ')),
    tap: async (selector) => {
      find(selector).click();
      await fixture.whenStable();
    },
  };
}
