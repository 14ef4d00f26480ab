/*
 * Drives VotingService against a fake host and a fake shell, from loading through choosing to
 * casting and signing out. setUp leaves a voter, a ticked candidate and two resolutions chosen, so
 * a case can cast at once. The host records what it was asked and the shell what it heard, and
 * most checks compare those records or the service's signals. Several cases hold an answer back to
 * change something while a request is under way.
 */
import { TestBed } from '@angular/core/testing';
import { nuvEvents } from '@common/nuvEvents';
import { startNewSignInPeriod } from '@common/signInPeriod';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { CandidateOrder } from './CandidateOrder';
import { resolutionsOf } from './resolutions';
import { VotingService } from './VotingService';

const election = { id: 7, openDateTime: 1, closeDateTime: 2 };
const voter = { externalId: 'a', text: 'Anna', districtNumber: 1 };
const ticked = { id: 11, idx: 3, name: 'Priya', description: '', checked: true };
const question = { id: 21, ordinal: 1, questionText: '', questionDescription: '', questionDescriptionCPath: '' };

/**
 * With no earlier answers both start with answer null. The first stays so, and setUp gives the
 * second its Yes.
 */
const [unanswered, favoured] = resolutionsOf([question, { ...question, id: 22, ordinal: 2 }], []);

function setUp({ bridgeEnabled = true } = {}) {
  const shell = new FakeShell({ bridgeEnabled }).offers('webvjump');
  const host = new FakeHost()
    .answers('election.get', election)
    .answers('voters.get', [{ externalId: 'b', districtNumber: 2 }, voter])
    .answers('ballotInfo.get', { id: 70 });
  TestBed.configureTestingModule({ providers: [host.provider] });
  const service = TestBed.inject(VotingService);
  const order = TestBed.inject(CandidateOrder);
  service.chooseVoter(voter);
  service.choose({ election, candidates: [ticked], resolutions: [unanswered, { ...favoured, answer: 'Yes' }] });
  order.rememberCandidatesListOrder(1, [ticked]);
  return { host, service, order, shell };
}

function announce(event: 'NUV:login' | 'NUV:logout'): void {
  startNewSignInPeriod();
  nuvEvents.broadcast(event);
}

describe('loading the election', () => {
  it('keeps the last voters and ballot when they fail, and fails only with the election', async () => {
    const { host, service } = setUp();
    const before = await service.load(false);
    // Both failures are caught inside the load and replaced by what is stored: the refused voters
    // by the former list, the unreadable ballot by the former ballot. The election request has no
    // such catch, so its refusal leaves load().
    host.refuses('voters.get', 500).answers('ballotInfo.get', 'nonsense');
    expect(await service.load(false)).toEqual(before);
    host.refuses('election.get', 500);
    await expect(service.load(false)).rejects.toMatchObject({ __status: 500 });
  });

  it('asks by district for the ballot of the first voter', async () => {
    const { host, service } = setUp();
    await service.load(true);
    // The chosen voter is of district 1, yet districtId is 2, the district of the first voter
    // listed.
    expect(host.asked.at(-1)).toEqual(['districtSpecificBallotInfo.get', { query: { electionId: 7, districtId: 2 } }]);
  });

  it('asks for no ballot for a member who has voted', async () => {
    const { host, service } = setUp();
    // An empty list counts as having voted, and load() returns before it gets to the ballot. A
    // list that failed to come would not stop it there.
    host.answers('voters.get', []);
    await service.load(false);
    expect(host.requests()).toEqual(['election.get', 'voters.get']);
  });
});

