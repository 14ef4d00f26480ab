/*
 * Lets a template pick places by the record's isAtm flag; a branch with an ATM passes, too.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { FindBranchAtmPlaceModel } from '../services/FindBranchAtmPlaceModel';

/** Whether a place has an ATM. */
@Pipe({ name: 'placesWithAtms' })
export class PlacesWithAtms implements PipeTransform {
  transform(place: FindBranchAtmPlaceModel): boolean {
    return place.record.isAtm;
  }
}
