import { Injectable } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { CandidateEntry } from './candidateEntries';
import { District } from './electionData';

/** The candidates as they were shuffled for the member, with their ticks. The order lasts until the next sign-in. */
@Injectable({ providedIn: 'root' })
export class CandidateOrder {
  private district: District;
  private entries: readonly CandidateEntry[] = [];

  constructor() {
    whileAlive('NUV:login', () => this.forget());
    whileAlive('NUV:logout', () => (this.entries = this.entries.map((entry) => ({ ...entry, checked: false }))));
  }

  remembered(): readonly CandidateEntry[] | undefined {
    return this.entries.length ? this.entries : undefined;
  }

  remember(district: District, entries: readonly CandidateEntry[]): void {
    this.district = district;
    this.entries = entries;
  }

  /** A voter of another district has other candidates. */
  keepOnlyFor(district: District): void {
    if (district !== this.district) this.forget();
  }

  private forget(): void {
    this.entries = [];
  }
}
