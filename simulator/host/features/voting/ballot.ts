/*
 * Defines the election, its candidates and resolutions, and the identities under which each member
 * votes. electionOf, votersOf and ballotOf turn these constants into answers, shaped by the
 * scenarios of the bank. No answer is stored: each call works it out again, with the dates counted
 * from today. The check of a cast ballot and the content pages draw on the same definitions, so
 * ids, ordinals and paths agree.
 */
import { Bank } from '../../bank';
import { dayFromToday } from '../../days';
import { MemberKey } from '../../members';
import { Visit } from '../../visit';
import { election, electionDistricts } from './scenarios';

export const ELECTION_ID = 7;
const BALLOT_ID = 70;
const FIVE_PM = 17 * 60 * 60 * 1000;

/**
 * The order matters, because these pairs are spread into say, which takes the English text first.
 */
type Words = readonly [english: string, french: string];

/** Something on the ballot that has a page of its own, or a PDF file. */
interface Item {
  readonly id: number;
  readonly isPdf?: boolean;
}

export interface Candidate extends Item {
  readonly name: string;
  readonly work: Words;
  readonly district: number;
  readonly qualified?: boolean;
  readonly withdrawn?: boolean;
}

export interface Resolution extends Item {
  readonly title: Words;
  readonly summary: Words;
}

/**
 * The place in this list becomes the ordinal, which a vote must repeat along with the id.
 * Inserting a candidate in the middle renumbers all the later ones.
 */
export const CANDIDATES: readonly Candidate[] = [
  { id: 11, name: 'Priya Raman', district: 1, qualified: true, work: ['an accountant', 'comptable'] },
  { id: 12, name: 'Walter Oakes', district: 1, withdrawn: true, work: ['a farmer', 'agriculteur'] },
  { id: 13, name: 'Marie-Claude Beauregard', district: 1, isPdf: true, work: ['a notary', 'notaire'] },
  { id: 14, name: 'Tom Okafor', district: 1, work: ['a teacher', 'enseignant'] },
  { id: 15, name: 'Grace Lindqvist', district: 2, qualified: true, work: ['a nurse', 'infirmière'] },
  { id: 16, name: 'Daniel Cho', district: 2, work: ['a grocer', 'épicier'] },
];

export const RESOLUTIONS: readonly Resolution[] = [
  {
    id: 21,
    title: ['Term limits for directors', 'Limite des mandats au conseil'],
    summary: ['No director shall serve more than twelve years in a row.', 'Nul ne siège plus de douze ans de suite.'],
  },
  {
    id: 22,
    isPdf: true,
    title: ['Meetings by video', 'Assemblées par vidéo'],
    summary: ['Members may attend and vote from home.', 'Les membres peuvent participer et voter à distance.'],
  },
];

/** Noah is too new to vote. By districts, Olivia has none, and nobody stands in Maximilian's. */
const VOTERS: Record<MemberKey, readonly { honorific?: string; name: string; district?: number }[]> = {
  anna: [
    { honorific: 'Dr.', name: 'Anna Tremblay', district: 1 },
    { name: 'Tremblay Family Trust', district: 2 },
  ],
  bakery: [{ name: 'Corner Bakery', district: 2 }],
  florist: [{ name: 'Quayside Flowers', district: 1 }],
  maximilian: [{ honorific: 'Mr.', name: 'Maximilian-Alexander Featherstonehaugh', district: 9 }],
  olivia: [{ name: 'Olivia Park' }],
  noah: [],
};

export function electionOf(bank: Bank) {
  const kind = election.of(bank);
  // Voting lasts 14 days from the opening: early opens in 3 days, closed ended 6 days ago (-20 +
  // 14), and any other kind opened 4 days ago and has 10 days to go.
  const opensIn = kind === 'early' ? 3 : kind === 'closed' ? -20 : -4;
  // Adds 17 hours to the day, which makes five o'clock only if dayFromToday gives midnight.
  const fivePm = (daysAfterOpening: number) => dayFromToday(opensIn + daysAfterOpening).getTime() + FIVE_PM;
  return {
    id: ELECTION_ID,
    electionSetup: kind !== 'notSetUp',
    running: kind !== 'stopped',
    preElectionStartDateTime: fivePm(-30),
    openDateTime: fivePm(0),
    closeDateTime: fivePm(14),
    postElectionFinishDateTime: fivePm(44),
  };
}

/**
 * Member number 1001 with two identities gives the ids 10010 and 10011 and the external ids 1001-1
 * and 1001-2. The ids of neighbouring member numbers stay apart only up to ten identities each.
 */
export function votersOf({ member, bank }: Visit) {
  return VOTERS[member.key].map(({ district, ...names }, i) => ({
    id: Number(member.number) * 10 + i,
    externalId: `${member.number}-${i + 1}`,
    electionId: ELECTION_ID,
    ...names,
    districtNumber: whereInUse(bank, district),
    pan: member.number,
    sequenceNum: String(i + 1),
  }));
}

/** The whole ballot, or that of one district. */
export function ballotOf({ bank, say }: Visit, district?: number) {
  const kind = election.of(bank);
  // Ordinals are given before the filter, so candidate 15 is number 5 on the ballot of district 2
  // as well as on the whole one. Withdrawn candidates stay in the list, marked as such.
  const candidateDefs = CANDIDATES.map((candidate, i) => ({
    id: candidate.id,
    ballotDefId: BALLOT_ID,
    ordinal: i + 1,
    candidateName: candidate.name,
    bioCPath: pathOf('candidates', candidate),
    districtNumber: whereInUse(bank, candidate.district),
    qualified: candidate.qualified ?? false,
    withdrawn: candidate.withdrawn ?? false,
  })).filter(({ districtNumber }) => !district || districtNumber === district);
  const questionDefs = RESOLUTIONS.map((resolution, i) => ({
    id: resolution.id,
    ballotDefId: BALLOT_ID,
    ordinal: i + 1,
    questionText: say(...resolution.title),
    questionDescription: say(...resolution.summary),
    questionDescriptionCPath: pathOf('resolutions', resolution),
  }));
  // The limits are fixed even when few or no candidates are listed; hasValidVotes lowers the
  // minimum for that case.
  return {
    id: BALLOT_ID,
    minCandidateNum: 1,
    maxCandidateNum: 2,
    districtName: district ? say(`District ${district}`, `Secteur ${district}`) : undefined,
    candidateDefs: kind === 'noCandidates' ? [] : candidateDefs,
    questionDefs: kind === 'noResolutions' ? [] : questionDefs,
  };
}

/**
 * Candidate 13 gives candidates/13.pdf and candidate 11 gives candidates/11.html. The content
 * pages are looked up with this same method, so the paths on the ballot lead to them.
 */
export function pathOf(folder: string, { id, isPdf }: Item): string {
  return `${folder}/${id}.${isPdf ? 'pdf' : 'html'}`;
}

/**
 * Voters and candidates both pass through here. With districts off neither has one, so a voter's
 * ballot is not filtered and lists the candidates of all districts.
 */
function whereInUse(bank: Bank, district: number | undefined): number | undefined {
  return electionDistricts.of(bank) === 'none' ? undefined : district;
}
