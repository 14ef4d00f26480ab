/*
 * Takes a member's ballot after checking it against the election, the voter and what stands on
 * that voter's ballot. castBallot checks in a fixed order and stores last, so a refused ballot is
 * not kept and does not use up the member's vote.
 */
import { refusal } from '../../answer';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Query } from '../../method';
import { Visit } from '../../visit';
import { ELECTION_ID, ballotOf, electionOf, votersOf } from './ballot';

/** The ballots that the host has accepted of a member, as they came. A member has one vote, under whichever identity. */
export const ballotsOf = kept<Member, Query[]>(() => []);

export function castBallot(visit: Visit, ballot: Query): object {
  const { member, bank } = visit;
  const { running, openDateTime, closeDateTime } = electionOf(bank);
  const isOpen = running && openDateTime < Date.now() && Date.now() < closeDateTime;
  const voter = votersOf(visit).find(({ externalId }) => externalId === ballot['externalVoterId']);

  if (ballot['electionId'] !== ELECTION_ID) throw refusal(404);
  if (!isOpen || !voter) throw refusal(403);
  // Counts the ballots of the member, not of the voter, so 1001-2 is refused after 1001-1. Nothing
  // is awaited between here and the push, so no other request can come in between.
  if (ballotsOf(member).length) throw refusal(409);
  if (!hasValidVotes(visit, ballot, voter.districtNumber) || !hasValidAnswers(visit, ballot)) throw refusal(400);
  ballotsOf(member).push(ballot);
  return { status: 'recorded' };
}

function hasValidVotes(visit: Visit, ballot: Query, district: number | undefined): boolean {
  const { candidateDefs, minCandidateNum, maxCandidateNum } = ballotOf(visit, district);
  const standing = electionOf(visit.bank).electionSetup ? candidateDefs.filter(({ withdrawn }) => !withdrawn) : [];
  const votes = entriesOf(ballot['candidateVotes']);
  const votedFor = standing.filter(({ id, ordinal }) =>
    votes.some((vote) => vote['candidateId'] === id && vote['ordinal'] === ordinal),
  );
  // With nobody standing the minimum drops to 0, so an empty list of votes passes.
  const least = Math.min(minCandidateNum, standing.length);
  // Compares candidates found with entries sent: two votes for candidate 11 find one candidate,
  // and 1 is not 2. A vote for an unknown or withdrawn candidate, or with the wrong ordinal, fails
  // the same way.
  return votedFor.length === votes.length && least <= votes.length && votes.length <= maxCandidateNum;
}

function hasValidAnswers(visit: Visit, ballot: Query): boolean {
  const { questionDefs } = ballotOf(visit);
  const answers = entriesOf(ballot['answers']);
  const answered = questionDefs.filter(({ id }) =>
    answers.some(({ questionId, answer }) => questionId === id && (answer === 'Y' || answer === 'N')),
  );
  // Questions may be left open, but each answer sent must match a question of its own with Y or N.
  return answered.length === answers.length;
}

function entriesOf(list: unknown): Query[] {
  if (!Array.isArray(list)) throw refusal(400);
  // Object(null) is an empty object, so a null entry matches nothing and ends in 400 instead of a
  // TypeError.
  return list.map((entry) => Object(entry) as Query);
}
