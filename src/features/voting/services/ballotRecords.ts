import { CandidateEntry } from './candidateEntries';
import { Election } from './electionData';
import { Resolution } from './resolutions';
import { VoterEntry } from './voterEntries';

/** The host wants it back as it came. */
type HostId = string | number;

/** What the member has chosen so far. */
export interface Choices {
  readonly election?: Election;
  readonly voter?: VoterEntry;
  /** The ticked ones, in the order in which they were shown. */
  readonly candidates: readonly CandidateEntry[];
  readonly resolutions: readonly Resolution[];
}

export interface Candidate {
  readonly candidateId: HostId;
  readonly type: 'CV';
  readonly ordinal: HostId;
}

export interface Answer {
  readonly questionId: HostId;
  readonly type: 'QA';
  readonly ordinal: HostId;
  readonly answer: 'Y' | 'N';
}

/** A ballot as the host takes it. */
export interface BallotInfo {
  readonly electionId?: HostId;
  readonly externalVoterId?: HostId;
  readonly answers: readonly Answer[];
  readonly candidateVotes: readonly Candidate[];
}

export function ballotOf({ election, voter, candidates, resolutions }: Choices): BallotInfo {
  return {
    electionId: election?.id,
    externalVoterId: voter?.externalId,
    answers: resolutions.map(answerOf),
    candidateVotes: candidates.map(({ id, idx }) => ({ candidateId: id, type: 'CV', ordinal: idx })),
  };
}

function answerOf({ id, ordinal, answer }: Resolution): Answer {
  return { questionId: id, type: 'QA', ordinal, answer: answer === 'Yes' ? 'Y' : 'N' };
}
