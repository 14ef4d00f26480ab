import { Injectable } from '@angular/core';
import { Destination } from '@platform/device/places';

/** Opens the way to a place outside the app, where the shell can. */
@Injectable({ providedIn: 'root' })
export class FindBranchAtmNavigationService {
  openDirectionsToCoords(destination: Destination): void {
    window.zqnavigation?.openDirectionsToCoords(destination);
  }

  openDirectionsToAddress(address: string): void {
    window.zqnavigation?.openDirectionsToAddress(address);
  }
}
