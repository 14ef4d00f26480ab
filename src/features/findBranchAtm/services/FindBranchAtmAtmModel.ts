import { computed } from '@angular/core';
import { shortAddress } from '../rules/addresses';
import { DisplayName } from '../rules/displayName';
import { networkIcons } from '../rules/networkIcons';
import { FindBranchAtmCreditUnionService } from './FindBranchAtmCreditUnionService';
import { Address, AtmRecord } from './records';

const HOURS_CODES = ['H24', 'HBUS', 'HRA'];

/** An ATM, the credit union's own or that of another institution. */
export class FindBranchAtmAtmModel {
  readonly getNetworkIcons = computed(() => networkIcons(this.record.networks, this.creditUnion.getNetworks()));

  constructor(
    readonly record: AtmRecord,
    private readonly creditUnion: FindBranchAtmCreditUnionService,
  ) {}

  isCUATM(): boolean {
    return this.record.instId === this.creditUnion.getInstId();
  }

  getName(): DisplayName {
    if (this.isCUATM()) return { key: 'Results.InternalATM.Name' };
    return { key: this.creditUnion.onEXCHOnly() ? 'Results.SurchargeFreeATM.Name' : this.getHalvoText() };
  }

  getHalvoText(): string {
    return 'Results.HalvoATM.Name';
  }

  /** The other institution that runs it; empty for the credit union's own. */
  getOperator(): string {
    return this.isCUATM() ? '' : this.record.inst;
  }

  getAddress(): Address {
    return this.record.address;
  }

  getShortAddressString(): string {
    return shortAddress(this.getAddress());
  }

  /** The keys of the texts for what it offers, and last for when it is open. */
  getServices(): string[] {
    const { flags, hours } = this.record;
    const services = flags.map((flag) => `AtmDetails.services.${flag}.Label`);
    if (!hours) return services;
    return [...services, HOURS_CODES.includes(hours) ? `AtmDetails.hours.${hours}.Label` : hours];
  }

  /** The keys of the texts for its languages. */
  getLanguages(): string[] {
    return this.record.langs.map((code) => `AtmDetails.langs.${code}.Label`);
  }
}
