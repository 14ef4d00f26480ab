import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class VotingService {
  /** The candidates as they were shuffled for the member; the next member gets an order of their own. */
  candidatesListOrder: readonly object[] = [];

  forgetCandidatesListOrder(): void {
    this.candidatesListOrder = [];
  }
}
