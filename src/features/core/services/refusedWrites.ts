import { Injectable, inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { whenSignInEnds } from '@common/ofMember';
import { endedSignIns } from '@common/signInPeriod';
import { withFrench } from '@common/spoken';
import { READ_LIMIT_MS } from '@platform/zqsdk/http';
import { BindingWrites } from './bindingWrites';
import { tellUntilAnswered } from './notice';
import { pendingSignOut } from './pendingSignOut';
import { refusalOf } from './refusal';
import { UnseenOutcomes } from './unseenOutcomes';

const NO_SESSION = 401;

const words = withFrench({
  'Your session has ended, and your request was not carried out. Please log in and try again.':
    'Votre session a pris fin, et votre demande n’a pas été exécutée. Ouvrez une session et réessayez.',
  'Your session has ended. Part of your request may have gone through. Please log in and check before you try again.':
    'Votre session a pris fin. Une partie de votre demande a peut-être été exécutée. Ouvrez une session et vérifiez avant de réessayer.',
});

/**
 * Tells the member whose session has ended under a write. The screen that sent it cannot: it goes with the sign-in, and
 * its `await` may never end.
 */
@Injectable({ providedIn: 'root' })
export class RefusedWrites {
  private readonly bindingWrites = inject(BindingWrites);
  private readonly unseenOutcomes = inject(UnseenOutcomes);
  /** Binding writes of which one call has succeeded. */
  private readonly begun = new WeakSet<object>();
  private signIns = 0;

  constructor() {
    whileAlive('NUV:loginBegun', () => this.signIns++);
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
      if (!pendingSignOut.isMarked() && signIns === this.signIns)
        void tellUntilAnswered(notice(!!chain && this.begun.has(chain)));
    };
    answer.catch((failure: unknown) => {
      if (refusalOf(failure).status !== NO_SESSION) return;
      // Of a binding write that was on its way then, the member knows already that it has to be checked.
      if (endedSignIns() !== endedBefore) return chain ? undefined : tell();
      if (chain) this.unseenOutcomes.close(chain);
      // The refusal alone proves nothing: the host is being asked who is signed in.
      const stopWaiting = whenSignInEnds(tell);
      setTimeout(stopWaiting, READ_LIMIT_MS);
    });
    return answer;
  }
}

function notice(hasBegun: boolean): string {
  return hasBegun
    ? words(
        'Your session has ended. Part of your request may have gone through. Please log in and check before you try again.',
      )
    : words('Your session has ended, and your request was not carried out. Please log in and try again.');
}
