/** The payment services write a membership's number with leading zeros. */
export function paddedNumber(membership: { readonly name: string }): string {
  return membership.name.padStart(7, '0');
}
