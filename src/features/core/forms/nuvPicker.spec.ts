/*
 * Opens the picker from its button and checks the list in the dialog, the value held by the
 * control and the text on the button. Items may come as rows, as groups or from a function that
 * promises them, and the tests take the list through choosing, closing without a choice, having
 * nothing to show and losing its screen.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Navigation } from '@navigation/navigation';
import { rendered } from '@testing/rendered';
import { PickItems } from '../directives/pickList';
import { PICKER } from './nuvPicker';

interface Product {
  readonly label: string;
  readonly rate: number;
}
const FIXED = { label: 'Fixed&trade;', rate: 4 };
const OPEN = { label: 'Open', rate: 6 };

@Component({
  template: `<nuv-picker [formControl]="product" heading="Rates" [items]="items()">
    <b *nuvPickRow="let each of known">{{ each.rate }}%</b>
  </nuv-picker>`,
  imports: [ReactiveFormsModule, PICKER],
})
class Form {
  readonly product = new FormControl<Product | null>(null);
  /**
   * The list follows `items`, not this array: with `FIXED` alone as items, only `4%` is listed.
   */
  readonly known = [FIXED, OPEN];
  readonly items = signal<PickItems<Product> | (() => Promise<Product[]>) | undefined>(this.known);
}

/**
 * Searches the whole document, where an empty answer means that no dialog shows a heading or a
 * row.
 */
const listed = (): string[] =>
  [...document.querySelectorAll('dialog :is(h2, h3, .row)')].map(({ textContent }) => textContent.trim());

async function opened(items: ReturnType<Form['items']>) {
  const screen = await rendered(Form);
  screen.fixture.componentInstance.items.set(items);
  // The new items must have reached the picker before the tap that opens it.
  await screen.fixture.whenStable();
  await screen.tap('.pick');
  return { ...screen, product: screen.fixture.componentInstance.product };
}

it("lists groups in the screen's own rows, and holds the very item tapped", async () => {
  const { product, texts } = await opened({ groups: [{ heading: 'Closed', items: [FIXED] }, { items: [OPEN] }] });
  expect([texts('.pick'), listed()]).toEqual([['Select'], ['Rates', 'Closed', '4%', '6%']]);
  document.querySelector<HTMLElement>('dialog .row')?.click();
  await vi.waitFor(() => expect(texts('.pick')).toEqual(['Fixed™']));
  // `toBe` asks for the same object, so an equal copy would fail.
  expect(product.value).toBe(FIXED);
  expect(listed()).toEqual([]);
});

it.each([
  ['the back key', () => document.dispatchEvent(new Event('backbutton'))],
  ['a move to another screen', () => TestBed.inject(Navigation).router.stateService.go('elsewhere')],
])('%s closes the list and leaves the value', async (_, close) => {
  const { product } = await opened([FIXED]);
  TestBed.inject(Navigation).register([{ name: 'elsewhere' }]);
  // `OPEN` is not among the rows, and still has to be the value after the list closes.
  product.setValue(OPEN);
  expect(listed()).toEqual(['Rates', '4%']);
  await close();
  // Closing without a choice marks the control as touched but not as dirty.
  await vi.waitFor(() => expect(product.touched).toBe(true));
  expect([product.value, product.dirty, listed()]).toEqual([OPEN, false, []]);
});

it.each([
  ['there are no rows', [], 'There is nothing to choose from.'],
  ['no group has a row', { groups: [{ heading: 'Closed', items: [] }] }, 'There is nothing to choose from.'],
  ['the rows cannot be had', () => Promise.reject(new Error()), 'This could not be loaded. Please try again later.'],
])('says in the list that %s', async (_, items, text) => {
  await opened(items);
  await expect.poll(() => document.querySelector('dialog .empty')?.textContent).toBe(text);
});

it('opens nothing without items, nor with items that come after its screen has gone', async () => {
  const { fixture, tap } = await opened(undefined);
  expect(listed()).toEqual([]);

  let answer!: (items: Product[]) => void;
  // The promise is settled by hand, so that the answer can come after the screen is destroyed.
  const late = new Promise<Product[]>((resolve) => (answer = resolve));
  fixture.componentInstance.items.set(() => late);
  await fixture.whenStable();
  await tap('.pick');
  fixture.destroy();
  answer([FIXED]);
  await late;
  // Runs whatever the late answer may have set off, so that a list opened by it would be seen.
  TestBed.tick();
  expect(listed()).toEqual([]);
});
