/*
 * Lets a template pick places by the record's isBranch flag; one that also has an ATM passes, too.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { FindBranchAtmPlaceModel } from '../services/FindBranchAtmPlaceModel';

/** Whether a place has a branch. */
@Pipe({ name: 'placesWithBranches' })
export class PlacesWithBranches implements PipeTransform {
  transform(place: FindBranchAtmPlaceModel): boolean {
    return place.record.isBranch;
  }
}
