import { Injectable } from '@angular/core';
import { NUV } from '@nuv';

const NEXT_TRY_MS = 100;

@Injectable({ providedIn: 'root' })
export class ServiceHome {
  private errorMessageControl: Record<string, boolean> = {};

  /** Tells home and the side menu that home is shown, as soon as the menu listens. */
  fireHomeEvents(): void {
    if (!NUV.$eventService.fireHomeEvents()) setTimeout(() => this.fireHomeEvents(), NEXT_TRY_MS);
  }

  /** What has failed on the home screen, by name. */
  getErrorMessageControl(): Record<string, boolean> {
    return this.errorMessageControl;
  }

  updateErrorMessageControl(key: string, value: boolean): void {
    this.errorMessageControl[key] = value;
  }

  setErrorMessageControl(control: Record<string, boolean>): void {
    this.errorMessageControl = control;
  }
}
