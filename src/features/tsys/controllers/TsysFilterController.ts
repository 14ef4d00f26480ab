/*
 * Offers the statement periods and card holders of one account and returns to the account page
 * with the member's choice. The choice itself is kept in ServiceTsys, not here: the choose methods
 * write to it and the computed fields read it back. Nothing is applied until filter puts the
 * choice into the route of the account page, which then loads its transactions by it.
 */
import { Component, computed, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { Properties } from '@common/properties';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvField, NuvSelect } from '@core/forms';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { CardHolder } from '../services/answers';
import { periodLabel, periodText } from '../services/dates';
import { ServiceTsys } from '../services/serviceTsys';

/** The member chooses the statement period and the card holder whose transactions the account page shows. */
@Component({
  selector: 'nuv-tsys-filter',
  templateUrl: '../html/tsys-filter.html',
  styleUrl: '../html/tsys-filter.css',
  imports: [NuvBar, NuvField, NuvLeftOut, NuvListState, NuvSelect],
})
export class TsysFilterController implements ScreenLifecycle {
  private readonly $serviceTsys = inject(ServiceTsys);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);

  readonly texts = resolved<Properties>('_TextProperties');
  private readonly accountId = resolved<string | null>('accountId');

  readonly choices = loadable(() => this.readChoices());
  /**
   * Until the choices are loaded, the current period is the only entry. Its value is the empty
   * string, which filter turns into null, so choosing it means no statement period in the route.
   */
  readonly periods = computed(() => {
    const past = this.choices.value()?.statementPeriods.map(periodText) ?? [];
    const current = { label: this.texts.get('tsys.filter.currentPeriod'), value: '' };
    return [current, ...past.map((period) => ({ label: periodLabel(period), value: period }))];
  });
  /**
   * Empty while loading, and also for a member who is not the primary card holder.
   */
  readonly cardHolders = computed(() => this.choices.value()?.cardHolders ?? []);

  readonly statementPeriod = computed(() => this.$serviceTsys.getStatementPeriod());
  readonly cardHolder = computed(() => this.$serviceTsys.getCardHolder());

  constructor() {
    onViewLoaded('TsysFilterController', 'Tsys', () => this.onEnter());
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    void this.choices.loadAnew();
  }

  choosePeriod(period: string): void {
    this.$serviceTsys.setStatementPeriod(period);
  }

  /** Without one, all of them. */
  chooseHolder(holder?: CardHolder): void {
    // The id, name and card number are set together, since the account page reads all three to
    // name the holder. Without a holder the id and number become empty strings, which replace an
    // earlier choice.
    this.$serviceTsys.setCardHolder(holder?.cardHolderId ?? '', holder?.cardHolderName);
    this.$serviceTsys.setCardNumber(holder?.fullCardNumber ?? '');
  }

  /** The page takes this screen's place in the history. Else opening the filter again would count as going back. */
  filter(): void {
    // Empty strings become null, which the account page takes as no filter. A holder "42" with the
    // current period gives cardHolder "42" and statementPeriod null.
    const choice = { cardHolder: this.cardHolder() || null, statementPeriod: this.statementPeriod() || null };
    this.$state.go('app.tsys', { accountId: this.accountId, ...choice }, { location: 'replace' });
  }

  /** Only the primary card holder chooses among them all. */
  private async readChoices() {
    const { primary, transactionFilterInfo: info } = await this.$serviceTsys.getAccountDetails(this.accountId);
    // Missing card holders are an error only for the primary holder. Another member needs just the
    // periods and gets an empty list of holders below.
    if (!info || (primary && !info.cardHolders)) throw new Error('The host does not say what there is to choose from.');
    return { statementPeriods: info.statementPeriods, cardHolders: primary ? info.cardHolders : [] };
  }
}
