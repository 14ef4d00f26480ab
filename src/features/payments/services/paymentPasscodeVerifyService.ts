export const LONGEST_PASSCODE = 12;

/** 4 to 12 digits, and nothing else. */
export function patternVerify(value: string | undefined): boolean {
  return /^[0-9]{4,12}$/.test(value ?? '');
}

function matchVerify(value1: string, value2: string): boolean {
  return value1 === value2;
}

export interface NewPasscodeCheck {
  readonly firstIsWrong: boolean;
  readonly secondIsWrong: boolean;
  /** The keys of the texts that say what is wrong; none when all is well. */
  readonly problems: readonly string[];
}

/** Checks a new passcode that the member has entered twice. */
export function checkNewPasscode(first: string, second: string, mismatchKey: string): NewPasscodeCheck {
  const problems = [];
  if (![first, second].every(patternVerify)) problems.push('Passcode.Error5.Description');
  if (!matchVerify(first, second)) problems.push(mismatchKey);
  return {
    firstIsWrong: !patternVerify(first),
    secondIsWrong: !patternVerify(second) || !matchVerify(first, second),
    problems,
  };
}
