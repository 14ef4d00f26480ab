const LOCAL_PART = "[a-z\\d!#$%&'*+/=?^_`{|}~.-]+";
const LABEL = '[a-z\\d]([a-z\\d-]*[a-z\\d])?';
const EMAIL = new RegExp(`^${LOCAL_PART}@${LABEL}(\\.${LABEL})*$`, 'i');

/** A domain of a single label passes. */
export function isEmail(text: string): boolean {
  return EMAIL.test(text);
}
