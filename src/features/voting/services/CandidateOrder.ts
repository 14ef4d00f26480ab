/*
 * Keeps one shuffled candidate list in memory, together with the district it belongs to. Callers
 * should run `keepOnlyFor` before `remembered`, which does not check the district itself.
 */
import { Injectable } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { CandidateEntry } from './candidateEntries';
import { District } from './electionData';

/** The candidates as they were shuffled for the member, with their ticks. The order lasts until the next sign-in. */
@Injectable({ providedIn: 'root' })
export class CandidateOrder {
  private district: District;
  private temporaryRandomizedCandidatesList: readonly CandidateEntry[] = [];

  constructor() {
    whileAlive('NUV:login', () => this.forgetCandidatesListOrder());
    // Signing out clears the ticks but keeps the order; the next sign-in then drops the list as
    // well.
    whileAlive('NUV:logout', () => this.forgetTicks());
  }

  remembered(): readonly CandidateEntry[] | undefined {
    return this.isActiveCandidatesList() ? this.temporaryRandomizedCandidatesList : undefined;
  }

  rememberCandidatesListOrder(district: District, entries: readonly CandidateEntry[]): void {
    this.district = district;
    this.temporaryRandomizedCandidatesList = entries;
  }

  /** A voter of another district has other candidates. */
  keepOnlyFor(district: District): void {
    if (district !== this.district) this.forgetCandidatesListOrder();
  }

  private isActiveCandidatesList(): boolean {
    // An empty list stands for nothing remembered, so the district may stay behind when the list
    // is dropped.
    return this.temporaryRandomizedCandidatesList.length > 0;
  }

  private forgetCandidatesListOrder(): void {
    this.temporaryRandomizedCandidatesList = [];
  }

  private forgetTicks(): void {
    // Builds new entries, because the old ones may still be held by whoever handed them over.
    this.temporaryRandomizedCandidatesList = this.temporaryRandomizedCandidatesList.map((entry) => ({
      ...entry,
      checked: false,
    }));
  }
}
