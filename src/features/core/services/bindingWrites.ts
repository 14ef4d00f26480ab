import { Injectable, inject } from '@angular/core';
import { showBusy } from '@common/busy';
import { ofMember, whenSignInEnds } from '@common/ofMember';
import { pause } from '@common/pause';
import { isAgreed } from '@common/popup';
import { guardPage } from '@common/secondTap';
import { memberValue } from '@common/signInPeriod';
import { withFrench } from '@common/spoken';
import { Navigation } from '@navigation/navigation';
import { READ_LIMIT_MS, noAnswer } from '@platform/zqsdk/http';
import { BindingKind, lostAnswerText } from './lostAnswers';
import { mayHaveActed } from './mayHaveActed';
import { stopsWaiting } from './stopWaiting';
import { UnseenOutcomes } from './unseenOutcomes';

const words = withFrench({
  'One moment, please': 'Un instant, s’il vous plaît',
  Cancel: 'Annuler',
  'Go On': 'Continuer',
});

interface Write {
  readonly isOver: AbortController;
  isGivenUp: boolean;
}

/** Writes that must not happen twice, one at a time. Services reach them through `MemberSdkAdapter.binding`. */
@Injectable({ providedIn: 'root' })
export class BindingWrites {
  private readonly navigation = inject(Navigation);
  private readonly unseenOutcomes = inject(UnseenOutcomes);
  /** The kinds of which an answer was lost under this sign-in. */
  private readonly lost = memberValue<readonly BindingKind[]>([]);
  private current?: Write;

  /** Stands for the write under way, which may be a chain of calls. */
  get underWay(): object | undefined {
    return this.current;
  }

  run<T>(kind: BindingKind, send: () => Promise<T>, waitingText = words('One moment, please')): Promise<T> {
    if (this.current) return send();
    const write: Write = { isOver: new AbortController(), isGivenUp: false };
    const end = (): void => {
      this.current = undefined;
      stopFollowing();
      write.isOver.abort();
    };
    const stopFollowing = whenSignInEnds(end);
    this.current = write;
    this.navigation.holdScreen(write.isOver.signal);
    return this.unseenOutcomes.follow(kind, this.attempt(kind, send, write, waitingText), write).finally(() => {
      end();
      guardPage();
    });
  }

  /**
   * Every answer to a call passes here. Once the member has stopped waiting, those of the write never settle:
   * nobody would see the rest of its chain go out.
   */
  handOver<T>(answer: Promise<T>): Promise<T> {
    const write = this.current;
    return answer.finally(() => (write?.isGivenUp ? new Promise<never>(() => undefined) : undefined));
  }

  private async attempt<T>(kind: BindingKind, send: () => Promise<T>, write: Write, waitingText: string): Promise<T> {
    const until = write.isOver.signal;
    if (this.lost().includes(kind)) {
      const buttons = [words('Cancel'), words('Go On')];
      if (!(await ofMember(isAgreed({ message: lostAnswerText(kind), buttons, until })))) throw noAnswer();
      this.lost.update((kinds) => kinds.filter((one) => one !== kind));
    }
    until.addEventListener('abort', showBusy(waitingText));
    try {
      return await Promise.race([ofMember(send()), this.givenUp(write)]);
    } catch (failure) {
      if (mayHaveActed(failure)) this.lost.update((kinds) => [...kinds, kind]);
      throw failure;
    }
  }

  /** Fails as a lost answer does when the member has stopped waiting, which is offered now and then. */
  private async givenUp(write: Write): Promise<never> {
    const until = write.isOver.signal;
    do {
      await pause(READ_LIMIT_MS);
      if (until.aborted) return new Promise<never>(() => undefined);
    } while (!(await stopsWaiting(until)));
    write.isGivenUp = true;
    throw noAnswer();
  }
}
