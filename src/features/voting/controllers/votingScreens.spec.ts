/*
 * Drives the voter, candidate and fourth steps as rendered components against a fake host. The
 * voting service is the real one, so a test can follow a tap through to the stored choices or to
 * the request that casts the ballot. `setUp` must come first, because it configures the injector;
 * a test then changes the host's answers and calls `entered`, which renders a step and loads it.
 * Navigation is a mock: a test checks where a step wanted to go, and no other screen opens.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { Dialogs } from '@core/services/dialogs';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NuvTransition } from '@core/services/nuvTransition';
import { Navigation } from '@navigation/navigation';
import { Screen } from '@navigation/screen';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell, settled } from '@testing/fakeShell';
import { onScreen } from '@testing/onScreen';
import { Rendered, rendered } from '@testing/rendered';
import { StateService } from '@uirouter/core';
import { VotingContent } from '../services/VotingContent';
import { VotingService } from '../services/VotingService';
import { VotingController } from './VotingController';
import { VotingStep2Controller } from './VotingStep2Controller';
import { VotingStep4Controller } from './VotingStep4Controller';

/**
 * Open from the epoch until June 2999, as months count from 0, so the tests do not depend on
 * today's date.
 */
const election = { id: 7, electionSetup: true, openDateTime: 0, closeDateTime: Date.UTC(2999, 5) };
/**
 * The index serves as id, so A is 0 and D is 3. An id of 0 also shows that the code does not take
 * it for a missing one.
 */
const candidateDefs = ['A', 'B', 'C', 'D'].map((name, id) => ({
  id,
  ordinal: id,
  candidateName: name,
  bioCPath: name,
  withdrawn: false,
}));
/**
 * Copies the definitions, so that a withdrawal in one test does not reach the next.
 */
const withdrawing = (name: string) => candidateDefs.map((def) => ({ ...def, withdrawn: def.candidateName === name }));
/**
 * The stored form of a vote for A, whose id is 0.
 */
const ticked = { id: 0, idx: 0, name: 'A', description: '' };

/**
 * The settings become the control properties, for tests that switch a feature on. What is returned
 * are the handles a test needs to change answers or to check calls.
 */
function setUp(settings: Record<string, string> = {}) {
  new FakeShell();
  const host = new FakeHost()
    .answers('election.get', election)
    .answers('voters.get', [{ externalId: 'a' }])
    .answers('ballotInfo.get', { id: 70, districtName: '<i>North', candidateDefs })
    .answers('castBallot.add', {});
  // Resolves at once, so a step that awaits the move carries on.
  const go = vi.fn(async () => undefined);
  // Holds the resolver of every profile request in the order asked, so a test decides when and in
  // which order the profiles arrive.
  const profiles: ((text: string) => void)[] = [];
  const alert = vi.fn(async () => undefined);
  const _TextProperties = new Properties({
    'IntroductionText.Resource': '<b>{districtName} {closeDate}</b>',
    'answerKey.N': 'No',
  });
  TestBed.configureTestingModule({
    providers: [
      host.provider,
      onScreen({ _TextProperties, _ControlProperties: new Properties(settings), isEdit: false }),
      { provide: StateService, useValue: { go, current: { name: 'app.votingStep4' } } },
      { provide: Navigation, useValue: { holdScreen: vi.fn() } },
      { provide: Dialogs, useValue: { alert } },
      { provide: NuvLaunchAdaptor, useValue: {} },
      { provide: NuvTransition, useValue: { transitionStart: vi.fn(), transitionEnd: vi.fn() } },
      { provide: VotingContent, useValue: { getProfile: () => new Promise((give) => profiles.push(give)) } },
    ],
  });
  const service = TestBed.inject(VotingService);
  // Without a chosen voter the later steps would start the election over instead of showing
  // anything.
  service.chooseVoter({ externalId: 'a', text: 'Anna' });
  return { host, go, profiles, service, alert };
}

async function entered<T extends { onEnter(): void }>(type: Type<T>): Promise<Rendered<T>> {
  const screen = await rendered(type);
  // No router runs here, so the hook that starts the load is called by hand.
  screen.fixture.componentInstance.onEnter();
  await drawn(screen);
  return screen;
}

async function drawn({ fixture }: Rendered<unknown>): Promise<void> {
  // Lets the pending answers arrive first, and then waits until Angular has drawn what they
  // changed.
  await settled();
  await fixture.whenStable();
}

