import { kept } from './kept';
import { Account, Member } from './members';

/** A payment that has not left its account, since another signer must approve it first. */
export interface Held {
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
