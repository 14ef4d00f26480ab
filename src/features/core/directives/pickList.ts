import { NgTemplateOutlet } from '@angular/common';
import { Component, DestroyRef, TemplateRef, computed, inject, input, output } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { isPartial } from '@common/shape';
import { spoken } from '@common/spoken';
import { NuvDialog } from './nuvDialog';
import { NuvIcon } from './nuvIcon';
import { NuvLeftOut } from './nuvLeftOut';
import { RichText } from './richText';

export interface PickGroup<T> {
  /** Markup. A group without one shows only its rows. */
  readonly heading?: string;
  readonly items: readonly T[];
}

export type PickItems<T> = readonly T[] | { readonly groups: readonly PickGroup<T>[] };

export interface PickRowContext<T> {
  readonly $implicit: T;
}

/** A list to pick from, and how its rows read. */
export interface ListToPick<T> {
  /** Markup. */
  readonly title: string;
  /** Nothing, if they could not be loaded: the list says so. */
  readonly items: PickItems<T> | null;
  /** An item's name, as markup. Without it, the item's `label` is shown. */
  readonly labelOf?: (item: T) => string | undefined;
  /** Draws a row in place of the name. */
  readonly row?: TemplateRef<PickRowContext<T>>;
  /** The item that is marked as the present one. */
  readonly chosen?: T | null;
  /** Asked about a tapped item. On no, the list stays open for another choice. */
  readonly accepts?: (item: T) => Promise<boolean>;
}

export function ownLabel(item: unknown): string {
  if (typeof item !== 'object') return String(item ?? '');
  return item && 'label' in item ? String(item.label ?? '') : '';
}

/** The modal that `ListPicker` opens. */
@Component({
  selector: 'nuv-pick-list',
  templateUrl: './html/nuv-pick-list.html',
  styles: '.grow { display: grid; } [aria-current="true"] { background: var(--brand-tint); }',
  imports: [NgTemplateOutlet, NuvDialog, NuvIcon, NuvLeftOut, RichText],
})
export class PickList<T> {
  private readonly life = inject(DestroyRef);

  readonly choice = input.required<ListToPick<T>>();

  readonly closed = output<T | undefined>();

  readonly labelOf = computed(() => this.choice().labelOf ?? ownLabel);
  readonly groups = computed<readonly PickGroup<T>[]>(() => {
    const items = this.choice().items ?? [];
    return 'groups' in items ? items.groups : [{ items }];
  });
  /** What stands in place of rows. Those that could not be read are not none. */
  readonly emptyText = computed(() => {
    if (!this.choice().items) return spoken('This could not be loaded. Please try again later.');
    const lists = [this.groups(), ...this.groups().map(({ items }) => items)];
    const isEmpty = this.groups().every(({ items }) => !items.length) && !lists.some(isPartial);
    return isEmpty ? spoken('There is nothing to choose from.') : '';
  });

  readonly choose = oneAtATime(async (item: T) => {
    const { accepts } = this.choice();
    const isAccepted = !accepts || (await accepts(item));
    if (isAccepted && !this.life.destroyed) this.closed.emit(item);
  });
}