describe('the voter step', () => {
  it('puts the ballot’s values into the introduction as text', async () => {
    setUp();
    // The district's `<i>` has to come out as visible characters inside the bold element. Read as
    // markup, it would be missing from the text.
    expect((await entered(VotingController)).texts('.card b')).toEqual([expect.stringMatching(/^<i>North .+ 2999$/)]);
  });

  it('leads past the candidates of an election that is not set up', async () => {
    const { host, go } = setUp();
    host.answers('election.get', { ...election, electionSetup: false });
    await (await entered(VotingController)).tap('footer button');
    expect(go).toHaveBeenCalledWith('app.votingStep3');
  });
});

describe('the candidate step', () => {
  it('neither stores nor goes on after a failed load', async () => {
    const { host, go, service } = setUp();
    service.choose({ candidates: [ticked] });
    // The tick is stored before the load fails, so an empty list written over it would show up
    // below.
    host.refuses('election.get', 500);
    await (await entered(VotingStep2Controller)).tap('footer button');
    expect(go).not.toHaveBeenCalled();
    expect(service.choices().candidates).toEqual([ticked]);
  });

  it('shows under a name that candidate’s profile alone, whichever comes last', async () => {
    const { profiles } = setUp();
    const step = await entered(VotingStep2Controller);
    const openProfile = (place: number) => step.tap(`.candidate:nth-child(${place}) button`);
    const shown = () => step.texts('dialog h3, dialog .card');
    await openProfile(1);
    await step.tap('dialog header button');
    await openProfile(2);
    // The answers come in reverse: B's profile first, then A's, whose dialog is already closed.
    // A's late text must not replace B's.
    profiles[1]('About B');
    profiles[0]('About A');
    await drawn(step);
    expect(shown()).toEqual(['B', 'About B']);

    await step.tap('dialog header button');
    await openProfile(3);
    // C's profile has not been answered, so the heading stands alone, with nothing left over from
    // B.
    expect(shown()).toEqual(['C']);
  });

  it('says how many are ticked when that is too few or too many', async () => {
    const { host } = setUp();
    host.answers('ballotInfo.get', { id: 70, candidateDefs, minCandidateNum: 1, maxCandidateNum: 2 });
    const step = await entered(VotingStep2Controller);
    // Collects the hint, and the Next button only while it is marked as disabled. The test gives
    // that button no text, so it appears as an empty string.
    const said = () => step.texts('footer [role=status], footer button[aria-disabled=true]');
    expect(said()).toEqual(['Chosen: 0 (at least 1)', '']);
    for (const place of [1, 2]) await step.tap(`.candidate:nth-child(${place}) input`);
    // Two ticks lie within 1 to 2, so the button drops out of the list though the hint stays. A
    // third tick brings it back.
    expect(said()).toEqual(['Chosen: 2 (at most 2)']);
    await step.tap('.candidate:nth-child(3) input');
    expect(said()).toEqual(['Chosen: 3 (at most 2)', '']);
  });

  it('shuffles once, keeps order and ticks for the next visit, and stores them as shown', async () => {
    const { host, go, service } = setUp({ 'feature.randomize.candidates': '1' });
    // A fixed random value makes the shuffled order predictable: B, C, D, A.
    const random = vi.spyOn(Math, 'random').mockReturnValue(0);
    const first = await entered(VotingStep2Controller);
    // From here on chance is real again, so the same order on the second visit can only have been
    // remembered.
    random.mockRestore();
    await first.tap('.candidate:nth-child(4) input');
    first.fixture.destroy();

    const second = await entered(VotingStep2Controller);
    expect(second.texts('.candidate b')).toEqual(['B', 'C', 'D', 'A']);
    await second.tap('.candidate:nth-child(2) input');
    await second.tap('footer button');
    // A was ticked first, on the earlier visit, yet C comes first, because the stored order is
    // that of the screen.
    expect(service.choices().candidates.map(({ name }) => name)).toEqual(['C', 'A']);
    expect(go).toHaveBeenCalledWith('app.votingStep4');
    second.fixture.destroy();

    host.answers('ballotInfo.get', { id: 70, candidateDefs: withdrawing('C') });
    const third = await entered(VotingStep2Controller);
    // C moves behind those who still stand, which makes A third, with its tick kept.
    expect(third.texts('.candidate b, .withdrawn b')).toEqual(['B', 'D', 'A', 'C']);
    expect(third.find<HTMLInputElement>('.candidate:nth-child(3) input').checked).toBe(true);
  });
});

