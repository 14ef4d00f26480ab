/*
 * Shows one credit-card account and loads it in steps: on entering, the account details come
 * first, and their answer starts the pending and the posted transactions, because readGroups needs
 * the details to decide whose transactions to ask for. The filter arrives with the route and is
 * then held in signals. ServiceTsys carries the choice between this page and the filter screen, so
 * the page takes the chosen holder from it during construction and clears it on entering. showAll
 * drops the filter in place, without a navigation.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { Properties } from '@common/properties';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { TABS } from '@core/directives/nuvTabs';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NuvTransition } from '@core/services/nuvTransition';
import { NavigationHistory } from '@navigation/history';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { VIEW_TYPES } from '@nuv';
import { StateService } from '@uirouter/core';
import { TsysSection } from '../directives/tsysSection';
import { TsysSummary } from '../directives/tsysSummary';
import { TransactionType } from '../services/answers';
import { periodLabel } from '../services/dates';
import { Group, groupsOf } from '../services/groups';
import { ServiceTsys } from '../services/serviceTsys';

/** The host's pages in the tab bar. */
const HOST_PAGES = [
  { label: 'tsys.tabs.accounts', icon: 'accounts', feature: 'AccountSummary', serverPath: '/OnlineBanking/Accounts' },
  { label: 'tsys.tabs.payBills', icon: 'bill', feature: 'Payments', serverPath: '/OnlineBanking/Payments' },
  { label: 'tsys.tabs.transfers', icon: 'transfer', feature: 'TransferMoney', serverPath: '/OnlineBanking/Transfers' },
] as const;

/** One credit-card account: its balances, and its pending and posted transactions by card holder. */
@Component({
  selector: 'nuv-tsys',
  templateUrl: '../html/tsys.html',
  imports: [TABS, NuvBar, NuvListState, TsysSummary, TsysSection],
})
export class TsysController implements ScreenLifecycle {
  private readonly $serviceTsys = inject(ServiceTsys);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);
  private readonly history = inject(NavigationHistory);

  readonly texts = resolved<Properties>('_TextProperties');
  private readonly accountId = resolved<string | null>('accountId');
  /**
   * An empty route value becomes null, the one sign of "no filter" that isFiltered and readGroups
   * test for. The field must stay above chosenHolder, whose initializer already reads it.
   */
  private readonly cardHolder = signal(resolved<string | null>('cardHolder') || null);
  private readonly statementPeriod = signal(resolved<string | null>('statementPeriod') || null);

  readonly hostPages = HOST_PAGES;
  /**
   * Reloading the details also reloads both lists, through the callback.
   */
  readonly details = loadable(() => this.$serviceTsys.getAccountDetails(this.accountId), {
    answered: () => this.loadTransactions(),
  });
  readonly pending = loadable(() => this.readGroups('Pending'));
  readonly posted = loadable(() => this.readGroups('Posted'));
  readonly areDetailsOpen = signal(false);
  readonly isPostedOpen = signal(true);

  /** Taken now, since entering the page clears the choice. */
  readonly chosenHolder = signal(this.holderChosenOnFilterScreen());
  readonly isFiltered = computed(() => this.cardHolder() !== null || this.statementPeriod() !== null);
  /**
   * Joins the text before the period, the period and the text after it. If either text is empty,
   * trim removes the space left at that end.
   */
  readonly periodHeading = computed(() => {
    const period = this.statementPeriod();
    if (!period) return this.texts.get('tsys.showAllLabel');
    const [before, after] = ['tsys.filteredHeading1', 'tsys.filteredHeading2'].map((key) => this.texts.get(key));
    return [before, periodLabel(period), after].join(' ').trim();
  });

  constructor() {
    onViewLoaded('TsysController', 'Tsys', () => this.onEnter());
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    // The choice would otherwise outlive this visit, and the filter screen, which reads it from
    // the service, would open with it.
    this.$serviceTsys.clearChoice();
    void this.details.loadAnew();
  }

  /**
   * The pages differ only in feature and server path; the rest of the request is the same for
   * each.
   */
  launch({ feature, serverPath }: (typeof HOST_PAGES)[number]): void {
    const featurePathType = VIEW_TYPES.VIEW_SERVER;
    this.NuvLaunchAdaptor.launchNuvView({ feature, featurePathType, serverPath, path: '', authenticate: false });
  }

  swapSections(): void {
    this.isPostedOpen.update((isOpen) => !isOpen);
  }

  showAll(): void {
    // Without a filter the lists already show everything this member may see, so nothing is asked
    // again.
    if (!this.isFiltered()) return;
    this.cardHolder.set(null);
    this.statementPeriod.set(null);
    this.chosenHolder.set(undefined);
    // The signals above must be cleared before the reloads below, since readGroups takes the
    // filter from them. The service is cleared too, so that the filter screen starts without a
    // choice.
    this.$serviceTsys.clearChoice();
    void this.posted.loadAnew();
    void this.pending.loadAnew();
  }

  async openFilter(): Promise<void> {
    // Taken before the move, so that the history gets the filter the page had when the member left
    // it: after showAll, null for both.
    const shown = { cardHolder: this.cardHolder(), statementPeriod: this.statementPeriod() };
    // A move that fails leaves the member here, and the router reports it.
    await this.$state.go('app.tsys_filter', { accountId: this.accountId }).catch(() => undefined);
    // After "All" the route still holds the former filter, which the way back must not bring again.
    this.history.changeBackParams('app.tsys', shown);
  }

  private loadTransactions(): void {
    void this.pending.loadAnew();
    void this.posted.loadAnew();
  }

  private async readGroups(type: TransactionType): Promise<Group[]> {
    // The details are there when their own answer starts the lists, but showAll does not wait for
    // them, so they may still be missing here.
    const details = this.details.value();
    if (!details) throw new Error('Whose transactions the member may see is not known yet.');
    // Only the primary card holder may see those of the others, whatever the route says.
    const cardHolder = details.primary ? this.cardHolder() : details.customerId;
    // Null and undefined differ here. For a primary holder without a filter the value is null,
    // which asks for all holders. For another member it is the customerId, and if that is
    // undefined the read must fail instead of going out without a known holder.
    if (cardHolder === undefined) throw new Error('The member is not known among the card holders.');
    const answer = await this.$serviceTsys.getTransactions(this.accountId, type, cardHolder, this.statementPeriod());
    // The full list of holders goes along only when all of them were asked for; with a single
    // holder groupsOf gets undefined.
    const allHolders = cardHolder === null ? details.transactionFilterInfo?.cardHolders : undefined;
    return groupsOf(answer.creditCardsTransactions, allHolders);
  }

  /** None when the member has left the filter screen by going back, with another holder chosen than the page's. */
  private holderChosenOnFilterScreen(): Group | undefined {
    const { $serviceTsys } = this;
    if ($serviceTsys.getCardHolder() !== this.cardHolder()) return undefined;
    // The empty list makes this a Group, the form in which TsysSection takes the holder to name.
    return { name: $serviceTsys.getCardHolderName(), creditCardNumber: $serviceTsys.getCardNumber(), transactions: [] };
  }
}
