import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NuvTransition } from '@core/services/nuvTransition';
import { Navigation } from '@navigation/navigation';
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

const election = { id: 7, electionSetup: true, openDateTime: 0, closeDateTime: Date.UTC(2999, 5) };
const candidateDefs = ['A', 'B', 'C', 'D'].map((name, id) => ({
  id,
  ordinal: id,
  candidateName: name,
  bioCPath: name,
  withdrawn: false,
}));
const ticked = { id: 0, idx: 0, name: 'A', description: '' };

function setUp(settings: Record<string, string> = {}) {
  new FakeShell();
  const host = new FakeHost()
    .answers('election.get', election)
    .answers('voters.get', [{ externalId: 'a' }])
    .answers('ballotInfo.get', { id: 70, districtName: '<i>North', candidateDefs })
    .answers('castBallot.add', {});
  const go = vi.fn(async () => undefined);
  const profiles: ((text: string) => void)[] = [];
  const _TextProperties = new Properties({ 'IntroductionText.Resource': '<b>{districtName} {closeDate}</b>' });
  TestBed.configureTestingModule({
    providers: [
      host.provider,
      onScreen({ _TextProperties, _ControlProperties: new Properties(settings), isEdit: false }),
      { provide: StateService, useValue: { go, current: { name: 'app.votingStep4' } } },
      { provide: Navigation, useValue: { holdScreen: vi.fn() } },
      { provide: NuvLaunchAdaptor, useValue: {} },
      { provide: NuvTransition, useValue: { transitionStart: vi.fn(), transitionEnd: vi.fn() } },
      { provide: VotingContent, useValue: { getProfile: () => new Promise((give) => profiles.push(give)) } },
    ],
  });
  const service = TestBed.inject(VotingService);
  service.chooseVoter({ externalId: 'a', text: 'Anna' });
  return { host, go, profiles, service };
}

async function entered<T extends { onEnter(): void }>(type: Type<T>): Promise<Rendered<T>> {
  const screen = await rendered(type);
  screen.fixture.componentInstance.onEnter();
  await drawn(screen);
  return screen;
}

async function drawn({ fixture }: Rendered<unknown>): Promise<void> {
  await settled();
  await fixture.whenStable();
}

describe('the voter step', () => {
  it('puts the ballot’s values into the introduction as text', async () => {
    setUp();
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
    host.refuses('election.get', 500);
    await (await entered(VotingStep2Controller)).tap('footer button');
    expect(go).not.toHaveBeenCalled();
    expect(service.choices().candidates).toEqual([ticked]);
  });

  it('shows the profile that was opened last, whichever comes last', async () => {
    const { profiles } = setUp();
    const step = await entered(VotingStep2Controller);
    await step.tap('.candidate:nth-child(1) button');
    await step.tap('dialog header button');
    await step.tap('.candidate:nth-child(2) button');
    profiles[1]('About B');
    profiles[0]('About A');
    await drawn(step);
    expect(step.texts('dialog h3, dialog .card')).toEqual(['B', 'About B']);
  });

  it('shuffles once, keeps order and ticks for the next visit, and stores them as shown', async () => {
    const { go, service } = setUp({ 'feature.randomize.candidates': '1' });
    const random = vi.spyOn(Math, 'random').mockReturnValue(0);
    const first = await entered(VotingStep2Controller);
    random.mockRestore();
    await first.tap('.candidate:nth-child(4) input');
    first.fixture.destroy();

    const second = await entered(VotingStep2Controller);
    expect(second.texts('.candidate b')).toEqual(['B', 'C', 'D', 'A']);
    await second.tap('.candidate:nth-child(2) input');
    await second.tap('footer button');
    expect(service.choices().candidates.map(({ name }) => name)).toEqual(['C', 'A']);
    expect(go).toHaveBeenCalledWith('app.votingStep4');
  });
});

describe('the review', () => {
  it('casts no vote that it does not show', async () => {
    const { host, service } = setUp();
    service.choose({ candidates: [ticked] });
    host.answers('election.get', { ...election, electionSetup: false });
    await (await entered(VotingStep4Controller)).tap('button.main');
    expect(host.asked.at(-1)).toMatchObject(['castBallot.add', { query: { candidateVotes: [] } }]);
  });

  it('shows and casts a resolution that the member has not met before', async () => {
    const { host } = setUp();
    host.answers('ballotInfo.get', { id: 70, questionDefs: [{ id: 21, ordinal: 1, questionText: 'Term limits' }] });
    const review = await entered(VotingStep4Controller);
    expect(review.texts('button.row')).toEqual(['Term limits Vote:']);
    await review.tap('button.main');
    expect(host.asked.at(-1)).toMatchObject(['castBallot.add', { query: { answers: [{ answer: 'N' }] } }]);
  });

  it('casts nothing after a failed load, and says so', async () => {
    const { host } = setUp();
    host.refuses('election.get', 500);
    const review = await entered(VotingStep4Controller);
    await review.tap('button.main');
    await drawn(review);
    expect(host.requests()).not.toContain('castBallot.add');
    expect(review.texts('[role=alert]')).toHaveLength(1);
  });
});
