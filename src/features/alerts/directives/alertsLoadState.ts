import { Component, computed, input } from '@angular/core';
import { LoadState } from '@common/loadable';
import { Properties } from '@common/properties';
import { NuvListState } from '@core/directives/nuvListState';
import { resolved } from '@navigation/resolved';

/** Says that a screen is loading or could not be loaded. Over rows that stay meanwhile it floats, so that none moves. */
@Component({
  selector: 'nuv-alerts-load-state',
  template: `<nuv-list-state
      [of]="of()"
      [isEmpty]="false"
      [lines]="lines()"
      [loadingText]="loadingText"
      [failedText]="failedText"
    />
    @if (isReloading()) {
      <p class="floating" role="status">{{ loadingText }}</p>
    }`,
  styleUrl: './html/alerts-load-state.css',
  imports: [NuvListState],
})
export class AlertsLoadState {
  private readonly texts = resolved<Properties>('_TextProperties');

  readonly of = input.required<LoadState<unknown>>();
  readonly lines = input(3);

  readonly loadingText = this.texts.getText('loading.Label');
  readonly failedText = this.texts.getText('Error.Alerts');
  readonly isReloading = computed(() => this.of().loading() && this.of().value() !== undefined);
}
