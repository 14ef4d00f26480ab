import { Injectable, inject } from '@angular/core';
import { answersInOrder } from '@common/answersInOrder';
import { atMost } from '@common/atMost';
import { whileAlive } from '@common/nuvEvents';
import { readShipped } from '@common/shippedFile';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { NuvTransition } from '@core/services/nuvTransition';
import { NUV } from '@nuv';
import { READ_LIMIT_MS } from '@platform/zqsdk/http';
import { Choices, ballotOf } from './ballotRecords';
import { CandidateOrder } from './CandidateOrder';
import { Ballot, Election, ElectionData, Voter, ballot, election, hasAlreadyVoted, voters } from './electionData';
import { VoterEntry } from './voterEntries';

/** The `status` of a failure before anything went to the host. */
export const NOT_SENT = 'failed';

const NOTHING_CHOSEN: Choices = { candidates: [], resolutions: [] };

/** Outside the shell the election is a sample, and no ballot is cast. */
export function isTestMode(): boolean {
  return NUV.Device.bridgeEnabled === false;
}

/** Loads the election, keeps the member's choices between the steps, and casts the ballot. */
@Injectable({ providedIn: 'root' })
export class VotingService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly candidateOrder = inject(CandidateOrder);

  private readonly order = answersInOrder();
  private readonly data = memberValue<ElectionData>({});
  private readonly chosen = memberValue(NOTHING_CHOSEN);
  private readonly receipt = memberValue<Choices | undefined>(undefined);

  readonly electionData = this.data.asReadonly();
  readonly choices = this.chosen.asReadonly();

  constructor() {
    // The election data stays: the new member's load may be running already.
    whileAlive('NUV:login', () => this.reset());
  }

  /** Fails only with the election itself. Voters and ballot that do not come stay as they were. */
  async load(isDistrictsEnabled: boolean): Promise<ElectionData> {
    const isNewest = this.order.ask();
    const data = await (isTestMode() ? this.loadElectionMockData() : this.loadElectionData(isDistrictsEnabled));
    if (isNewest()) this.data.set(data);
    return data;
  }

  choose(choices: Partial<Choices>): void {
    this.chosen.update((before) => ({ ...before, ...choices }));
  }

  /** Candidates that were ticked for a voter of another district are dropped. */
  chooseVoter(voter: VoterEntry): void {
    this.choose(this.isOfAnotherDistrict(voter) ? { voter, candidates: [] } : { voter });
    this.candidateOrder.keepOnlyFor(this.chosen().voter?.districtNumber);
  }

  isOfAnotherDistrict({ districtNumber }: VoterEntry): boolean {
    const { voter } = this.chosen();
    return voter !== undefined && voter.districtNumber !== districtNumber;
  }

  /** However the host answers, the choices are gone. */
  async voteNow(waitingText?: string): Promise<void> {
    const choices = this.chosen();
    if (!choices.election) throw { status: NOT_SENT, message: 'no election id' };
    if (!choices.voter) throw { status: NOT_SENT, message: 'no voter' };
    if (isTestMode()) return;
    const query = ballotOf(choices);
    try {
      await this.$sdkAdapter.binding(
        'ballot',
        (sdk) => this.underOverlay(sdk.callSDKPost('castBallot', { query })),
        waitingText,
      );
      this.receipt.set(choices);
      // Should the next request for the voters fail, the former list would offer a second vote.
      this.order.changed();
      this.data.update((data) => ({ ...data, voters: undefined }));
    } finally {
      this.reset();
    }
  }

  /** The choices that the host has accepted. They are handed out once. */
  takeReceipt(): Choices | undefined {
    const receipt = this.receipt();
    this.receipt.set(undefined);
    return receipt;
  }

  reset(): void {
    this.chosen.set(NOTHING_CHOSEN);
  }

  /** The shell's overlay lies above every question of the app, so it goes before the member is offered to stop waiting. */
  private underOverlay<T>(cast: Promise<T>): Promise<T> {
    this.nuvTransition.transitionStart({ source: 'vote' });
    void atMost(READ_LIMIT_MS, cast).then(
      () => this.nuvTransition.transitionEnd(),
      () => this.nuvTransition.transitionEnd({ source: 'vote' }),
    );
    return cast;
  }

  private async loadElectionData(isDistrictsEnabled: boolean): Promise<ElectionData> {
    const current = await this.$sdkAdapter.callSDKGet('election').then(election);
    const listed = await this.getVoters(current.id).catch(() => this.data().voters);
    const data: ElectionData = { ...this.data(), election: current, voters: listed };
    if (hasAlreadyVoted(data)) return data;
    const asked = isDistrictsEnabled ? this.getDistrictBallot(current.id, listed?.[0]) : this.getBallot(current.id);
    return { ...data, ballotInfo: await asked.catch(() => data.ballotInfo) };
  }

  private getVoters(electionId: Election['id']): Promise<Voter[]> {
    return this.$sdkAdapter.callSDKGet('voters', { query: { electionId } }).then(voters);
  }

  private getBallot(electionId: Election['id']): Promise<Ballot> {
    return this.$sdkAdapter.callSDKGet('ballotInfo', { query: { electionId } }).then(ballot);
  }

  /** It is the ballot of the first voter, whichever the member chooses; without a voter there is none. */
  private async getDistrictBallot(electionId: Election['id'], first?: Voter): Promise<Ballot | undefined> {
    if (!first) return undefined;
    const query = { electionId, districtId: first.districtNumber };
    return this.$sdkAdapter.callSDKGet('districtSpecificBallotInfo', { query }).then(ballot);
  }

  private async loadElectionMockData(): Promise<ElectionData> {
    const names = ['election', 'voters', 'ballotInfo'];
    const samples = await Promise.all(names.map((name) => readShipped(`features/voting/data/${name}.json`)));
    return { election: election(samples[0]), voters: voters(samples[1]), ballotInfo: ballot(samples[2]) };
  }
}
