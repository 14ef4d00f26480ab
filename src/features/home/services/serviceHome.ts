import { Injectable, OnDestroy } from '@angular/core';
import { signInTest } from '@common/signInPeriod';
import { LaunchItem } from '@core/launchItem';
import { NUV } from '@nuv';
import type { BannerData } from '../controllers/HomeBanners';

const NEXT_TRY_MS = 100;

/** What home has on view. */
export interface HomeVisit {
  readonly title: string;
  readonly icons: readonly LaunchItem[];
  readonly bannerData: BannerData;
}

@Injectable({ providedIn: 'root' })
export class ServiceHome implements OnDestroy {
  private errorMessageControl: Record<string, boolean> = {};
  private left?: { readonly visit: HomeVisit; readonly isCurrent: () => boolean };
  private nextTry?: ReturnType<typeof setTimeout>;

  ngOnDestroy(): void {
    clearTimeout(this.nextTry);
  }

  /** What home showed when the member left it, for the way back. Nothing once somebody has signed in or out since. */
  lastVisit(): HomeVisit | undefined {
    return this.left?.isCurrent() ? this.left.visit : undefined;
  }

  keepVisit(visit: HomeVisit): void {
    this.left = { visit, isCurrent: signInTest() };
  }

  /** Home has come into view. It says so itself, and once more as soon as the side menu listens. */
  enter(): void {
    // The shell may have reported home before home was there to take note, and the bus would drop the next event.
    NUV.$eventService.homeViewFired = false;
    if (!NUV.hasAppStarted) return NUV.addOnAppStartListener('UpdateHomeIcons', () => this.fireHomeEvents());
    NUV.fireViewLoadedEvent('Home');
    this.fireHomeEvents();
  }

  /** Tells home and the side menu that home is shown, as soon as the menu listens. */
  fireHomeEvents(): void {
    clearTimeout(this.nextTry);
    if (!NUV.$eventService.fireHomeEvents()) this.nextTry = setTimeout(() => this.fireHomeEvents(), NEXT_TRY_MS);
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
