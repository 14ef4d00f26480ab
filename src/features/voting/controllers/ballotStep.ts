import { Directive, computed, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { Navigation } from '@navigation/navigation';
import { ScreenLifecycle } from '@navigation/state';
import { Choices } from '../services/ballotRecords';
import { Ballot, ElectionData, getStepCount } from '../services/electionData';
import { VotingScreen } from './votingScreen';

export type LoadedElection = ElectionData & { readonly ballotInfo: Ballot };

/** A step on which the member fills in a part of the ballot. A ballot is final, so only what was on view is ever stored. */
@Directive()
export abstract class BallotStep extends VotingScreen implements ScreenLifecycle {
  private readonly navigation = inject(Navigation);

  readonly election = loadable(() => this.loadElection());
  readonly stepCount = computed(() => {
    const data = this.election.value();
    return data && getStepCount(data);
  });

  constructor() {
    super();
    this.needs(() => this.VotingService.choices().voter);
    this.customBackBtnFunction(() => this.save() && this.navigation.goBack());
  }

  onEnter(): void {
    void this.election.load();
  }

  /** Whoever looks something up in between finds the choices again: a lost answer would be cast as a No. */
  onLeave(): void {
    if (this.VotingService.choices().voter) this.store();
  }

  /** What the member has chosen here; nothing while it is not fit to go on with. */
  protected abstract chosen(): Partial<Choices> | undefined;

  /** Stores the step's choices, and says whether it could. After a failed load it asks the host again instead. */
  protected save(): boolean {
    if (this.election.failed()) void this.election.load();
    return this.store();
  }

  private store(): boolean {
    const chosen = this.election.value() && this.chosen();
    if (chosen) this.VotingService.choose(chosen);
    return chosen !== undefined;
  }

  private async loadElection(): Promise<LoadedElection> {
    const { ballotInfo, ...data } = await this.VotingService.load(this.settings.districts);
    if (!ballotInfo) throw new Error('The host has sent no ballot.');
    return { ...data, ballotInfo };
  }
}
