import { Injectable } from '@angular/core';
import { Card, changedLocks } from './card';

@Injectable({ providedIn: 'root' })
export class TamselCardJsonService {
  /** What the member has changed, and nothing else, as the host takes it. */
  assembleCardJson({ PAN, nickname, locks }: Card, loaded: Card): string {
    return JSON.stringify({
      PAN,
      nickname: nickname === loaded.nickname ? undefined : nickname,
      locks: changedLocks(locks, loaded.locks).map((type) => ({ type, value: locks[type].locked ? 'L' : 'U' })),
    });
  }
}
