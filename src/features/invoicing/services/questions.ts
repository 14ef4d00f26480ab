import { inject } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { succeeds } from '@common/outcomes';
import { Dialogs } from '@core/services/dialogs';
import { invoicingTexts } from './texts';

const GO_ON = 2;

/** Each part is the key of a text. */
export interface Question {
  readonly title: string;
  readonly message: string;
  readonly buttons: readonly [stay: string, goOn: string];
}

/** The device's dialogs, in a screen's texts. Make it while the screen is constructed. */
export class Questions {
  private readonly dialogs = inject(Dialogs);
  private readonly texts = invoicingTexts();

  /** Whether the member wants to go on. `wording` takes the place of the question's own message. */
  async confirm({ title, message, buttons }: Question, wording = this.texts.get(message)): Promise<boolean> {
    const labels = buttons.map((key) => this.texts.get(key));
    try {
      return (await ofMember(this.dialogs.confirm(wording, this.texts.get(title), labels))) === GO_ON;
    } catch {
      this.tellFailure();
      return false;
    }
  }

  /** Whether the host did it. If not the member is told, who might else leave the screen and lose what was typed. */
  async succeedsOrTells(request: Promise<unknown>, title?: string): Promise<boolean> {
    const isDone = await succeeds(request);
    if (!isDone) this.tellFailure(title);
    return isDone;
  }

  tellFailure(title = 'errorDialogGeneric'): void {
    void this.dialogs.alert(this.texts.get('errorDialogMsg'), this.texts.get(title), this.texts.get('errorDialogOk'));
  }
}
