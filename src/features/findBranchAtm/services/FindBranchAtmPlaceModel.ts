/*
 * Builds the branch and ATM models of a place from its record, and answers for the place as a
 * whole through one of them or the record. The two models are fixed on construction, while the
 * distance stays unknown until measuredFrom() finds both ends known.
 */
import { Coordinates } from '@platform/device/places';
import { longAddress, shortAddress } from '../rules/addresses';
import { DisplayName } from '../rules/displayName';
import { NetworkIcon } from '../rules/networkIcons';
import { hasCoordinates } from '../rules/searchData';
import { FindBranchAtmAtmModel } from './FindBranchAtmAtmModel';
import { FindBranchAtmBranchModel } from './FindBranchAtmBranchModel';
import { FindBranchAtmCreditUnionService } from './FindBranchAtmCreditUnionService';
import { getLatLonDistanceInKm } from './FindBranchAtmUtilService';
import { Address, PlaceRecord, Uid } from './records';

/** A place with a branch, an ATM or both. */
export class FindBranchAtmPlaceModel {
  readonly uid: Uid;
  readonly branch?: FindBranchAtmBranchModel;
  readonly atm?: FindBranchAtmAtmModel;
  private distanceKm?: number;

  constructor(
    readonly record: PlaceRecord,
    creditUnion: FindBranchAtmCreditUnionService,
  ) {
    const { uid, isBranch, branches, isAtm, atm } = record;
    this.uid = uid;
    // Just the first branch entry is used, and a flag without an entry gives no model.
    if (isBranch && branches.length) this.branch = new FindBranchAtmBranchModel(this.located(branches[0]), creditUnion);
    if (isAtm && atm) this.atm = new FindBranchAtmAtmModel(this.located(atm), creditUnion);
  }

  /** Takes its distance from there, if both ends are known. */
  measuredFrom(origin: Partial<Coordinates>): this {
    const here = this.getLocation();
    // If an end is unknown, the distance keeps its former value, undefined at first.
    if (hasCoordinates(origin) && hasCoordinates(here)) this.distanceKm = getLatLonDistanceInKm(origin, here);
    return this;
  }

  getDistance(): number | undefined {
    return this.distanceKm;
  }

  getLocation(): Partial<Coordinates> {
    return { lat: this.record.lat, lon: this.record.lon };
  }

  getAddress(): Address {
    return this.record.address;
  }

  getShortAddressString(): string {
    return shortAddress(this.getAddress());
  }

  getLongAddressString(): string {
    return longAddress(this.getAddress());
  }

  getName(): DisplayName {
    // Where both exist the branch gives the name, while getNetworkIcons() prefers the ATM.
    return (this.branch ?? this.atm)?.getName() ?? { text: this.record.name };
  }

  getNetworkIcons(): readonly NetworkIcon[] {
    return (this.atm ?? this.branch)?.getNetworkIcons() ?? [];
  }

  /** A branch or an ATM that has no address of its own is where the place is. */
  private located<Entry extends { readonly address: Address }>(entry: Entry): Entry {
    // One filled field is enough to keep the entry's own address. Otherwise a copy gets the
    // place's, and the record stays unchanged.
    return Object.values(entry.address).some(Boolean) ? entry : { ...entry, address: this.record.address };
  }
}
