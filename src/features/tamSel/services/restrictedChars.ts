/** Whatever lies beyond the Basic Multilingual Plane, and the dingbats. */
const PICTURE = String.raw`[\u{10000}-\u{10FFFF}\u2700-\u27BF]`;
const SELECTOR = String.raw`[\uFE0E\uFE0F]?`;
const MARK_OR_SKIN_TONE = String.raw`[\u0300-\u036F\uFE20-\uFE23\u20D0-\u20F0\u{1F3FB}-\u{1F3FF}]?`;
const JOINED = String.raw`(?:\u200D.${SELECTOR}${MARK_OR_SKIN_TONE})*`;

const EMOJI = new RegExp(PICTURE + SELECTOR + MARK_OR_SKIN_TONE + JOINED, 'gsu');
const SIGNS = /[|\\";,&=<>]/g;

/** The text without what the host does not take in a card's name. An emoji goes whole, with all that is joined to it. */
export function withoutRestrictedChars(text: string): string {
  return text.replace(EMOJI, '').replace(SIGNS, '');
}
