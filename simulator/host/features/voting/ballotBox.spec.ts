/*
 * Casts ballots through the host and checks which are recorded, which are refused and with what
 * status. The refused cases each alter one valid ballot, so a refusal can be put down to that
 * difference.
 */
import { Browser } from '../../testing/browser';

/**
 * The host compares the ordinal as well as the id. Ids start at 11, so candidate 15 has ordinal 5.
 */
const vote = (candidateId: number) => ({ candidateId, type: 'CV', ordinal: candidateId - 10 });
const ballot = { electionId: 7, externalVoterId: '1001-1', answers: [], candidateVotes: [vote(11)] };

describe('the ballot box', () => {
  it('takes one ballot of a member, under whichever identity', async () => {
    const browser = new Browser();
    await browser.tellHost({ member: 'anna' });
    await browser.ask('castBallot', 'add', ballot);
    const second = browser.ask('castBallot', 'add', { ...ballot, externalVoterId: '1001-2' });
    await expect(second).rejects.toMatchObject({ __status: 409 });
    expect(await browser.ask('voters', 'get', { electionId: 7 })).toHaveLength(0);
  });

  // Candidates 11, 13 and 14 all stand in the voter's district, so only their number breaks the
  // limit of two. Candidate 15 is wrong only while districts are in use, hence the scenario in
  // that case.
  it.each<[string, object, Record<string, string>, number]>([
    ['after the closing', {}, { election: 'closed' }, 403],
    ['another member’s voter', { externalVoterId: '1002-1' }, {}, 403],
    ['too few candidates', { candidateVotes: [] }, {}, 400],
    ['too many', { candidateVotes: [11, 13, 14].map(vote) }, {}, 400],
    ['one who has withdrawn', { candidateVotes: [vote(12)] }, {}, 400],
    ['one of another district', { candidateVotes: [vote(15)] }, { electionDistricts: 'oneBallot' }, 400],
    ['an answer that is neither Y nor N', { answers: [{ questionId: 21, answer: 'Yes' }] }, {}, 400],
  ])('refuses %s', async (_, differences, scenarios, __status) => {
    const browser = new Browser();
    await browser.tellHost({ member: 'anna', scenarios });
    await expect(browser.ask('castBallot', 'add', { ...ballot, ...differences })).rejects.toMatchObject({ __status });
  });
});
