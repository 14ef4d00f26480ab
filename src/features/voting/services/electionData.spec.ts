/*
 * Checks standingOf by changing one complete, open election a little per row and giving the time
 * as a plain number.
 */
import { ElectionData, standingOf } from './electionData';

const election = { id: 7, openDateTime: 100, closeDateTime: 200 };
const open: ElectionData = { election, voters: [{ externalId: 'a' }], ballotInfo: { id: 1 } };

describe('whether a member can vote', () => {
  // Both ends of the window are shut: 100 and 200 fail, 101 passes. The window is judged before
  // the voters, so an empty list at 250 is not alreadyVoted.
  it.each<[string, ElectionData, number, string]>([
    ['within the window', {}, 101, 'ready'],
    ['at the opening', {}, 100, 'notAvailable'],
    ['at the closing', {}, 200, 'notAvailable'],
    ['a stopped election', { election: { ...election, running: false } }, 150, 'notAvailable'],
    ['no voter is listed', { voters: [], ballotInfo: undefined }, 150, 'alreadyVoted'],
    ['no voter is listed, after the closing', { voters: [] }, 250, 'notAvailable'],
    ['the voters never came', { voters: undefined }, 150, 'notAvailable'],
    ['the ballot never came', { ballotInfo: undefined }, 150, 'notAvailable'],
  ])('%s', (_, differences, now, standing) => {
    expect(standingOf({ ...open, ...differences }, now)).toBe(standing);
  });
});
