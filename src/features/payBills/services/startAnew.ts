import { ErrorHandler, inject } from '@angular/core';
import { Navigation } from '@navigation/navigation';

export const MISSING_VENDOR = 'ERR-PB-001 :: No vendor information available to add as payee...';
export const MISSING_PAYEE = 'ERR-PB-003 :: No data available to add payee...';

/**
 * For a later step to a new payee that is opened without the earlier ones, as after a reload.
 * The error handler hears what is missing, and the member begins at the first step.
 */
export function startAnew(missing: string): () => void {
  const errorHandler = inject(ErrorHandler);
  const navigation = inject(Navigation);
  return () => {
    errorHandler.handleError(missing);
    void navigation.goBackTo('app.payBills.managePayee.addPayee');
  };
}
