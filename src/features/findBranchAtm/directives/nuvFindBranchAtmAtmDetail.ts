/*
 * Turns an ATM model into the texts that its template shows. Everything is computed from the two
 * inputs, so another ATM or other texts bring the view up to date without further calls. Services
 * and languages arrive as text keys and share one lookup.
 */
import { Component, computed, input } from '@angular/core';
import { Properties } from '@common/properties';
import { addressLines } from '../rules/addresses';
import { nameText } from '../rules/displayName';
import { FindBranchAtmAtmModel } from '../services/FindBranchAtmAtmModel';
import { PlaceSection } from './placeSection';

/** An ATM's operator, address, services and languages. */
@Component({
  selector: 'nuv-find-branch-atm-atm-detail',
  templateUrl: './html/findBranchAtmAtmDetail.html',
  styleUrl: './html/placeDetail.css',
  host: { class: 'stack' },
  imports: [PlaceSection],
})
export class NuvFindBranchAtmAtmDetail {
  readonly atm = input.required<FindBranchAtmAtmModel>();
  readonly textProperties = input.required<Properties>();

  readonly name = computed(() => nameText(this.atm().getName(), this.textProperties()));
  readonly address = computed(() => addressLines(this.atm().getAddress()));
  readonly services = computed(() => this.textsOf(this.atm().getServices()));
  readonly languages = computed(() => this.textsOf(this.atm().getLanguages()));

  /** The database may know codes for which the credit union has no words. */
  private textsOf(keys: readonly string[]): string[] {
    // A key without a text gives an empty entry, which the filter removes. Of two keys with one
    // known, a single line remains instead of a line and a gap.
    return keys.map((key) => this.textProperties().get(key)).filter(Boolean);
  }
}
