import { Injectable, inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { onPause, onResume } from '@common/onResume';
import { BindingKind, isBindingKind, lostAnswerText } from './lostAnswers';
import { LocalStorage } from './localStorage';
import { mayHaveActed } from './mayHaveActed';
import { tellUntilAnswered } from './notice';
import { refusalOf } from './refusal';

const KEY = 'unseenOutcomes';
const NO_SESSION = 401;
/** Whoever has had a receipt before their eyes for so long has seen it. */
const SEEN_MS = 1000;

/**
 * The kinds of writes whose outcome the member may not know: they are on their way, their answer was lost, or it has come
 * while nobody looked. Once the sign-in ends under them, whoever holds the phone is told what to check, and so they are at
 * the next start where the phone has closed the app.
 */
@Injectable({ providedIn: 'root' })
export class UnseenOutcomes {
  private readonly $localStorage = inject(LocalStorage);
  private readonly open = new Map<object, BindingKind>(this.stored().map((kind) => [{}, kind]));
  private inFrontSince = 0;

  constructor() {
    onPause(() => (this.inFrontSince = Infinity));
    onResume(() => (this.inFrontSince = Date.now()));
  }

  /** For the frame to call while it is constructed. The page on which a terminal is paid has no room for more words. */
  keepTelling(): void {
    whileAlive('NUV:logout', () => void this.tell());
    void this.tell();
  }

  /** Hands the outcome through. */
  follow<T>(kind: BindingKind, outcome: Promise<T>, write: object = {}): Promise<T> {
    this.open.set(write, kind);
    this.store();
    const upToThis = this.ofKind(kind);
    outcome.then(
      // Whoever sees that this one has gone through knows of those before it.
      () => upToThis.forEach((one) => this.closeOnceSeen(one)),
      (failure: unknown) => {
        // A lost answer stays unknown.
        if (refusalOf(failure).status === NO_SESSION) this.close(write);
        else if (!mayHaveActed(failure)) this.closeOnceSeen(write);
      },
    );
    return outcome;
  }

  /** The member leaves, and knows what the screens have said. */
  forget(): void {
    this.open.clear();
    this.store();
  }

  /** The member knows the outcome, or is told of it by somebody else. */
  close(write: object): void {
    if (this.open.delete(write)) this.store();
  }

  private closeOnceSeen(write: object): void {
    setTimeout(() => {
      if (Date.now() - this.inFrontSince < SEEN_MS) this.closeOnceSeen(write);
      else this.close(write);
    }, SEEN_MS);
  }

  private async tell(): Promise<void> {
    for (const kind of new Set(this.open.values())) {
      await tellUntilAnswered(lostAnswerText(kind));
      this.ofKind(kind).forEach((write) => this.close(write));
    }
  }

  private ofKind(kind: BindingKind): object[] {
    return [...this.open.keys()].filter((write) => this.open.get(write) === kind);
  }

  private store(): void {
    this.$localStorage.set(KEY, [...this.open.values()]);
  }

  private stored(): BindingKind[] {
    return this.$localStorage.get(KEY, '').split(',').filter(isBindingKind);
  }
}
