import { boolean, id, lenient, list, nullable, number, optional, record, rows, shownText, text } from '@common/shape';

/** Absent, null and a text all differ from a number: districts are compared exactly as the host writes them. */
const district = nullable(id);
export type District = ReturnType<typeof district>;

export const election = record({
  id,
  /** Unless true, there is no choosing of candidates. */
  electionSetup: optional(boolean),
  openDateTime: number,
  closeDateTime: number,
  running: optional(boolean),
});
export type Election = ReturnType<typeof election>;

const voter = record({
  externalId: id,
  name: lenient(text),
  honorific: lenient(text),
  districtNumber: district,
});
export type Voter = ReturnType<typeof voter>;
export const voters = rows(voter);

const candidateDef = record({
  id,
  ordinal: id,
  candidateName: shownText,
  bioCPath: shownText,
  districtNumber: district,
  qualified: optional(boolean),
  withdrawn: optional(boolean),
});
export type CandidateDef = ReturnType<typeof candidateDef>;

const questionDef = record({
  id,
  ordinal: id,
  questionText: shownText,
  questionTextMobileApp: lenient(text),
  questionDescription: shownText,
  questionDescriptionMobileApp: lenient(text),
  questionDescriptionCPath: shownText,
});
export type QuestionDef = ReturnType<typeof questionDef>;

/** One that lacks an entry is no ballot. */
export const ballot = record({
  id,
  minCandidateNum: optional(number),
  maxCandidateNum: optional(number),
  districtName: lenient(text),
  candidateDefs: optional(list(candidateDef)),
  questionDefs: optional(list(questionDef)),
});
export type Ballot = ReturnType<typeof ballot>;

/** What the host has last said of the election. What it has never said is absent. */
export interface ElectionData {
  readonly election?: Election;
  readonly voters?: readonly Voter[];
  readonly ballotInfo?: Ballot;
}

/** The host lists no voter for a member who has voted, or may not. */
export function hasAlreadyVoted({ voters }: ElectionData): boolean {
  return voters?.length === 0;
}

function hasCandidates({ ballotInfo }: ElectionData): boolean {
  return Boolean(ballotInfo?.candidateDefs?.length);
}

export function hasQuestions({ ballotInfo }: ElectionData): boolean {
  return Boolean(ballotInfo?.questionDefs?.length);
}

function isElectionSetup({ election }: ElectionData): boolean {
  return election?.electionSetup === true;
}

export function offersCandidates(data: ElectionData): boolean {
  return isElectionSetup(data) && hasCandidates(data);
}

/** Voter and review, and between them what the ballot holds. */
export function getStepCount(data: ElectionData): number {
  return 2 + Number(hasCandidates(data)) + Number(hasQuestions(data));
}

export type Standing = 'ready' | 'alreadyVoted' | 'notAvailable';

/** Whether the member can vote now. Without voters or a ballot nobody can, whatever the reason. */
export function standingOf(data: ElectionData, now: number): Standing {
  if (!data.election || !isOpen(data.election, now)) return 'notAvailable';
  if (hasAlreadyVoted(data)) return 'alreadyVoted';
  return data.voters && data.ballotInfo ? 'ready' : 'notAvailable';
}

function isOpen({ openDateTime, closeDateTime, running }: Election, now: number): boolean {
  return openDateTime < now && now < closeDateTime && running !== false;
}
