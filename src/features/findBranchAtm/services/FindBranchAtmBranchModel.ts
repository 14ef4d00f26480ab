/*
 * Gives a branch record the name, address and network icons to show, the icons following the
 * credit union's networks once these are loaded.
 */
import { computed } from '@angular/core';
import { shortAddress } from '../rules/addresses';
import { DisplayName } from '../rules/displayName';
import { networkIcons } from '../rules/networkIcons';
import { FindBranchAtmCreditUnionService } from './FindBranchAtmCreditUnionService';
import { Address, BranchRecord } from './records';

const BRANCH_NETWORKS = ['ACCU', 'EXCH'];

/** A branch of the credit union. */
export class FindBranchAtmBranchModel {
  /**
   * Before loading, the list of networks is empty, which networkIcons() would already answer with
   * the halvo icon; the check holds that back.
   */
  readonly getNetworkIcons = computed(() =>
    this.creditUnion.isLoaded() ? networkIcons(BRANCH_NETWORKS, this.creditUnion.getNetworks()) : [],
  );

  constructor(
    readonly record: BranchRecord,
    private readonly creditUnion: FindBranchAtmCreditUnionService,
  ) {}

  getName(): DisplayName {
    return { text: this.record.name };
  }

  getAddress(): Address {
    return this.record.address;
  }

  getShortAddressString(): string {
    return shortAddress(this.getAddress());
  }
}
