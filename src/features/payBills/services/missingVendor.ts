/** For the error handler, when a later step to a new payee is opened without the first. */
export const MISSING_VENDOR = 'ERR-PB-001 :: No vendor information available to add as payee...';
