/** How the app and the host speak of the passcode with which a member proves that a phone is their own. */
export const PASSCODE = {
  /** The field of the request that adds the phone. */
  field: 'passcode',
  /** Among the error codes of a refusal: it is not the passcode that the host has texted. */
  wrongCode: 'INVALID_PASSCODE',
} as const;
