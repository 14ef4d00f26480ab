/*
 * Writes an address as one short line, one full line or two lines.
 */
import { Address } from '../services/records';

export function shortAddress({ street, city }: Address): string {
  return `${street}, ${city} `;
}

export function longAddress({ street, city, prov, pcode }: Address): string {
  return [street, city, prov, pcode].filter(Boolean).join(', ');
}

/** As on an envelope. */
export function addressLines({ street, city, prov, pcode }: Address): string[] {
  // With prov and pcode empty, trim() leaves nothing and filter() drops it, so the city stands
  // without a comma.
  const town = [city, `${prov} ${pcode}`.trim()].filter(Boolean).join(', ');
  return [street, town];
}
