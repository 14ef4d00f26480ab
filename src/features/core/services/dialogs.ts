import { Injectable } from '@angular/core';
import { popup } from '@common/popup';

/** The device's own alerts and questions. Where the shell offers none, the app's pop-up asks instead. */
@Injectable({ providedIn: 'root' })
export class Dialogs {
  /** The shell can ask in its own way. */
  areNative(): boolean {
    return navigator.notification !== undefined;
  }

  /** Settles when the member has closed the alert. */
  alert(message: string, title: string, button: string): Promise<void> {
    const { notification } = navigator;
    if (!notification) return popup({ message, title, buttons: [button] }).then(() => undefined);
    return new Promise((closed) => notification.alert(message, closed, title, button));
  }

  /** The number of the chosen button, counted from 1; 0 without a choice. The labels are a list, or one text with commas. */
  confirm(message: string, title: string, buttons: string | readonly string[]): Promise<number> {
    const { notification } = navigator;
    const given = typeof buttons === 'object' ? [...buttons] : buttons;
    const labels = typeof given === 'string' ? given.split(',').map((label) => label.trim()) : given;
    if (!notification) return popup({ message, title, buttons: labels });
    return new Promise((answered) => notification.confirm(message, answered, title, given));
  }
}
