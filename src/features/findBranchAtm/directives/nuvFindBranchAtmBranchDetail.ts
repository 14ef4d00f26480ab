/*
 * Prepares a branch model for its template. Name, address and opening hours are computed from the
 * two inputs and follow them when they change, while the remaining details stay in the model's
 * record. A branch can have several sets of hours, each with a heading and a week of its own.
 */
import { Component, computed, input } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { Properties } from '@common/properties';
import { NuvIcon } from '@core/directives/nuvIcon';
import { REVIEW } from '@core/directives/nuvReview';
import { Colon } from '@core/filters/colon';
import { addressLines } from '../rules/addresses';
import { nameText } from '../rules/displayName';
import { weekOf } from '../rules/openingHours';
import { FindBranchAtmBranchModel } from '../services/FindBranchAtmBranchModel';
import { PlaceSection } from './placeSection';

/** A branch's address, phones, hours and services. */
@Component({
  selector: 'nuv-find-branch-atm-branch-detail',
  templateUrl: './html/findBranchAtmBranchDetail.html',
  styleUrl: './html/placeDetail.css',
  host: { class: 'stack' },
  imports: [Colon, NuvIcon, PlaceSection, REVIEW],
})
export class NuvFindBranchAtmBranchDetail {
  readonly branch = input.required<FindBranchAtmBranchModel>();
  readonly textProperties = input.required<Properties>();

  readonly name = computed(() => nameText(this.branch().getName(), this.textProperties()));
  readonly address = computed(() => addressLines(this.branch().getAddress()));
  /**
   * The title comes from the record, so its markup is escaped. An empty title falls back to the
   * general label for hours, so that no set stands without a heading.
   */
  readonly hourSets = computed(() =>
    this.branch().record.hours.map(({ title, days }) => ({
      heading: escapeMarkup(title) || this.textProperties().get('BranchDetails.Hours.Label'),
      week: weekOf(days),
    })),
  );
}
