/*
 * Turns a voter of the election data into an entry that can be shown and sent back by its id.
 */
import { District, Voter } from './electionData';

/** An identity under which the member may vote. */
export interface VoterEntry {
  readonly externalId: string | number;
  readonly text: string;
  readonly districtNumber?: District;
}

export function voterEntry({ externalId, honorific, name, districtNumber }: Voter): VoterEntry {
  // An empty name falls back too: with the honorific "Dr" the text becomes "Dr Member name not
  // found".
  const shownName = name || 'Member name not found';
  return { externalId, districtNumber, text: honorific ? `${honorific} ${shownName}` : shownName };
}
