const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** A value that a person typed, as it may be put into markup. */
export function escapeMarkup(typed: unknown): string {
  return String(typed ?? '').replace(/[&<>"']/g, (sign) => ENTITIES[sign]);
}
