/** The host pads member numbers with zeros, which members do not know them by. */
export function shortMemberNumber(memberNumber: string): string {
  return memberNumber.replace(/^0+/, '');
}
