import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, signal } from '@angular/core';
import { NuvIcon } from './nuvIcon';

export interface ToggleListEntry {
  readonly listTitle: string;
  /** The heading of each row. */
  readonly messageTitle: string;
  readonly data: readonly { readonly message: string }[];
  /** Opens a row. */
  readonly link?: (messageTitle: string, message: string) => void;
}

/** Several lists under one another, of which the first row always shows and the rest on demand. */
@Component({
  selector: 'zq-m-toggle-list',
  templateUrl: './html/zq-m-toggle-list.html',
  imports: [NgTemplateOutlet, NuvIcon],
})
export class ZqMToggleList {
  readonly lists = input.required<readonly ToggleListEntry[]>();
  readonly listIconClass = input('');
  readonly toggleIconShowClass = input('');
  readonly toggleIconHideClass = input('');
  readonly toggleButtonShowText = input('');
  readonly toggleButtonHideText = input('');

  readonly expanded = signal(false);
  readonly count = computed(() => this.lists().reduce((count, { data }) => count + data.length, 0));
  readonly shown = computed(() => {
    const filled = this.lists().filter(({ data }) => data.length);
    return this.expanded() ? filled : filled.slice(0, 1).map((first) => ({ ...first, data: first.data.slice(0, 1) }));
  });
}
