type Stage = `app.lending.${string}`;

/** In the order in which an application passes them. */
const STAGES: Readonly<Record<Stage, readonly string[]>> = {
  'app.lending.application': ['new-application'],
  'app.lending.offer': ['pending-pre-approval', 'pre-approved', 'credit-review'],
  'app.lending.incomeverification': ['income-documents-pending'],
  'app.lending.incomeverification-success': ['income-documents-uploaded', 'income-documents-failed'],
  'app.lending.funding.fundingdetails': ['funding-details-pending'],
  'app.lending.edoc': ['e-documents-pending', 'e-documents-ready', 'e-documents-failed'],
  'app.lending.complete': ['cu-documents-pending', 'funding-failed'],
};
const ORDER = Object.keys(STAGES) as Stage[];

/** A member without an application, with a funded one, or with one in a stage unknown here may start anew. */
export function stageOf(status = ''): Stage {
  return ORDER.find((state) => STAGES[state].includes(status)) ?? 'app.lending.start';
}

/** Whether an application of that status has left the state's stage behind. */
export function isPast(state: string, status: string): boolean {
  return ORDER.findIndex((one) => STAGES[one].includes(status)) > ORDER.findIndex((one) => one === state);
}
