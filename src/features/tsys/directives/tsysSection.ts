/*
 * Prepares one titled list of transactions for display. The load state, the open state and the
 * holder all come from the parent. A tap on the title is only reported through an output, and the
 * parent must change isOpen for the section to open or close.
 */
import { Component, computed, input, output } from '@angular/core';
import { LoadState } from '@common/loadable';
import { Properties } from '@common/properties';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { resolved } from '@navigation/resolved';
import { TransactionType } from '../services/answers';
import { Group } from '../services/groups';
import { TsysGroup } from './tsysGroup';

const TITLES = { Pending: 'tsys.pendingTransactions', Posted: 'tsys.postedTransactions' };

/** The pending or the posted transactions, under a title that opens and closes them. */
@Component({
  selector: 'nuv-tsys-section',
  templateUrl: '../html/tsys-section.html',
  styleUrl: '../html/tsys-section.css',
  imports: [NuvIcon, NuvListState, TsysGroup],
})
export class TsysSection {
  readonly texts = resolved<Properties>('_TextProperties');
  readonly type = input.required<TransactionType>();
  readonly groups = input.required<LoadState<readonly Group[]>>();
  readonly isOpen = input.required<boolean>();
  /** The card holder to name when there are no transactions. */
  readonly holder = input<Group>();

  readonly titleTapped = output();

  readonly title = computed(() => this.texts.get(TITLES[this.type()]));
  /**
   * An empty answer with a known holder gives that holder as a single group without transactions,
   * so that the name still appears. Groups that are still undefined stay so, and are not mistaken
   * for an empty answer.
   */
  readonly shown = computed(() => {
    const groups = this.groups().value();
    const holder = this.holder();
    return groups?.length === 0 && holder ? [holder] : groups;
  });
}
