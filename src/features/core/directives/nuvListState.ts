import { Component, computed, input } from '@angular/core';
import { LoadState } from '@common/loadable';
import { isPartial } from '@common/shape';
import { spoken } from '@common/spoken';
import { NuvIcon } from './nuvIcon';
import { NuvLeftOut } from './nuvLeftOut';
import { RichText } from './richText';

/**
 * Stands above a list, and says why there are no rows, or not all: they are loading, they could not be loaded or read, or there are none.
 * What it holds, such as a button, shows with the empty list only. The texts may be markup.
 *
 *     <nuv-list-state [of]="payees" [emptyText]="texts.get('None')" [failedText]="texts.get('Error')" />
 *     <div class="rows">@for (payee of payees.value(); track payee.id) {…}</div>
 */
@Component({
  selector: 'nuv-list-state',
  templateUrl: './html/nuv-list-state.html',
  host: { class: 'stack', '[hidden]': '!state()' },
  imports: [NuvIcon, NuvLeftOut, RichText],
})
export class NuvListState {
  readonly of = input.required<LoadState<unknown>>();
  readonly loadingText = input<string>();
  readonly emptyText = input<string>();
  readonly failedText = input<string>();
  /** For an answer that is not itself the list, or a list that the screen filters. */
  readonly isEmpty = input<boolean>();
  /** How many rows' room is kept while loading. */
  readonly lines = input(3);

  readonly spoken = spoken;

  readonly state = computed(() => {
    const { value, loading, failed } = this.of();
    const answer = value();
    const isEmpty = this.isEmpty() ?? (Array.isArray(answer) && !answer.length);
    if (failed()) return 'failed';
    if (isPartial(answer)) return 'partial';
    if (answer !== undefined && !isEmpty) return undefined;
    return loading() ? 'loading' : 'empty';
  });
}