describe('casting', () => {
  it('sends the ballot as it was chosen, whatever changes meanwhile, and gives a receipt of that one', async () => {
    const { host, service } = setUp();
    // The answer is held back until accept() is called. voteNow() reads the choices and builds the
    // query before it first waits, so the two changes below reach neither the request nor the
    // receipt.
    const accept = host.answersLater('castBallot.add');
    const cast = service.voteNow();
    service.choose({ candidates: [] });
    service.chooseVoter({ externalId: 'b', text: 'Trust', districtNumber: 2 });
    accept({});
    await cast;

    // An answer of null is sent as N, just like a No. The ordinal 3 of the candidate vote is the
    // idx of the ticked entry.
    const answers = [
      { questionId: 21, type: 'QA', ordinal: 1, answer: 'N' },
      { questionId: 22, type: 'QA', ordinal: 2, answer: 'Y' },
    ];
    const candidateVotes = [{ candidateId: 11, type: 'CV', ordinal: 3 }];
    const query = { electionId: 7, externalVoterId: 'a', answers, candidateVotes };
    expect(host.asked).toEqual([['castBallot.add', { query }]]);
    expect(service.takeReceipt()?.candidates).toEqual([ticked]);
    expect(service.takeReceipt()).toBeUndefined();
  });

  it('drops the choices after a refusal, so that a second try sends nothing', async () => {
    const { host, service } = setUp();
    host.refuses('castBallot.add', 409);
    await expect(service.voteNow()).rejects.toMatchObject({ __status: 409 });
    // The first refusal has emptied the choices, election included. The second call therefore
    // throws before it reaches the host, and its status is the text 'failed' instead of a number.
    await expect(service.voteNow()).rejects.toEqual({ status: 'failed', message: 'no election id' });
    expect(host.requests()).toEqual(['castBallot.add']);
    expect(service.takeReceipt()).toBeUndefined();
  });

  it('does not fall back on the voters from before an accepted ballot', async () => {
    const { host, service } = setUp();
    await service.load(false);
    // An accepted ballot sets the stored voters to undefined, and that is what the refused request
    // now falls back on. With the old list still stored, the member could look ready to vote
    // again.
    host.answers('castBallot.add', {}).refuses('voters.get', 500);
    await service.voteNow();
    expect((await service.load(false)).voters).toBeUndefined();
  });

  it('lets no answer from before the ballot offer a second vote', async () => {
    const { host, service } = setUp();
    const answer = host.answersLater('ballotInfo.get');
    const early = service.load(false);
    // By now the early load has its voters and waits for the ballot alone. Its data still lists
    // them, so storing it after the vote would bring the old list back. The cast marks that load
    // as outdated, and the last load, whose voters are refused, shows that nothing was stored.
    await settled();
    host.answers('castBallot.add', {}).answers('ballotInfo.get', { id: 70 }).refuses('voters.get', 500);
    await service.voteNow();
    answer({ id: 70 });
    await early;
    expect((await service.load(false)).voters).toBeUndefined();
  });

  it.each([
    ['the host has accepted it', (answer) => answer({})],
    ['the host has refused it', (answer) => answer(Promise.reject(new Error('409')))],
    ['the member is offered to stop waiting', () => vi.advanceTimersByTime(1000)],
  ] satisfies [string, (answer: (given: unknown) => void) => unknown][])(
    'is covered by the shell until %s',
    async (_, happens) => {
      // The fake clock has to be in place before the cast starts its time limit.
      vi.useFakeTimers();
      onTestFinished(() => void vi.useRealTimers());
      const { host, service, shell } = setUp();
      const answer = host.answersLater('castBallot.add');
      service.voteNow().catch(() => undefined);
      // The overlay is still up after 19.5 seconds. The third row adds one more second, and by
      // 20.5 seconds it must be gone although the host has not answered.
      await vi.advanceTimersByTimeAsync(19_500);
      expect(shell.heard).toEqual([['webvjump.transitionStart', { source: 'vote' }]]);
      happens(answer);
      // Moving the clock by nothing still lets the waiting promise callbacks run, and the overlay
      // is ended in one of those.
      await vi.advanceTimersByTimeAsync(0);
      expect(shell.operations()).toEqual(['webvjump.transitionStart', 'webvjump.transitionEnd']);
    },
  );

  it('leaves the question about a ballot whose answer was lost uncovered', async () => {
    const { host, service, shell } = setUp();
    host.refuses('castBallot.add', 504);
    await service.voteNow().catch(() => undefined);
    // The refused cast has already raised and ended the overlay, so the count is taken here. It
    // must not grow while the question is open, because the overlay starts with the request
    // itself.
    const before = shell.heard.length;
    service.chooseVoter(voter);
    service.choose({ election });
    void service.voteNow();
    await settled();
    expect([...document.querySelectorAll('dialog.popup')].at(-1)?.textContent).toContain('may have been cast');
    expect(shell.heard).toHaveLength(before);
  });

  it('sends nothing outside the shell', async () => {
    const { host, service } = setUp({ bridgeEnabled: false });
    // Outside the shell voteNow() returns before it builds a query. It does not fail, and it
    // leaves no receipt.
    await service.voteNow();
    expect(host.asked).toEqual([]);
  });
});

describe('what is kept', () => {
  it('goes at sign-out, but for the bare order of the candidates, which goes at the next sign-in', async () => {
    const { service, order } = setUp();
    await service.load(false);
    // The service registers its own handler for the sign-in alone, so this emptying does not come
    // from reset().
    announce('NUV:logout');
    expect(service.choices()).toEqual({ candidates: [], resolutions: [] });
    expect(service.electionData()).toEqual({});
    // The order is kept without the tick: checked was true when it was stored.
    expect(order.remembered()).toEqual([{ ...ticked, checked: false }]);
    announce('NUV:login');
    expect(order.remembered()).toBeUndefined();
  });

  it('loses the choices at a sign-in, and keeps what has been loaded', async () => {
    const { service } = setUp();
    await service.load(false);
    announce('NUV:login');
    expect(service.choices().voter).toBeUndefined();
    expect(service.electionData().voters).toHaveLength(2);
  });

  // The voter chosen before is of district 1. The same district keeps ticks and order; district 2
  // differs, so both are dropped.
  it.each([
    [1, [ticked], [ticked]],
    [2, [], undefined],
  ])('for another voter in district %i', (districtNumber, candidates, remembered) => {
    const { service, order } = setUp();
    service.chooseVoter({ externalId: 'b', text: 'Trust', districtNumber });
    expect(service.choices().candidates).toEqual(candidates);
    expect(order.remembered()).toEqual(remembered);
  });
});
