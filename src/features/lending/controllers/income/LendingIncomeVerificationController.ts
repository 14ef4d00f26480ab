/*
 * Takes in a member's income documents and hands them to the host. One IncomeDocuments object,
 * built from limits read out of the settings, holds the files and what became of them; the photo,
 * file and upload actions all work on it. The messages are computed from its state, obstacles
 * first and upload results after them. Confirming sends no files: it asks the host for a status,
 * and that status decides the next screen.
 */
import { Component, computed, inject } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { displayLocale } from '@common/displayLocale';
import { oneAtATime } from '@common/oneAtATime';
import { isAndroid } from '@common/platform';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { Colon } from '@core/filters/colon';
import { NuvProblems, Problem } from '@core/forms';
import { Camera } from '@core/services/camera';
import { ScreenLifecycle } from '@navigation/state';
import { LendingFooter } from '../../directives/lendingFooter';
import { lendingHandleNav } from '../../directives/lendingHandleNav';
import { IncomeDocuments, Limits, Obstacle } from '../../services/incomeDocuments';
import { lendingMoves } from '../../services/lendingMoves';
import { lendingProperties } from '../../services/lendingProperties';
import { ServiceLending } from '../../services/serviceLending';

/**
 * The order here is the order of the messages, whatever order the obstacles are reported in.
 */
const OBSTACLES: readonly (readonly [Obstacle, key: string])[] = [
  ['maxFileSizeError', 'ExceedMaxFileSize.Error.Message'],
  ['maxFileNumberError', 'NumberOfFiles.Error.Message'],
  ['fileTypeError', 'FileFormat.Error.Message'],
];

const MEGABYTE = 1024 * 1024;

/** The member sends proof of income, as photos or files, and confirms once the host has them all. */
@Component({
  selector: 'nuv-lending-income-verification',
  templateUrl: '../../html/income/lending-income-verification.html',
  styleUrl: '../../html/income/lending-income-verification.css',
  imports: [Colon, LendingFooter, NuvBar, NuvIcon, NuvLeftOut, NuvProblems],
})
export class LendingIncomeVerificationController implements ScreenLifecycle {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly camera = inject(Camera);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties('Lending.Income');
  readonly errorTitle = lendingProperties().get('Error.Title');
  readonly offersCamera = isAndroid();
  /**
   * Has to stand before documents, whose initializer reads it.
   */
  private readonly limits = limits();
  readonly documents = new IncomeDocuments(this.limits, this.$serviceLending);

  readonly problems = computed((): Problem[] => {
    const met = OBSTACLES.filter(([obstacle]) => this.documents.obstacles().includes(obstacle));
    const obstacles = met.map(([, key]) => inForce(this.texts.get(key), this.limits));
    const messages = [...obstacles, ...this.uploadMessages()];
    return messages.map((message) => ({ message }));
  });

  readonly startCamera = oneAtATime(async () => {
    const photo = await this.camera.takePhoto();
    if (photo) this.documents.addPhoto(photo);
  });

  readonly uploadFiles = lendingHandleNav(() => this.documents.uploadFiles(), { disableLoadingOverlay: true });

  /**
   * Naming a step leaves the loading cover off by default in lendingHandleNav.
   */
  readonly submitIV = lendingHandleNav(
    async () => {
      const { status } = await this.$serviceLending.submitCompletedIncomeVerification();
      await this.moves.goOn(status);
    },
    { step: 'loanDocuments' },
  );

  onEnter(): void {
    void this.moves.underCover(this.documents.load());
  }

  startFile(chooser: HTMLInputElement): void {
    chooser.click();
  }

  selectFile(chooser: HTMLInputElement): void {
    // The files are copied first, since clearing the input empties its own list.
    void this.documents.addFiles(Array.from(chooser.files ?? []));
    // Otherwise choosing the same file again would be no change.
    chooser.value = '';
  }

  /** The host's own reasons say more than that something has failed. */
  private uploadMessages(): string[] {
    const reasons = this.documents.serverErrorMsgs();
    // Escaped, so that a "<" in the host's words shows as a character.
    if (reasons.length) return reasons.map(escapeMarkup);
    if (this.documents.hasSingleUploadFailed()) return [this.texts.get('SingleUploadFail.Error.Message')];
    return this.documents.hasMultipleUploadFailed() ? [this.texts.get('MultipleUploadFail.Error.Message')] : [];
  }
}

/** The text names a size of its own, and the one that holds is a setting. */
function inForce(text: string, { bytes }: Limits): string {
  // Rounded down to one decimal, so the text does not promise more than the limit: 2,000,000 bytes
  // are about 1.907 and give 1.9.
  const megabytes = Math.floor((bytes / MEGABYTE) * 10) / 10;
  // Only the first number before MB or Mo is replaced, and the unit stays: with a limit of 1.5, "2
  // MB" becomes "1.5 MB" in English. A text without such a number is returned unchanged.
  return text.replace(/\d+([.,]\d+)?(?=\s*M[Bo]\b)/, megabytes.toLocaleString(displayLocale()));
}

function limits(): Limits {
  const settings = lendingProperties('LENDING.IV.FILE');
  return {
    count: settings.number('MAXNUM', 3),
    bytes: settings.number('MAXSIZE', 2 * MEGABYTE),
    mediaTypes: settings.list('ACCEPT'),
  };
}
