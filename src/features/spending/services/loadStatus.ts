import { computed, signal } from '@angular/core';
import { LoadState } from '@common/loadable';

/** What a widget tells its screen of its load. */
export type LoadStatus = 'LOADING' | 'HASDATA' | 'NODATA' | 'FAILED';

/** How a load of rows stands. */
export function loadStatusOf({ value, loading, failed }: LoadState<readonly unknown[]>): LoadStatus {
  if (failed()) return 'FAILED';
  if (loading()) return 'LOADING';
  return value()?.length ? 'HASDATA' : 'NODATA';
}

/** The last report of a widget, in the form that `nuv-list-state` shows. */
export class Reported implements LoadState<unknown> {
  readonly status = signal<LoadStatus>('LOADING');

  readonly hasData = computed(() => this.status() === 'HASDATA');
  readonly value = computed(() => this.hasData() || undefined);
  readonly loading = computed(() => this.status() === 'LOADING');
  readonly failed = computed(() => this.status() === 'FAILED');
}
