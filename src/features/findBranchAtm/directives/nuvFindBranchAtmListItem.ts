/*
 * Works out the icon, name, operator and distance of a row from the place and the active filter.
 * The icon type is decided first, and the operator depends on it, so both always tell of the same
 * kind of place.
 */
import { Component, computed, input } from '@angular/core';
import { displayLocale } from '@common/displayLocale';
import { Properties } from '@common/properties';
import { DisplayName, nameText } from '../rules/displayName';
import { FindBranchAtmPlaceModel } from '../services/FindBranchAtmPlaceModel';

const ICONS = {
  atm: { src: 'img/ATM.svg', alt: '[ATM]' },
  branch: { src: 'img/Branch_v3.svg', alt: '[Branch]' },
};
const ONE_DECIMAL = { minimumFractionDigits: 1, maximumFractionDigits: 1 };

/** What a row of the list says of a place. */
@Component({
  selector: 'nuv-find-branch-atm-list-item',
  templateUrl: './html/findBranchAtmListItem.html',
  styleUrl: './html/findBranchAtmListItem.css',
})
export class NuvFindBranchAtmListItem {
  readonly textProperties = input.required<Properties>();
  readonly place = input.required<FindBranchAtmPlaceModel>();
  readonly filterType = input<string>();

  readonly icon = computed(() => ICONS[this.getIconType()]);
  readonly name = computed(() => nameText(this.getPlaceName(), this.textProperties()));
  readonly operator = computed(() => this.getIconType() === 'atm' && this.place().atm?.getOperator());
  /**
   * A distance of 3 becomes 3.0 in a locale with a decimal point. A place without a distance stays
   * undefined.
   */
  readonly distance = computed(() => this.place().getDistance()?.toLocaleString(displayLocale(), ONE_DECIMAL));

  getIconType(): keyof typeof ICONS {
    // A place that is both shows as a branch, unless the member has filtered for ATMs.
    return this.filterType() !== 'atm' && this.place().record.isBranch ? 'branch' : 'atm';
  }

  getPlaceName(): DisplayName {
    const { atm } = this.place();
    // An ATM for which isCUATM is false goes by its own name, all others by the name of the place.
    return (atm && !atm.isCUATM() ? atm : this.place()).getName();
  }

  hasDistance(): boolean {
    // Tests the formatted text, so a distance of 0 counts: it reads 0.0, which is not undefined.
    return this.distance() !== undefined;
  }
}