describe('the review', () => {
  it('casts no vote that it does not show', async () => {
    const { host, service } = setUp();
    service.choose({ candidates: [ticked] });
    // An election that is not set up offers no candidates, so the stored tick for A must not reach
    // the request.
    host.answers('election.get', { ...election, electionSetup: false });
    await (await entered(VotingStep4Controller)).tap('button.main');
    expect(host.asked.at(-1)).toMatchObject(['castBallot.add', { query: { candidateVotes: [] } }]);
  });

  it('shows who of the chosen still stands, and casts no vote for the others', async () => {
    const { host, service, alert } = setUp();
    service.choose({ candidates: [ticked, { ...ticked, id: 1, idx: 1, name: 'B' }] });
    host.answers('ballotInfo.get', { id: 70, candidateDefs: withdrawing('A'), minCandidateNum: 1 });
    const review = await entered(VotingStep4Controller);
    expect(review.texts('button.row')).toEqual(['B A: Withdrawn']);
    await review.tap('button.main');
    // One of two is left, which still meets the minimum of 1, so the ballot goes out with B alone
    // and no alert.
    expect(host.asked.at(-1)).toMatchObject(['castBallot.add', { query: { candidateVotes: [{ candidateId: 1 }] } }]);
    expect(alert).not.toHaveBeenCalled();
  });

  it('shows who has withdrawn while the member was away', async () => {
    const { host, service } = setUp();
    service.choose({ candidates: [ticked] });
    const review = await entered(VotingStep4Controller);
    host.answers('ballotInfo.get', { id: 70, candidateDefs: withdrawing('A') });
    // Stands for the member's return to the app, on which the step loads the election again.
    TestBed.inject(Screen).shownAgain.next();
    await drawn(review);
    expect(review.texts('button.row')).toEqual(['A: Withdrawn']);
  });

  it.each([
    ['the member has voted on a computer', 'voters.get', []],
    ['the election has closed', 'election.get', { ...election, closeDateTime: 1 }],
  ])('gives way to the first step once %s', async (_, request, answer) => {
    const { host, go } = setUp();
    const review = await entered(VotingStep4Controller);
    host.answers(request, answer);
    TestBed.inject(Screen).shownAgain.next();
    await drawn(review);
    expect(go).toHaveBeenCalledWith('app.voting', { isEdit: false }, { location: 'replace' });
  });

  it('leads back to the candidates where too few of the chosen still stand', async () => {
    const { host, go, service, alert } = setUp();
    service.choose({ candidates: [ticked] });
    // Nobody is left of the one chosen, and 0 is below the minimum of 1.
    host.answers('ballotInfo.get', { id: 70, candidateDefs: withdrawing('A'), minCandidateNum: 1 });
    await entered(VotingStep4Controller);
    expect(alert).toHaveBeenCalledOnce();
    expect(go).toHaveBeenCalledWith('app.votingStep2', { isEdit: true });
  });

  it('shows and casts a resolution that the member has not met before', async () => {
    const { host } = setUp();
    host.answers('ballotInfo.get', { id: 70, questionDefs: [{ id: 21, ordinal: 1, questionText: 'Term limits' }] });
    const review = await entered(VotingStep4Controller);
    // No answer was ever stored for this resolution. It is shown as No before it is cast as `N`,
    // so the member sees what an open answer becomes.
    expect(review.texts('button.row')).toEqual(['Term limits Vote: No']);
    await review.tap('button.main');
    expect(host.asked.at(-1)).toMatchObject(['castBallot.add', { query: { answers: [{ answer: 'N' }] } }]);
  });

  it('offers another try in place of the vote whenever a load fails, and the choices stay', async () => {
    const { host, service } = setUp();
    service.choose({ candidates: [ticked] });
    host.refuses('election.get', 500);
    const review = await entered(VotingStep4Controller);
    const shown = () => review.texts('.content button');
    expect(shown()).toEqual(['Try again']);
    host.answers('election.get', election);
    await review.tap('.content button');
    await drawn(review);
    expect(shown()).toEqual(['A', '']);

    // A later load fails after a good one: the vote must go from view again, while the stored
    // choice stays.
    host.refuses('election.get', 500);
    TestBed.inject(Screen).shownAgain.next();
    await drawn(review);
    expect(shown()).toEqual(['Try again']);
    expect(service.choices().candidates).toEqual([ticked]);
  });
});
