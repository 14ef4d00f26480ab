/*
 * Checks which candidates a voter sees, how many may be ticked, what counts as a district error,
 * and how order and ticks are made or restored. The cases use small ballots built from a list of
 * districts.
 */
import { allowsCount, candidateEntries, districtErrors, shuffled, withTicksOf } from './candidateEntries';
import { Ballot, District } from './electionData';

function ballotWith(...districts: District[]): Ballot {
  // A candidate stands when withdrawn is exactly false, so leaving it out here would cost the
  // candidates their ticks below.
  const standing = { candidateName: '', bioCPath: '', withdrawn: false };
  return {
    id: 1,
    candidateDefs: districts.map((districtNumber, id) => ({ ...standing, id, ordinal: id, districtNumber })),
  };
}

describe('the candidates of a ballot', () => {
  // The ids are positions in the list 1, 2, '2'. District 2 finds id 1 and not the text '2', as
  // types must match too.
  it.each<[District, boolean, number[]]>([
    [2, false, [1]],
    [2, true, [1]],
    [undefined, false, [0, 1, 2]],
    [null, true, [0, 1, 2]],
    [0, true, [0, 1, 2]],
    [0, false, []],
  ])('for district %s, with the districts setting %s, are %j', (district, isEnabled, ids) => {
    expect(candidateEntries(ballotWith(1, 2, '2'), district, isEnabled).map(({ id }) => id)).toEqual(ids);
  });

  // The first voter with a district decides the mismatch: 9 before 1 is an error, 1 before 9 is
  // not.
  it.each<[District[], District[], string[]]>([
    [[undefined], [undefined], []],
    [[undefined], [1], ['noDistrict']],
    [[9, 1], [1], ['districtNotMatch']],
    [[1, 9], [1], []],
    [['1'], [1], ['districtNotMatch']],
    [[undefined, 9], [1], ['noDistrict', 'districtNotMatch']],
  ])('voters in %j and candidates in %j give %j', (ofVoters, ofCandidates, errors) => {
    const voters = ofVoters.map((districtNumber) => ({ externalId: '', districtNumber }));
    expect(districtErrors({ voters, ballotInfo: ballotWith(...ofCandidates) })).toEqual(errors);
  });

  it.each([
    [{ minCandidateNum: 1, maxCandidateNum: 2 }, [1, 2]],
    [{ maxCandidateNum: 1 }, [0, 1]],
    [{ minCandidateNum: 2 }, [2, 3]],
  ])('%j allows %j ticks', (limits, allowed) => {
    expect([0, 1, 2, 3].filter((count) => allowsCount({ id: 1, ...limits }, count))).toEqual(allowed);
  });

  it('can be shuffled into every order, each by one sequence of draws', () => {
    // The first draw picks among three places (0.4 * 3 = 1.2 gives 1), the second among two, the
    // last has no choice: 3 * 2 = 6 sequences for six orders.
    const draws = [0, 0.4, 0.9].flatMap((first) => [0, 0.9].map((second) => [first, second, 0]));
    const orders = draws.map((numbers) => shuffled(['a', 'b', 'c'], () => numbers.shift() ?? 0).join(''));
    expect(orders.sort()).toEqual(['abc', 'acb', 'bac', 'bca', 'cab', 'cba']);
  });

  it('get their earlier ticks back, unless they have withdrawn since', () => {
    const [first, second, third] = candidateEntries(ballotWith(1, 1, 1), 1, false);
    const restored = withTicksOf([first, second], [first, { ...second, withdrawn: true }, third]);
    expect(restored.map(({ checked }) => checked)).toEqual([true, undefined, undefined]);
  });
});
