import { NgTemplateOutlet } from '@angular/common';
import { Component, TemplateRef, computed, input, output } from '@angular/core';
import { NuvDialog } from './nuvDialog';
import { NuvIcon } from './nuvIcon';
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
  readonly items: PickItems<T>;
  /** An item's name, as markup. Without it, the item's `label` is shown. */
  readonly labelOf?: (item: T) => string | undefined;
  /** Plain text below the name. */
  readonly detailOf?: (item: T) => string | null | undefined;
  /** Draws a row in place of name and detail. */
  readonly row?: TemplateRef<PickRowContext<T>>;
  /** The item that is marked as the present one. */
  readonly chosen?: T | null;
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
  imports: [NgTemplateOutlet, NuvDialog, NuvIcon, RichText],
})
export class PickList<T> {
  readonly choice = input.required<ListToPick<T>>();

  readonly closed = output<T | undefined>();

  readonly labelOf = computed(() => this.choice().labelOf ?? ownLabel);
  readonly groups = computed<readonly PickGroup<T>[]>(() => {
    const { items } = this.choice();
    return 'groups' in items ? items.groups : [{ items }];
  });
}
