import { inject, signal } from '@angular/core';
import { Dialogs } from '@core/services/dialogs';
import { BindingKind } from '@core/services/lostAnswers';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { invoicingTexts } from './texts';
import { words } from './words';

/** Each part is the key of a text. */
export interface Question {
  readonly title: string;
  readonly message: string;
  readonly buttons: readonly [stay: string, goOn: string];
}

/** What a screen asks and tells the member, in its texts. Make it while the screen is constructed. */
export class Questions {
  private readonly dialogs = inject(Dialogs);
  private readonly texts = invoicingTexts();

  /** The write whose answer was lost: the screen says that it may have happened. */
  readonly unanswered = signal<BindingKind | undefined>(undefined);

  /** Whether the member wants to go on. `wording` takes the place of the question's own message. */
  async confirm({ title, message, buttons }: Question, wording = this.texts.get(message)): Promise<boolean> {
    const labels = buttons.map((key) => this.texts.get(key));
    try {
      return await this.dialogs.confirm(wording, this.texts.get(title), labels);
    } catch {
      this.tellFailure();
      return false;
    }
  }

  /** Whether the host did it. If not the member is told, who might else leave the screen and lose what was typed. */
  succeedsOrTells(write: BindingKind, request: Promise<unknown>, title?: string): Promise<boolean> {
    const done = request.then(() => true);
    return this.answerOrTells(write, done, title).then(Boolean);
  }

  /** The same for a write whose answer is needed. */
  async answerOrTells<T>(write: BindingKind, request: Promise<T>, title?: string): Promise<T | undefined> {
    this.unanswered.set(undefined);
    try {
      return await request;
    } catch (failure) {
      if (mayHaveActed(failure)) this.unanswered.set(write);
      else this.tellFailure(title);
      return undefined;
    }
  }

  /** For what was a draft when it was opened. */
  async tellNoDraft(message: string): Promise<void> {
    await this.dialogs.alert(message, words('No longer a draft'), this.texts.get('errorDialogOk'));
  }

  /** Whether what the host has been given for the draft meanwhile may go: by a computer, or by a try whose answer was lost. */
  mayReplace(): Promise<boolean> {
    const message = words(
      'This draft has changed since you opened it, elsewhere or by your own last try. Replace it with what you see here?',
    );
    return this.dialogs.confirm(message, words('Draft has changed'), [words('Cancel'), words('Replace')]);
  }

  tellFailure(title = 'errorDialogGeneric', message = this.texts.get('errorDialogMsg')): void {
    void this.dialogs.alert(message, this.texts.get(title), this.texts.get('errorDialogOk'));
  }
}
