/*
 * Hands out the books of a member and decides who may read or change them. Reading needs a
 * business member; changing also needs a trial, a running registration or days left of a paid
 * month. Both refuse with 403.
 */
import { refusal } from '../../answer';
import { DAY_MS } from '../../days';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Visit } from '../../visit';
import { bakeryBooks, newBooks } from './firstBooks';
import { Books, Enrolment } from './records';

export const booksKept = kept((member: Member) => (member.key === 'bakery' ? bakeryBooks(member) : newBooks(member)));

export function booksOf({ member }: Visit): Books {
  if (!member.business) throw refusal(403);
  return booksKept(member);
}

/** Only a business in its trial, or in a month that it has paid for, may change its books. */
export function booksToChange(visit: Visit): Books {
  const books = booksOf(visit);
  const { enrolment } = books;
  if (!enrolment.inTrial && !isRegistered(enrolment) && !remainingDays(enrolment)) throw refusal(403);
  return books;
}

export function isRegistered({ registerDate, deregisterDate }: Enrolment): boolean {
  return registerDate !== undefined && deregisterDate === undefined;
}

/**
 * Without paidUntil the default 0 gives a negative span, which becomes 0. A part of a day counts
 * as a whole one, so three hours left are 1 day.
 */
export function remainingDays({ paidUntil = 0 }: Enrolment): number {
  return Math.max(0, Math.ceil((paidUntil - Date.now()) / DAY_MS));
}
