import { inject } from '@angular/core';
import { Navigation } from '@navigation/navigation';

/** In the order in which an application passes them. */
const STAGES: Readonly<Record<string, readonly string[]>> = {
  'app.lending.application': ['new-application'],
  'app.lending.offer': ['pending-pre-approval', 'pre-approved', 'credit-review'],
  'app.lending.incomeverification': ['income-documents-pending'],
  'app.lending.incomeverification-success': ['income-documents-uploaded', 'income-documents-failed'],
  'app.lending.funding.fundingdetails': ['funding-details-pending'],
  'app.lending.edoc': ['e-documents-pending', 'e-documents-ready', 'e-documents-failed'],
  'app.lending.complete': ['cu-documents-pending', 'funding-failed'],
};

/** Opens the screen of the stage that the host reports. Make it while a screen is constructed. */
export class ServiceLendingRouter {
  private readonly navigation = inject(Navigation);

  /** A member without an application, with a funded one, or with one in a stage unknown here may start anew. */
  sendRedirect(status = ''): Promise<void> {
    const stage = Object.keys(STAGES).find((state) => STAGES[state].includes(status));
    return this.navigation.openAnew(stage ?? 'app.lending.start');
  }
}

/** Whether an application of that status has left the state's stage behind. */
export function isPast(state: string, status: string): boolean {
  const states = Object.keys(STAGES);
  return states.findIndex((one) => STAGES[one].includes(status)) > states.indexOf(state);
}
