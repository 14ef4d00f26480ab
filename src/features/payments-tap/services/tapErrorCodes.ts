/** The tap plugin's codes that the app tells apart. */
export const PAYMENTS_ERROR_OUT_OF_TIME = 1001;
export const PAYMENTS_ERROR_CARD_NOT_AVAILABLE = 1004;
export const PAYMENTS_ERROR_WRONG_PASSCODE = 1008;
export const PAYMENTS_ERROR_DECLINED = 1011;
export const PAYMENTS_ERROR_PASSCODE_REQUIRED = 1012;
export const PAYMENTS_ERROR_ACCOUNT_NOT_AVAILABLE = 1014;
export const PAYMENTS_ERROR_DISABLE_PAYMENT_CALLED = 1015;
export const PAYMENTS_ERROR_DAILY_LIMIT = 1019;
export const PAYMENTS_ERROR_MULTICURRENCY_LIMIT = 1020;

/** The app's own failure, for a plugin that cannot tell how many tokens it has. */
export const NOT_ACTIVATED = { errorCode: 9001, code: 'PAYMENT_AVAILABILITY_CARD_NOT_ACTIVATED' };
