/*
 * Joins the parts of online voting into one feature: the operations behind its methods, two groups
 * of texts, the banner and the scenarios. Requests about one election pass through
 * `ofTheElection`, which checks them before the wrapped operation runs. Once the ballot box holds
 * a ballot of the member, the list of voters comes back empty.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { Operation } from '../../method';
import { strip } from '../../pictures';
import { ELECTION_ID, ballotOf, electionOf, votersOf } from './ballot';
import { ballotsOf, castBallot } from './ballotBox';
import { BANNER, CONTENTS, content } from './contents';
import * as scenarios from './scenarios';
import { votingSettings, votingTexts } from './texts';

/** The election, its ballots and who has voted. */
export const voting: HostFeature = {
  methods: {
    election: { get: ({ bank }) => electionOf(bank) },
    voters: { get: ofTheElection((visit) => (ballotsOf(visit.member).length ? [] : votersOf(visit))) },
    ballotInfo: { get: ofTheElection((visit) => ballotOf(visit)) },
    districtSpecificBallotInfo: { get: ofTheElection((visit, { districtId }) => ballotOf(visit, Number(districtId))) },
    castBallot: { add: castBallot },
    [`${CONTENTS}*`]: { get: content },
    // For whoever checks the count; the app never asks.
    '/scrutineer/ballots': { get: ({ member }) => ballotsOf(member) },
  },
  texts: {
    OnlineVoting: { files: ['voting/data/VotingText'], own: votingTexts },
    OnlineVotingControl: { files: ['voting/data/VotingControl'], own: votingSettings },
  },
  pictures: { [BANNER]: strip('Your vote counts', 'Votre voix compte') },
  scenarios: { ...scenarios },
};

function ofTheElection(operation: Operation): Operation {
  return (visit, query) => {
    // The sign-in is checked first, so a signed-out visitor gets 401 whatever election is named. A
    // missing `electionId` becomes NaN, which equals no number, and gets 404.
    if (!visit.signedIn) throw refusal(401);
    if (Number(query['electionId']) !== ELECTION_ID) throw refusal(404);
    return operation(visit, query);
  };
}
