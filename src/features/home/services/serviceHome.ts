import { Injectable } from '@angular/core';
import { signInTest } from '@common/signInPeriod';
import { LaunchItem } from '@core/launchItem';
import { NUV } from '@nuv';
import { Banner } from './serviceBanner';

const NEXT_TRY_MS = 100;

export interface BannerData {
  readonly closeIcon?: boolean;
  readonly banners?: readonly Banner[];
  readonly bannerDismissed?: boolean;
  /** Within its window. */
  readonly isMaintenanceBannerEnabled?: boolean;
  readonly maintenanceMessage?: string;
  readonly tips?: string;
}

/** What home has on view. */
export interface HomeVisit {
  readonly title: string;
  readonly icons: readonly LaunchItem[] | undefined;
  readonly bannerData: BannerData;
}

@Injectable({ providedIn: 'root' })
export class ServiceHome {
  private entering = false;
  private errorMessageControl: Record<string, boolean> = {};
  private left?: { readonly visit: HomeVisit; readonly isCurrent: () => boolean };

  /** What home showed when the member left it, for the way back. Nothing once somebody has signed in or out since. */
  lastVisit(): HomeVisit | undefined {
    return this.left?.isCurrent() ? this.left.visit : undefined;
  }

  keepVisit(visit: HomeVisit): void {
    this.left = { visit, isCurrent: signInTest() };
  }

  /** Home has come into view. It says so itself, and once more as soon as the side menu listens. */
  enter(): void {
    this.tell(() => NUV.fireViewLoadedEvent('Home'));
    this.fireHomeEvents();
  }

  /** Tells home and the side menu that home is shown, as soon as the menu listens. */
  fireHomeEvents(): void {
    if (!this.tell(() => NUV.$eventService.fireHomeEvents())) setTimeout(() => this.fireHomeEvents(), NEXT_TRY_MS);
  }

  /** The event on its way is home's own, not the shell's: what is on view has just been read. */
  isEntering(): boolean {
    return this.entering;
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

  private tell<T>(fire: () => T): T {
    this.entering = true;
    try {
      return fire();
    } finally {
      this.entering = false;
    }
  }
}
