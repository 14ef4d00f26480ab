import { Injectable, inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { whenSignInEnds } from '@common/ofMember';
import { popup } from '@common/popup';
import { endedSignIns } from '@common/signInPeriod';
import { withFrench } from '@common/spoken';
import { READ_LIMIT_MS } from '@platform/zqsdk/http';
import { BindingWrites } from './bindingWrites';
import { pendingSignOut } from './pendingSignOut';
import { refusalOf } from './refusal';

const NO_SESSION = 401;

const words = withFrench({
  'Your session has ended, and your request was not carried out. Please log in and try again.':
    'Votre session a pris fin, et votre demande n’a pas été exécutée. Ouvrez une session et réessayez.',
  'Your session has ended. Part of your request may have gone through. Please log in and check before you try again.':
    'Votre session a pris fin. Une partie de votre demande a peut-être été exécutée. Ouvrez une session et vérifiez avant de réessayer.',
  OK: 'OK',
});

/**
 * Tells the member whose session has ended under a write. The screen that sent it cannot: it goes with the sign-in, and
 * its `await` may never end.
 */
@Injectable({ providedIn: 'root' })
export class RefusedWrites {
  private readonly bindingWrites = inject(BindingWrites);
  /** Binding writes of which one call has succeeded. */
  private readonly begun = new WeakSet<object>();
  private signIns = 0;
  private notice?: AbortController;

  constructor() {
    whileAlive('NUV:loginBegun', () => {
      this.signIns++;
      this.notice?.abort();
    });
  }

  /** Takes every write on its way out, and hands its outcome through. */
  follow<T>(answer: Promise<T>): Promise<T> {
    const chain = this.bindingWrites.underWay;
    answer.then(
      () => chain && this.begun.add(chain),
      () => undefined,
    );
    return this.followQuestion(answer);
  }

  /** The same for what is asked on the way to a write: without a session the write is not carried out either. */
  followQuestion<T>(answer: Promise<T>): Promise<T> {
    const chain = this.bindingWrites.underWay;
    const { signIns } = this;
    const endedBefore = endedSignIns();
    const tell = (): void => {
      // Who has left on purpose knows it, and who has come since has asked for nothing.
      if (!pendingSignOut.isMarked() && signIns === this.signIns) void this.tell(!!chain && this.begun.has(chain));
    };
    answer.catch((failure: unknown) => {
      if (refusalOf(failure).status !== NO_SESSION) return;
      if (endedSignIns() !== endedBefore) return tell();
      // The refusal alone proves nothing: the host is being asked who is signed in.
      const stopWaiting = whenSignInEnds(tell);
      setTimeout(stopWaiting, READ_LIMIT_MS);
    });
    return answer;
  }

  private async tell(hasBegun: boolean): Promise<void> {
    if (this.notice) return;
    this.notice = new AbortController();
    const message = hasBegun
      ? words(
          'Your session has ended. Part of your request may have gone through. Please log in and check before you try again.',
        )
      : words('Your session has ended, and your request was not carried out. Please log in and try again.');
    await popup({ message, buttons: [words('OK')], until: this.notice.signal });
    this.notice = undefined;
  }
}
