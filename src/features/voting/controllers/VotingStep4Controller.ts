import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { lenient, optional, record, text } from '@common/shape';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvReview } from '@core/directives/nuvReview';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { RichText } from '@core/directives/richText';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { Colon } from '@core/filters/colon';
import { Dialogs } from '@core/services/dialogs';
import { lostAnswerText } from '@core/services/lostAnswers';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { spokenReason } from '@core/services/spokenReason';
import { ScreenLifecycle } from '@navigation/state';
import { allowsCount, stillStanding } from '../services/candidateEntries';
import { offersCandidates, standingOf } from '../services/electionData';
import { asCast, resolutionsOf } from '../services/resolutions';
import { NOT_SENT, isTestMode } from '../services/VotingService';
import { words } from '../services/words';
import { VotingScreen } from './votingScreen';

const rejection = lenient(record({ error: optional(text), status: optional(text) }));

/** The member checks the choices, changes any of them, and casts the ballot. */
@Component({
  selector: 'nuv-voting-step4',
  templateUrl: '../html/votingStep4.html',
  imports: [Colon, NuvBar, NuvIcon, NuvListState, NuvReview, NuvTryAgain, RichText, ZqMErrorMessage],
})
export class VotingStep4Controller extends VotingScreen implements ScreenLifecycle {
  private readonly dialogs = inject(Dialogs);

  readonly spoken = spoken;
  readonly election = loadable(() => this.VotingService.load(this.settings.districts), {
    answered: (data) => (standingOf(data, Date.now()) === 'ready' ? this.checkCandidates() : this.startOver()),
    // Somebody may withdraw while the member is away. What has been cast is not looked at again.
    mayChangeElsewhere: () => !this.voteNow.running() && !this.responseErrorMessage(),
  });
  /** They stay on view while the receipt opens, when the service has let go of them. */
  readonly choices = this.VotingService.choices();
  readonly hasCandidates = computed(() => offersCandidates(this.VotingService.electionData()));
  /** Who has withdrawn since is not voted for. */
  readonly candidates = computed(() =>
    stillStanding(this.choices.candidates, this.VotingService.electionData().ballotInfo),
  );
  readonly withdrawn = computed(() => this.choices.candidates.filter((chosen) => !this.candidates().includes(chosen)));
  /** Those of the ballot as it is now, with the answers that are cast: one that has gone is not. */
  readonly resolutions = computed(() => {
    const questionDefs = this.VotingService.electionData().ballotInfo?.questionDefs ?? [];
    return asCast(resolutionsOf(questionDefs, this.choices.resolutions));
  });
  readonly hasQuestions = computed(() => this.resolutions().length > 0);
  readonly responseErrorMessage = signal<{ title: string } | undefined>(undefined);

  readonly voteNow = oneAtATime(async () => {
    this.chooseWhatIsShown();
    try {
      await this.VotingService.voteNow(this.settings.voteButtonEnhancements ? this.spinnerText() : undefined);
    } catch (failure) {
      return this.fail(failure);
    }
    if (isTestMode()) return this.fail({ status: NOT_SENT, error: '(test mode)' });
    // The button stays dead until the receipt has come. A move that fails reports that itself.
    await this.$state.go('app.votingComplete').catch(() => undefined);
  });

  constructor() {
    super();
    this.needs(() => this.choices.voter);
  }

  onEnter(): void {
    void this.election.load();
  }

  returnToStep1(): void {
    this.edit('app.voting');
  }

  returnToStep2(): void {
    this.edit('app.votingStep2');
  }

  returnToStep3(): void {
    this.edit('app.votingStep3');
  }

  private edit(step: string): void {
    this.$state.go(step, { isEdit: true });
  }

  /** The host takes no ballot that names too few. */
  private async checkCandidates(): Promise<void> {
    const { ballotInfo } = this.VotingService.electionData();
    if (!ballotInfo || !this.hasCandidates() || allowsCount(ballotInfo, this.candidates().length)) return;
    const message = words('Your choice no longer fits the ballot. Please choose again.');
    await this.dialogs.alert(message, words('The candidates have changed'), 'OK');
    this.returnToStep2();
  }

  private spinnerText(): string {
    return this.texts.getText('Vote.Spinner.Text') || 'loading';
  }

  /** The ballot may have changed since the choices were made. */
  private chooseWhatIsShown(): void {
    this.VotingService.choose({
      election: this.election.value()?.election,
      candidates: this.hasCandidates() ? this.candidates() : [],
      resolutions: this.resolutions(),
    });
  }

  private fail(failure: unknown): void {
    const { error = '', status } = rejection(failure) ?? {};
    const isLost = status !== NOT_SENT && mayHaveActed(failure);
    const reason = status === NOT_SENT ? error : spokenReason(failure);
    const refused = `${this.texts.getText('ResponseErrorMessage.text')} ${reason}`.trim();
    this.responseErrorMessage.set({ title: isLost ? lostAnswerText('ballot') : refused });
  }
}
