import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';
import { NuvIcon } from './nuvIcon';

export interface ActionItem {
  readonly title: string;
  readonly description?: string;
  /** The route that the row opens; without one the row only reports the tap. */
  readonly link?: string;
}

/** One row for each thing that the member can go to or do. */
@Component({
  selector: 'zq-m-std-action-list',
  templateUrl: './html/zq-m-std-action-list.html',
  imports: [NgTemplateOutlet, NuvIcon],
})
export class ZqMStdActionList {
  readonly prop = input.required<readonly ActionItem[]>();
  /** Only items that have these very values are shown. */
  readonly filters = input<Readonly<Record<string, unknown>>>();

  readonly showpage = output();

  readonly items = computed(() => {
    const wanted = Object.entries(this.filters() ?? {});
    return this.prop().filter((item) => wanted.every(([field, value]) => item[field as keyof ActionItem] === value));
  });
}
