import { lenient, optional, record, rows, shownText, text } from '@common/shape';

/** Cash machines, points of sale, and anything outside Canada. */
const BLOCK_TYPES = ['ATM', 'POS', 'INT'] as const;
/** In the order in which they are shown and sent. "CRD" stops every use of the card. */
export const LOCK_TYPES = ['CRD', ...BLOCK_TYPES] as const;

export type LockType = (typeof LOCK_TYPES)[number];

export interface Lock {
  readonly locked: boolean;
}

export type Locks = Readonly<Record<LockType, Lock>>;

/** What the member can change of a card. */
export interface CardSettings {
  readonly nickname: string;
  readonly locks: Locks;
}

export interface Card extends CardSettings {
  /** Its place in the host's list, from 1. Routes name a card by it, so that no address holds the number. */
  readonly id: number;
  readonly PAN: string;
  readonly shorthand: string;
}

const lockEntry = record({ lockType: lenient(text), lockStatus: lenient(text) });
/** A card that has never been locked may come without locks. */
const cardsList = rows(record({ PAN: text, nickname: shownText, locks: optional(rows(lockEntry), []) }));

/** The cards of the host's answer, in its order. */
export function cardsOf(answer: unknown): Card[] {
  return cardsList(answer).map((entry, index) => ({
    ...entry,
    id: index + 1,
    shorthand: shorthandOf(entry.PAN),
    locks: locksOf(entry.locks),
  }));
}

/** The first entry of a type decides; without one the lock is off. */
export function locksOf(entries: readonly ReturnType<typeof lockEntry>[]): Locks {
  const lock = (type: LockType): Lock => ({
    locked: entries.find(({ lockType }) => lockType === type)?.lockStatus === 'L',
  });
  return { CRD: lock('CRD'), ATM: lock('ATM'), POS: lock('POS'), INT: lock('INT') };
}

export function shorthandOf(PAN: string): string {
  return PAN.slice(-4);
}

/** The locks that matter now: the blocks of a locked card wait until it is unlocked. */
export function locksInForce(locks: Locks): LockType[] {
  return locks.CRD.locked ? ['CRD'] : BLOCK_TYPES.filter((type) => locks[type].locked);
}

export function changedLocks(edited: Locks, loaded: Locks): LockType[] {
  return LOCK_TYPES.filter((type) => edited[type].locked !== loaded[type].locked);
}

export function differs(edited: CardSettings, loaded: CardSettings): boolean {
  return edited.nickname !== loaded.nickname || changedLocks(edited.locks, loaded.locks).length > 0;
}
