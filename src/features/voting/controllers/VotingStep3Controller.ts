/*
 * Lets the member answer the ballot's resolutions on a local copy, seeded from the loaded election
 * and the stored choices. Taps change that copy alone; it reaches the voting service through
 * `chosen()`, which the base class calls when the member goes on, goes back or leaves. Header text
 * and resolution texts are fetched separately, so the questions do not wait for them.
 */
import { Component, computed, inject, linkedSignal, signal, untracked } from '@angular/core';
import { modalOpener } from '@common/modalOpener';
import { oneAtATime } from '@common/oneAtATime';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { RichText } from '@core/directives/richText';
import { Choice } from '@core/forms/choice';
import { NuvSegments } from '@core/forms/nuvSegments';
import { onHost } from '@core/services/hostHttp';
import { PdfViewer } from '@core/services/pdfViewer';
import { ContentModal } from '../directives/contentModal';
import { ResolutionHeader } from '../directives/resolutionHeader';
import { VotingFooter } from '../directives/votingFooter';
import { Choices } from '../services/ballotRecords';
import { Preference, Resolution, resolutionsOf } from '../services/resolutions';
import { VotingContent, contentAddress, isPdf } from '../services/VotingContent';
import { BallotStep } from './ballotStep';

/** The member answers the special resolutions with Yes or No, or leaves them open. */
@Component({
  selector: 'nuv-voting-step3',
  templateUrl: '../html/votingStep3.html',
  styleUrl: '../html/votingStep3.css',
  imports: [NuvBar, NuvListState, NuvSegments, ResolutionHeader, RichText, VotingFooter],
})
export class VotingStep3Controller extends BallotStep {
  private readonly content = inject(VotingContent);
  private readonly pdfViewer = inject(PdfViewer);
  private readonly openModal = modalOpener();

  readonly title = this.texts.get('StepResolution.Progress.Title');
  readonly preferences: readonly Choice<Preference>[] = [
    { value: 'Yes', label: this.texts.get('answerKey.Y') },
    { value: 'No', label: this.texts.get('answerKey.N') },
  ];
  readonly resolutionHeader = signal('');
  /**
   * The candidate step drops out of a shorter ballot: with four steps this is step 3, otherwise
   * step 2, also while the count is still undefined.
   */
  readonly stepCurrent = computed(() => (this.stepCount() === 4 ? 3 : 2));
  /**
   * A new load rebuilds the list from the stored answers. These are read untracked, because
   * storing a choice would otherwise rebuild the list under the member's hands.
   */
  readonly questions = linkedSignal(() => {
    const questionDefs = this.election.value()?.ballotInfo.questionDefs ?? [];
    return resolutionsOf(questionDefs, untracked(this.VotingService.choices).resolutions);
  });
  readonly clearSelectionDisable = computed(() => !this.questions().some(({ answer }) => answer));

  /**
   * A PDF goes to the viewer and opens no dialog. Other content is fetched first, so the dialog
   * opens with its text already there.
   */
  readonly showResolution = oneAtATime(async ({ questionText, questionDescriptionCPath }: Resolution) => {
    const address = contentAddress(questionDescriptionCPath);
    if (isPdf(address)) return this.pdfViewer.show(address);
    const content = await this.content.getContent(address);
    this.openModal(ContentModal, { title: this.title, heading: questionText, content });
  });

  constructor() {
    super();
    void this.loadHeader();
  }

  /**
   * Replaces the list and the changed entry instead of writing into them, since the signal
   * notifies its readers only for a new reference.
   */
  updateQuestion(id: string | number, answer: Preference): void {
    this.questions.update((questions) => questions.map((one) => (one.id === id ? { ...one, answer } : one)));
  }

  resetQuestions(): void {
    this.questions.update((questions) => questions.map((one) => ({ ...one, answer: null })));
  }

  /**
   * Open answers do not hold the member back: `save()` fails here only while no election is
   * loaded.
   */
  votingStep4(): void {
    if (this.save()) this.$state.go('app.votingStep4');
  }

  protected chosen(): Partial<Choices> {
    return { resolutions: this.questions() };
  }

  private async loadHeader(): Promise<void> {
    const path = this.texts.get('MobileApp.StepResolution.Instructions.Resource');
    if (path) this.resolutionHeader.set(await this.content.getContent(onHost(path)));
  }
}
