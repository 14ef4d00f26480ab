import { Injectable, signal } from '@angular/core';
import { pluginWhenReady } from '@platform/device/ready';
import { isOnly } from '../rules/networkIcons';
import { creditUnionRecord } from './records';

/** How the loading of the credit union went, for whoever inspects the web view. */
interface Diagnosis {
  RUN?: true;
  DATA?: unknown;
  ERROR?: unknown;
}

declare global {
  interface Window {
    CUDEBUG?: Diagnosis;
  }
}

const UNKNOWN = {
  instId: '-1',
  atmNetworks: [] as string[],
  branchServices: ['Business Financial Services', 'Insurance Financial Services', 'Personal Financial Services'],
  loaded: false,
};

/** The brand's own institution and its ATM networks. The database is asked once; names and icons follow its answer. */
@Injectable({ providedIn: 'root' })
export class FindBranchAtmCreditUnionService {
  private readonly creditUnion = signal(UNKNOWN);

  constructor() {
    void this.load();
  }

  getInstId(): string {
    return this.creditUnion().instId;
  }

  getNetworks(): readonly string[] {
    return this.creditUnion().atmNetworks;
  }

  onACCUOnly(): boolean {
    return isOnly('ACCU', this.getNetworks());
  }

  onEXCHOnly(): boolean {
    return isOnly('EXCH', this.getNetworks());
  }

  isLoaded(): boolean {
    return this.creditUnion().loaded;
  }

  private async load(): Promise<void> {
    const database = await pluginWhenReady('ZqDatabase');
    const diagnosis: Diagnosis = (window.CUDEBUG = {});
    if (!database) return;
    diagnosis.RUN = true;
    try {
      diagnosis.DATA = await new Promise((ok, failed) => setTimeout(() => database.getCreditUnion(ok, failed)));
      this.creditUnion.set({ ...creditUnionRecord(diagnosis.DATA), loaded: true });
    } catch (error) {
      diagnosis.ERROR = error;
    }
  }
}
