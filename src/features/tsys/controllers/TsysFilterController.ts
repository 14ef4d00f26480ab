import { Component, computed, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { Properties } from '@common/properties';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvField, NuvSelect } from '@core/forms';
import { NuvBar } from '@core/services/appBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { CardHolder } from '../services/answers';
import { periodText } from '../services/dates';
import { ServiceTsys } from '../services/serviceTsys';

/** The member chooses the statement period and the card holder whose transactions the account page shows. */
@Component({
  selector: 'nuv-tsys-filter',
  templateUrl: '../html/tsys-filter.html',
  styleUrl: '../html/tsys-filter.css',
  imports: [NuvBar, NuvField, NuvListState, NuvSelect],
})
export class TsysFilterController implements ScreenLifecycle {
  private readonly $serviceTsys = inject(ServiceTsys);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);

  readonly texts = resolved<Properties>('_TextProperties');
  private readonly accountId = resolved<string | null>('accountId');

  readonly details = loadable(() => this.$serviceTsys.getAccountDetails(this.accountId));
  readonly periods = computed(() => {
    const past = this.details.value()?.transactionFilterInfo.statementPeriods.map(periodText) ?? [];
    const current = { label: this.texts.get('tsys.filter.currentPeriod'), value: '' };
    return [current, ...past.map((period) => ({ label: period, value: period }))];
  });
  /** Only the primary card holder chooses among them. */
  readonly cardHolders = computed(() => {
    const details = this.details.value();
    return details?.primary ? details.transactionFilterInfo.cardHolders : [];
  });

  readonly statementPeriod = computed(() => this.$serviceTsys.getStatementPeriod());
  readonly cardHolder = computed(() => this.$serviceTsys.getCardHolder());

  constructor() {
    onViewLoaded('TsysFilterController', 'Tsys', () => this.onEnter());
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    void this.details.loadAnew();
  }

  choosePeriod(period: string): void {
    this.$serviceTsys.setStatementPeriod(period);
  }

  /** Without one, all of them. */
  chooseHolder(holder?: CardHolder): void {
    this.$serviceTsys.setCardHolder(holder?.cardHolderId ?? '', holder?.cardHolderName);
    this.$serviceTsys.setCardNumber(holder?.fullCardNumber ?? '');
  }

  /** The page takes this screen's place in the history. Else opening the filter again would count as going back. */
  filter(): void {
    const choice = { cardHolder: this.cardHolder() || null, statementPeriod: this.statementPeriod() || null };
    this.$state.go('app.tsys', { accountId: this.accountId, ...choice }, { location: 'replace' });
  }
}
