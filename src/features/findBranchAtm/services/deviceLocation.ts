import { Injectable, inject, signal } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { onResume } from '@common/onResume';
import { boolean, lenient, record } from '@common/shape';
import { Coordinates } from '@platform/device/places';
import { FindBranchAtmMapService } from './FindBranchAtmMapService';
import { position } from './records';

const availability = lenient(record({ locationAvailable: boolean }));

/** Where the device is, and whether it tells. It lives as long as the list. */
@Injectable()
export class DeviceLocation {
  private readonly map = inject(FindBranchAtmMapService);
  private locationPending = false;
  private hasTold = false;

  readonly locationUnavailable = signal(true);

  constructor() {
    whileAlive('FBA:locationEnabled', ({ enabled }) => {
      this.hasTold = true;
      this.locationUnavailable.set(!enabled);
    });
    // The member may have been to the device's settings.
    onResume(() => setTimeout(() => void this.checkAvailability()));
  }

  async checkAvailability(): Promise<void> {
    if (this.locationPending) return;
    this.hasTold = false;
    const answer = await this.pending(this.map.isCurrentLocationAvailable());
    // What the device has told by itself meanwhile is newer.
    if (!this.hasTold) this.locationUnavailable.set(!availability(answer)?.locationAvailable);
  }

  /** Without coordinates when the device could not tell. */
  async fetch(): Promise<Partial<Coordinates>> {
    const answer = await this.pending(this.map.getCurrentLocationOrDefault());
    const { lat, lon } = lenient(position)(answer) ?? {};
    return { lat, lon };
  }

  private pending<T>(question: Promise<T>): Promise<T> {
    this.locationPending = true;
    return question.finally(() => (this.locationPending = false));
  }
}
