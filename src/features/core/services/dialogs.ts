import { Injectable } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { popup } from '@common/popup';

/**
 * The device's own alerts and questions. Where the shell offers none, the app's pop-up asks instead.
 * They may outlast the sign-in, and then never settle: the next member must not answer for the one before.
 */
@Injectable({ providedIn: 'root' })
export class Dialogs {
  /** The shell can ask in its own way. */
  areNative(): boolean {
    return navigator.notification !== undefined;
  }

  /** Settles when the member has closed the alert. */
  alert(message: string, title: string, button: string): Promise<void> {
    const { notification } = navigator;
    if (!notification) return ofMember(popup({ message, title, buttons: [button] }).then(() => undefined));
    return ofMember(new Promise((closed) => notification.alert(message, closed, title, button)));
  }

  /**
   * Whether the member agrees: presses the second button, unless `yes` is the number of another. The back key never
   * agrees. The labels are a list, or one text with commas.
   */
  async confirm(message: string, title: string, buttons: string | readonly string[], yes = 2): Promise<boolean> {
    const { notification } = navigator;
    const given = typeof buttons === 'object' ? [...buttons] : buttons;
    const labels = typeof given === 'string' ? given.split(',').map((label) => label.trim()) : given;
    const answer = notification
      ? new Promise((answered) => notification.confirm(message, answered, title, given))
      : popup({ message, title, buttons: labels });
    return (await ofMember(answer)) === yes;
  }
}
