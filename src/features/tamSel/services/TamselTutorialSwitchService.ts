import { Injectable, inject, signal } from '@angular/core';
import { LocalStorage } from '@core/services/localStorage';

const KEY = 'tutorialIsShown';

/** Whether the tutorial shows: now, and at the next visit. The choice is the device's, whoever signs in. */
@Injectable({ providedIn: 'root' })
export class TamselTutorialSwitchService {
  private readonly storage = inject(LocalStorage);
  private readonly tutorialIsShown = signal(true);

  getTutorialIsShown(): boolean {
    return this.tutorialIsShown();
  }

  setTutorialIsShown(isShown: boolean): void {
    this.tutorialIsShown.set(isShown);
  }

  /** Null before the first visit. */
  getLocalStorageValue(): boolean | null {
    const stored = this.storage.get(KEY);
    return stored === undefined ? null : stored === 'true';
  }

  setLocalStorageValue(isShown: boolean): void {
    this.storage.set(KEY, isShown);
    this.tutorialIsShown.set(isShown);
  }
}
