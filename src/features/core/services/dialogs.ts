import { Injectable } from '@angular/core';
import { whenSignInEnds } from '@common/ofMember';
import { Popup, popup } from '@common/popup';

/**
 * The device's own alerts and questions. Where the shell offers none, the app's pop-up asks instead.
 * They settle with the end of the sign-in at the latest, and then nobody has agreed: the next member must not answer for
 * the one before.
 */
@Injectable({ providedIn: 'root' })
export class Dialogs {
  /** The shell can ask in its own way. */
  areNative(): boolean {
    return navigator.notification !== undefined;
  }

  /** Settles when the member has closed the alert. */
  async alert(message: string, title: string, button: string): Promise<void> {
    await this.answerTo({ message, title, buttons: [button] }, (closed) =>
      navigator.notification?.alert(message, () => closed(0), title, button),
    );
  }

  /**
   * Whether the member agrees: presses the second button, unless `yes` is the number of another. The back key never
   * agrees. The labels are a list, or one text with commas.
   */
  async confirm(message: string, title: string, buttons: string | readonly string[], yes = 2): Promise<boolean> {
    const given = typeof buttons === 'object' ? [...buttons] : buttons;
    const labels = typeof given === 'string' ? given.split(',').map((label) => label.trim()) : given;
    const answer = await this.answerTo({ message, title, buttons: labels }, (answered) =>
      navigator.notification?.confirm(message, answered, title, given),
    );
    return answer === yes;
  }

  /** The number of the button. The device's own dialog cannot be taken away; what is pressed in it too late counts for nothing. */
  private answerTo(question: Popup, askNatively: (answered: (button: number) => void) => void): Promise<number> {
    const end = new AbortController();
    const stopFollowing = whenSignInEnds(() => end.abort());
    const answer = new Promise<number>((settle) => {
      end.signal.addEventListener('abort', () => settle(0));
      if (this.areNative()) askNatively(settle);
      else void popup({ ...question, until: end.signal }).then(settle);
    });
    return answer.finally(stopFollowing);
  }
}
