import { withColon } from '@common/spoken';
import { Ballot, CandidateDef, District, ElectionData } from './electionData';
import { words } from './words';

/** A candidate as the member sees and ticks them. */
export interface CandidateEntry {
  readonly id: string | number;
  /** The candidate's number on the ballot. */
  readonly idx: string | number;
  readonly name: string;
  /** The path of the profile. */
  readonly description: string;
  readonly qualified?: boolean;
  readonly withdrawn?: boolean;
  readonly checked?: boolean;
}

/** The candidates who stand in the voter's district, in the ballot's order. */
export function candidateEntries(ballot: Ballot, district: District, isDistrictsEnabled: boolean): CandidateEntry[] {
  const seesAll = district === undefined || (isDistrictsEnabled && !district);
  return (ballot.candidateDefs ?? []).filter((def) => seesAll || def.districtNumber === district).map(entryOf);
}

function entryOf({ id, ordinal, candidateName, bioCPath, qualified, withdrawn }: CandidateDef): CandidateEntry {
  return { id, idx: ordinal, name: candidateName, description: bioCPath, qualified, withdrawn };
}

/** Every order is equally likely. */
export function shuffled<T>(entries: readonly T[], random = Math.random): T[] {
  const order = [...entries];
  for (let left = order.length; left > 0; left--) {
    const drawn = Math.floor(random() * left);
    [order[left - 1], order[drawn]] = [order[drawn], order[left - 1]];
  }
  return order;
}

/** In the order in which the member saw them first. Who has come since stands last. */
export function inOrderOf(seen: readonly CandidateEntry[], entries: readonly CandidateEntry[]): CandidateEntry[] {
  const ids = seen.map(({ id }) => id);
  const placeOf = ({ id }: CandidateEntry): number => (ids.includes(id) ? ids.indexOf(id) : ids.length);
  return entries.toSorted((one, other) => placeOf(one) - placeOf(other));
}

export function isStanding({ withdrawn }: Pick<CandidateEntry, 'withdrawn'>): boolean {
  return withdrawn === false;
}

/** Adds the ticks of an earlier visit. Who has withdrawn since has no box to untick, and so gets none. */
export function withTicksOf(chosen: readonly CandidateEntry[], entries: readonly CandidateEntry[]): CandidateEntry[] {
  const wasChosen = (entry: CandidateEntry) => isStanding(entry) && chosen.some(({ id }) => id === entry.id);
  return entries.map((entry) => (wasChosen(entry) ? { ...entry, checked: true } : entry));
}

/** Somebody may have withdrawn since the member chose. */
export function stillStanding(chosen: readonly CandidateEntry[], ballot: Ballot | undefined): CandidateEntry[] {
  const standing = ballot?.candidateDefs?.filter(isStanding) ?? [];
  return chosen.filter(({ id }) => standing.some((def) => def.id === id));
}

export function allowsCount({ minCandidateNum = 0, maxCandidateNum = Infinity }: Ballot, count: number): boolean {
  return minCandidateNum <= count && count <= maxCandidateNum;
}

/** How many are ticked, beside the limit that matters. */
export function countText({ minCandidateNum = 0, maxCandidateNum }: Ballot, count: number): string {
  const chosen = `${withColon(words('Chosen'))} ${count}`;
  if (count < minCandidateNum) return `${chosen} (${words('at least')} ${minCandidateNum})`;
  return maxCandidateNum === undefined ? chosen : `${chosen} (${words('at most')} ${maxCandidateNum})`;
}

export type DistrictError = 'noDistrict' | 'districtNotMatch';

/** All of the member's voters count, not only the chosen one; after the first whose district has a candidate, none is a mismatch. */
export function districtErrors({ voters = [], ballotInfo }: ElectionData): DistrictError[] {
  const candidates = ballotInfo?.candidateDefs;
  const hasDistrict = ({ districtNumber }: { districtNumber?: District }) => districtNumber !== undefined;
  if (!candidates || ![...voters, ...candidates].some(hasDistrict)) return [];

  const first = voters.find(hasDistrict);
  const errors: DistrictError[] = [];
  if (!voters.every(hasDistrict)) errors.push('noDistrict');
  if (first && !candidates.some((def) => def.districtNumber === first.districtNumber)) errors.push('districtNotMatch');
  return errors;
}
