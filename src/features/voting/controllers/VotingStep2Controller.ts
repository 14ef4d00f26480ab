/*
 * Runs the candidates step: it builds the list for the voter's district, keeps the ticks, and lets
 * the member go on once their number suits the ballot. The ticked entries in one writable signal
 * feed the count, the validity and the two lists on the page. With random order switched on, an
 * effect stores the list after each change, so that a return to this step shows the same order and
 * ticks. Profiles open in a dialog or, as PDFs, in the viewer.
 */
import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { DynamicProperties } from '@common/dynamicProperties';
import { loadable } from '@common/loadable';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvOutcome } from '@core/directives/nuvOutcome';
import { RichText } from '@core/directives/richText';
import { ZqRelativeUrl } from '@core/filters/zqRelativeUrl';
import { PdfViewer } from '@core/services/pdfViewer';
import { ContentModal } from '../directives/contentModal';
import { VotingFooter } from '../directives/votingFooter';
import { Choices } from '../services/ballotRecords';
import {
  CandidateEntry,
  allowsCount,
  candidateEntries,
  countText,
  districtErrors,
  inOrderOf,
  isStanding,
  shuffled,
  withTicksOf,
} from '../services/candidateEntries';
import { CandidateOrder } from '../services/CandidateOrder';
import { Ballot, hasQuestions } from '../services/electionData';
import { introductionTokens } from '../services/introduction';
import { VotingContent, contentAddress, isPdf } from '../services/VotingContent';
import { BallotStep } from './ballotStep';

/**
 * A name of 15 characters keeps the normal size; one of 16 is the first to count as long.
 */
const LONG_NAME = 15;

/** The member reads the candidates' profiles, and ticks as many candidates as the ballot allows. */
@Component({
  selector: 'nuv-voting-step2',
  templateUrl: '../html/votingStep2.html',
  styleUrl: '../html/votingStep2.css',
  imports: [ContentModal, NuvBar, NuvListState, NuvOutcome, RichText, VotingFooter, ZqRelativeUrl],
})
export class VotingStep2Controller extends BallotStep {
  private readonly candidateOrder = inject(CandidateOrder);
  private readonly content = inject(VotingContent);
  private readonly pdfViewer = inject(PdfViewer);
  private readonly $dynamicProperties = inject(DynamicProperties);

  /**
   * Read once, when the screen is created; a voter chosen later needs a new screen.
   */
  private readonly district = this.VotingService.choices().voter?.districtNumber;
  private readonly data = computed(() => this.election.value() ?? {});
  readonly ballot = computed(() => this.election.value()?.ballotInfo);
  readonly districtErrors = computed(() => districtErrors(this.data()));
  readonly introduction = computed(() => {
    const text = this.texts.get(this.ballot()?.minCandidateNum ? 'Step2.Intro' : 'Step2.NoMinimum.Intro');
    return this.$dynamicProperties.replaceTokens(text, introductionTokens(this.data()));
  });

  /**
   * Built anew when the ballot changes, and written by select() in between. The untracked call
   * keeps the stored choices and the remembered order from becoming dependencies; otherwise a
   * change to them could rebuild the list and discard fresh ticks.
   */
  private readonly entries = linkedSignal(() => {
    const ballot = this.ballot();
    return ballot ? untracked(() => this.entriesOf(ballot)) : [];
  });
  private readonly ticked = computed(() => this.entries().filter(({ checked }) => checked));
  readonly standing = computed(() => this.entries().filter(isStanding));
  readonly withdrawn = computed(() => this.entries().filter(({ withdrawn }) => withdrawn));
  readonly qualifiedText = this.texts.get('StepCanditate.Qualified.Text');

  /**
   * False until a ballot is there. District errors block the step if there are no questions
   * either; with questions, the number of ticks decides as usual.
   */
  readonly isValid = computed(() => {
    const ballot = this.ballot();
    const hasNothingToVoteOn = this.districtErrors().length > 0 && !hasQuestions(this.data());
    return ballot !== undefined && !hasNothingToVoteOn && allowsCount(ballot, this.ticked().length);
  });

  /**
   * No count is given beside district errors or before the ballot has loaded.
   */
  readonly count = computed(() => {
    const ballot = this.ballot();
    return ballot && !this.districtErrors().length ? countText(ballot, this.ticked().length) : undefined;
  });

  /** Whose profile is open. Of several that were asked for, only the last one's text is taken. */
  readonly candidate = signal<CandidateEntry | undefined>(undefined);
  /**
   * The loader reads the candidate when a load starts, so the candidate must be set beforehand.
   */
  readonly profile = loadable(() => this.content.getProfile(contentAddress(this.candidate()?.description ?? '')));

  constructor() {
    super();
    // Reading entries() makes this run after each tick as well, so ticks are remembered along with
    // the order. It waits for the ballot, since the list is empty until then and would overwrite
    // the remembered one.
    effect(() => {
      if (!this.settings.randomizeCandidates || !this.ballot()) return;
      this.candidateOrder.rememberCandidatesListOrder(this.district, this.entries());
    });
  }

  hasSmallerName({ name }: CandidateEntry): boolean {
    return this.settings.smallerLongNames && name.length > LONG_NAME;
  }

  select(tapped: CandidateEntry): void {
    // A changed copy takes the place of the tapped entry, which is found by identity. The argument
    // therefore has to be an object from the current list; an older copy would match nothing and
    // change nothing.
    const toggled = { ...tapped, checked: !tapped.checked };
    this.entries.update((entries) => entries.map((entry) => (entry === tapped ? toggled : entry)));
  }

  showCandidate(candidate: CandidateEntry): void {
    const address = contentAddress(candidate.description);
    // A PDF goes straight to the viewer and leaves the candidate signal as it was.
    if (isPdf(address)) return this.pdfViewer.show(address);
    this.candidate.set(candidate);
    // Loads again even if a profile is already there, because the candidate has changed.
    void this.profile.loadAnew();
  }

  votingStep3(): void {
    // The step is left only if save() agrees. A ballot without questions goes straight to the
    // fourth step.
    if (this.save()) this.$state.go(hasQuestions(this.data()) ? 'app.votingStep3' : 'app.votingStep4');
  }

  /**
   * Undefined while the ticks don't suit the ballot, so no invalid selection is handed over.
   */
  protected chosen(): Partial<Choices> | undefined {
    return this.isValid() ? { candidates: this.ticked() } : undefined;
  }

  /**
   * Without random order the list stays as the ballot gives it, with the stored choices ticked.
   * With it, the first visit shuffles, and the effect above remembers the result. Later visits
   * arrange the list like the remembered one.
   */
  private entriesOf(ballot: Ballot): readonly CandidateEntry[] {
    const listed = candidateEntries(ballot, this.district, this.settings.districts);
    const chosen = this.VotingService.choices().candidates;
    if (!this.settings.randomizeCandidates) return withTicksOf(chosen, listed);
    const seen = this.candidateOrder.remembered();
    if (!seen) return withTicksOf(chosen, shuffled(listed));
    // Ticks come from both sources: the stored choices, and the remembered list, which also knows
    // ticks that were set but not yet saved.
    return withTicksOf([...chosen, ...seen.filter(({ checked }) => checked)], inOrderOf(seen, listed));
  }
}
