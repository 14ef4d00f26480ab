/*
 * Moves a loan on when its status is asked for, without a timer. Once a stage has been told, the
 * next request finishes its work: 'e-documents-pending' becomes 'e-documents-ready' unless the
 * scenario says otherwise. A slow stage yields undefined, keeps its status and is tried again at
 * the next request.
 */
import { book } from '../../activity';
import { Visit } from '../../visit';
import { Loan, Status, loanOf, moveTo } from './loan';
import { fundingAccountsOf, offerFor } from './offer';
import { loanDecision, loanPackage } from './scenarios';

/** Tells the status. A stage at which the credit union is at work is told once, and has passed at the next request. */
export function tellStatus(visit: Visit): { status: Status } {
  const loan = loanOf(visit.member);
  // finishWork may pay out the loan, so it must not run before the stage has been told.
  const next = loan.isStatusTold && finishWork(visit, loan);
  if (next) moveTo(loan, next);
  loan.isStatusTold = true;
  return { status: loan.status };
}

function finishWork(visit: Visit, loan: Loan): Status | undefined {
  switch (loan.status) {
    case 'pending-pre-approval':
      return decide(visit);
    case 'income-documents-uploaded':
      return 'funding-details-pending';
    case 'e-documents-pending':
      return preparePackage(visit);
    case 'cu-documents-pending':
      return payOut(visit, loan);
    default:
      return undefined;
  }
}

function decide({ bank }: Visit): Status | undefined {
  const decision = loanDecision.of(bank);
  if (decision === 'slow') return undefined;
  return decision === 'review' ? 'credit-review' : 'pre-approved';
}

function preparePackage({ bank }: Visit): Status | undefined {
  const outcome = loanPackage.of(bank);
  if (outcome === 'slow') return undefined;
  return outcome === 'failed' ? 'e-documents-failed' : 'e-documents-ready';
}

/**
 * Pays into the first funding account if the loan names none, and books nothing if there is none.
 * The caller then moves the loan to 'funded', on which finishWork does nothing, so later requests
 * do not book the advance again.
 */
function payOut({ member }: Visit, loan: Loan): Status {
  const account = loan.account ?? fundingAccountsOf(member).at(0);
  if (!account) return 'funding-failed';
  book(account, { amount: offerFor(loan).loanAmount, lines: ['Loan advance', 'Tavisk'] });
  return 'funded';
}
