import { Injectable, OnDestroy } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { LaunchItem } from '@core/launchItem';
import { NUV } from '@nuv';
import type { BannerData } from '../controllers/HomeBanners';

const NEXT_TRY_MS = 100;

/** What home had on view. */
export interface HomeVisit {
  /** It names the member, and goes with the sign-in. */
  title?: string;
  readonly icons: readonly LaunchItem[];
  readonly bannerData: BannerData;
}

@Injectable({ providedIn: 'root' })
export class ServiceHome implements OnDestroy {
  /** It stands at the next visit until the host's newest has come. */
  lastVisit?: HomeVisit;
  private errorMessageControl: Record<string, boolean> = {};
  private nextTry?: ReturnType<typeof setTimeout>;

  constructor() {
    const forgetName = (): void => void delete this.lastVisit?.title;
    whileAlive('NUV:loginBegun', forgetName);
    whileAlive('NUV:logout', forgetName);
  }

  ngOnDestroy(): void {
    clearTimeout(this.nextTry);
  }

  /** Home has come into view. It says so itself, and once more as soon as the side menu listens. */
  enter(): void {
    // The shell may have reported home before home was there to take note, and the bus would drop the next event.
    NUV.$eventService.homeViewFired = false;
    if (!NUV.hasAppStarted) return NUV.addOnAppStartListener('UpdateHomeIcons', () => this.fireHomeEvents());
    NUV.fireViewLoadedEvent('Home');
    this.fireHomeEvents();
  }

  /** Tells home and the side menu that home is shown, as soon as the menu listens. Shells may wait for word of its grid. */
  fireHomeEvents(): void {
    clearTimeout(this.nextTry);
    if (NUV.$eventService.fireHomeEvents()) NUV.fireViewLoadedEvent('Home grid');
    else this.nextTry = setTimeout(() => this.fireHomeEvents(), NEXT_TRY_MS);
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
