/*
 * Declares the choices by which a tester steers the lending simulation. Most are only read, per
 * bank, by the operations they affect; loanStatus acts at once, when it is chosen.
 */
import { scenario } from '../../scenario';
import { STATUSES, Status, beginAt } from './loan';

export const loanStatus = scenario({
  label: 'Loan: put at status',
  choices: Object.fromEntries(STATUSES.map((status) => [status, status])) as Record<Status, string>,
  // Each member gets a fresh loan, so earlier documents, form entries and envelope are gone.
  onChosen: (bank, status) => bank.members.forEach((member) => beginAt(member, status)),
});

export const loanDeclarations = scenario({
  label: 'Loan: declarations',
  choices: { asked: 'asked', none: 'not asked' },
});

/**
 * The brisk label describes BRISK_POLLING in texts.ts, 0.2 s and 60 s, so the two must change
 * together.
 */
export const loanPolling = scenario({
  label: 'Loan: the app asks for news',
  choices: { usual: 'every 2 s, for 10 s', brisk: 'five times a second, for a minute' },
});

export const loanDecision = scenario({
  label: 'Loan: decision',
  choices: { offer: 'an offer', review: 'credit review', slow: 'takes too long', refused: 'submission refused' },
});

export const loanUpload = scenario({
  label: 'Loan: income documents',
  choices: { received: 'received', firstFails: 'the first of each upload fails', refused: 'refused' },
});

export const loanPackage = scenario({
  label: 'Loan: documents to sign',
  choices: { ready: 'ready', slow: 'take too long', failed: 'failed', expired: 'expired' },
});
