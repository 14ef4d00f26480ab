/*
 * Lists a member's debit cards and changes their locks and nicknames. Both methods start from
 * cardsOf: the list turns its cards into answers, while changeCard alters the card objects in
 * place. The scenario is read at the moment of each change and decides whether a valid change is
 * made.
 */
import { refusal } from '../answer';
import { HostFeature } from '../feature';
import { kept } from '../kept';
import { Member, MemberKey } from '../members';
import { Query } from '../method';
import { scenario } from '../scenario';
import { Visit } from '../visit';

/**
 * The answer lists each of these types in this order, whether its lock is on or off. A change of
 * any other type fails.
 */
const LOCK_TYPES = ['CRD', 'ATM', 'POS', 'INT'];
const NICKNAME = /^[^|\\";,&=<>]{0,25}$/;

interface Card {
  readonly PAN: string;
  nickname: string;
  /** The types of the locks that are on. */
  readonly locked: Set<string>;
}

interface LockChange {
  readonly type: string;
  readonly value: 'L' | 'U';
}

/** Noah has no card. */
const CARDS: Partial<Record<MemberKey, readonly (readonly [nickname: string, ...locked: string[]])[]>> = {
  anna: [['Everyday card'], ['Spare card', 'CRD', 'INT'], ['Household card', 'ATM', 'INT']],
  bakery: [['Shop card', 'ATM']],
  florist: [['Market card']],
  maximilian: Array.from({ length: 12 }, (_, i) => [`Card of the grandchild ${i + 1}`]),
  olivia: [['', 'CRD']],
};

/**
 * The card number ends in the member's number plus 617 times the card's place: number 1001 gives
 * 1618 for the first card and 2235 for the second. Changes are written into these objects, so they
 * last only as long as the same array is handed out again.
 */
const cardsOf = kept(({ key, number }: Member): Card[] =>
  (CARDS[key] ?? []).map(([nickname, ...locked], i) => ({
    PAN: `58190000${number}${Number(number) + 617 * (i + 1)}`,
    nickname,
    locked: new Set(locked),
  })),
);

const refusing = scenario({
  label: 'Changes of card locks',
  choices: { none: 'are made', ATM: 'are made, but not for ATMs', all: 'are all refused' },
});

/** Debit cards and their locks. */
export const tamSel: HostFeature = {
  methods: {
    '/rest/tamsel/cardsList': { get: ({ member }) => cardsOf(member).map(toAnswer) },
    '/rest/tamsel/cardLock': { add: changeCard },
  },
  texts: { Tamsel: { files: ['tamSel/data/tamsel-text'] } },
  scenarios: { cardLocks: refusing },
};

function toAnswer({ PAN, nickname, locked }: Card) {
  const locks = LOCK_TYPES.map((lockType) => ({ lockType, lockStatus: locked.has(lockType) ? 'L' : 'U' }));
  return { PAN, nickname, locks };
}

/** Each change is made or refused by itself, and has an entry of its own in the answer. */
function changeCard({ member, bank }: Visit, { PAN, nickname, locks }: Query) {
  const card = cardsOf(member).find((one) => one.PAN === PAN);
  if (!card) throw refusal(404);
  // One malformed entry refuses the whole request before anything is changed. A well-formed entry
  // of an unknown type fails only by itself.
  if (!Array.isArray(locks) || !locks.every(isLockChange)) throw refusal(400);

  const attempt = (change: string, isValid: boolean, make: () => unknown) => {
    // Under the choice ATM only the change named ATM is held back; under all, the nickname fails
    // too.
    const isMade = isValid && !['all', change].includes(refusing.of(bank));
    if (isMade) make();
    return { change, resultStatus: isMade ? 'success' : 'fail' };
  };
  const results = locks.map(({ type, value }) =>
    attempt(type, LOCK_TYPES.includes(type), () => (value === 'L' ? card.locked.add(type) : card.locked.delete(type))),
  );
  // Without a nickname in the request there is no entry for it; otherwise its entry comes last,
  // after those of the locks.
  if (typeof nickname === 'string') {
    results.push(attempt('nickname', NICKNAME.test(nickname), () => (card.nickname = nickname)));
  }
  return results;
}

function isLockChange(entry: Query | null): entry is Query & LockChange {
  return typeof entry?.type === 'string' && (entry.value === 'L' || entry.value === 'U');
}
