/**
 * Resolves once `ms` milliseconds have passed; it never rejects and cannot be cancelled.
 */
export function pause(ms: number): Promise<void> {
  return new Promise((over) => setTimeout(over, ms));
}
