import { kept } from './kept';
import { Account, Member } from './members';

/** What a transaction that waits for approval may hold beside its amount. */
export interface Terms {
  readonly charge?: number;
  readonly memo?: string;
  /** Without it the transaction is carried out as soon as it is approved. */
  readonly startsInDays?: number;
  readonly recurs?: { readonly frequencyType: string; readonly frequency: number };
  /** Of one that recurs. */
  readonly endsInDays?: number;
}

/** A payment that has not left its account, since another signer must approve it first. */
export interface Held extends Terms {
  readonly number: string;
  readonly type: 'PayBill' | 'KVRTFulfillMoneyRequest';
  readonly from: Account;
  /** Who is to be paid. */
  readonly to: string;
  readonly amount: number;
}

export const heldOf = kept<Member, Held[]>(() => []);

/** The bakery's payments take two signatures. */
export function needsApproval(member: Member): boolean {
  return member.key === 'bakery';
}

export function holdForApproval(member: Member, payment: Omit<Held, 'number'>): Held {
  const held = { ...payment, number: `P${member.number}${String(heldOf(member).length + 1).padStart(3, '0')}` };
  heldOf(member).push(held);
  return held;
}
