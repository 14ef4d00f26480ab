/*
 * Runs the first voting step: it loads the election on entry, derives the page's state from it,
 * and lets the member pick the voter they act for. What is shown hangs on the loaded election
 * through computed signals, so nothing has to be refreshed by hand. Going back and going on both
 * pass through confirmVoter, which records the voter first. If the new voter belongs to another
 * district with candidates to choose, the member is sent to the candidates instead.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { DynamicProperties } from '@common/dynamicProperties';
import { loadable } from '@common/loadable';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqRelativeUrl } from '@core/filters/zqRelativeUrl';
import { NuvTransition } from '@core/services/nuvTransition';
import { Navigation } from '@navigation/navigation';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { VotingFooter } from '../directives/votingFooter';
import { getStepCount, offersCandidates, standingOf } from '../services/electionData';
import { introductionTokens } from '../services/introduction';
import { VoterEntry, voterEntry } from '../services/voterEntries';
import { VotingScreen } from './votingScreen';

/**
 * Stands in for the step count until the election is loaded.
 */
const MOST_STEPS = 4;

/** The member learns whether voting is open, and confirms as whom they vote. */
@Component({
  selector: 'nuv-voting',
  templateUrl: '../html/votingStart.html',
  imports: [NuvBar, NuvLeftOut, NuvSpinner, RichText, VotingFooter, ZqMErrorMessage, ZqRelativeUrl],
})
export class VotingController extends VotingScreen implements ScreenLifecycle {
  private readonly navigation = inject(Navigation);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $dynamicProperties = inject(DynamicProperties);

  private readonly election = loadable(() => this.VotingService.load(this.settings.districts));
  /**
   * Before an answer arrives this is an empty record, so the signals below can read it without a
   * check.
   */
  private readonly data = computed(() => this.election.value() ?? {});

  /**
   * The clock is no signal: the time is read when the election changes, not as it passes.
   */
  readonly standing = computed(() => (this.election.loading() ? 'loading' : standingOf(this.data(), Date.now())));
  readonly stepCount = computed(() => (this.election.loading() ? MOST_STEPS : getStepCount(this.data())));
  readonly introduction = computed(() => {
    const text = this.texts.get('IntroductionText.Resource');
    return this.$dynamicProperties.replaceTokens(text, introductionTokens(this.data()));
  });
  /**
   * Empty unless the standing is 'ready', so no voter can be confirmed while voting is closed or
   * still loading.
   */
  readonly voters = computed(() => (this.standing() === 'ready' ? (this.data().voters ?? []).map(voterEntry) : []));
  /**
   * The member can overwrite this choice, but a new list of voters computes it afresh.
   */
  readonly chosen = linkedSignal({ source: this.voters, computation: (voters) => this.firstChoiceAmong(voters) });

  constructor() {
    super();
    NUV.PDFView = { isShowing: false };
    // The back button keeps the chosen voter too, and goes back as the last step.
    this.customBackBtnFunction(() => this.confirmVoter(() => this.navigation.goBack()));
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    void this.election.load();
  }

  returnHome(): void {
    this.$state.go('app.home');
  }

  selectVoter(voter: VoterEntry): void {
    this.chosen.set(voter);
  }

  votingStep2(): void {
    // Without candidates to offer, the second step is skipped.
    const next = offersCandidates(this.data()) ? 'app.votingStep2' : 'app.votingStep3';
    this.confirmVoter(() => this.$state.go(next));
  }

  /**
   * A voter recorded earlier comes first, found by externalId; if several share it, the last one
   * is taken. Otherwise the first voter is chosen, provided that the settings show no voter list
   * or ask for automatic selection. With a list and no such setting, the member has to choose.
   */
  private firstChoiceAmong(voters: readonly VoterEntry[]): VoterEntry | undefined {
    const earlier = this.VotingService.choices().voter;
    const restored = voters.findLast(({ externalId }) => externalId === earlier?.externalId);
    const isAutomatic = !this.settings.voterList || this.settings.autoSelectFirstVoter;
    return restored ?? (isAutomatic ? voters.at(0) : undefined);
  }

  /**
   * Does nothing without a chosen voter, moveOn included.
   */
  private confirmVoter(moveOn: () => unknown): void {
    const voter = this.chosen();
    if (!voter) return;
    // Has to be asked before chooseVoter, while the earlier voter is still the one on record.
    const hasOtherCandidates = this.VotingService.isOfAnotherDistrict(voter) && offersCandidates(this.data());
    this.VotingService.chooseVoter(voter);
    if (hasOtherCandidates) this.chooseCandidatesAnew();
    else moveOn();
  }

  /** The vote begins again here, so that no way back leads past the candidates to the former review. */
  private chooseCandidatesAnew(): void {
    // Cleared before the move, so that the candidates page starts a fresh history. Edit mode is
    // switched off after the move has succeeded.
    this.history.clear();
    const leaveEditMode = () => this.history.changeBackParams('app.voting', { isEdit: false });
    // A move that fails reports that itself.
    this.$state.go('app.votingStep2').then(leaveEditMode, () => undefined);
  }
}
