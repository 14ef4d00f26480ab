import { Injectable } from '@angular/core';
import { RawParams } from '@uirouter/core';
import { Screen } from './screen';

/** A state with its parameters. */
export interface Place {
  readonly name: string;
  readonly params: RawParams;
}

export interface HistoryEntry extends Place {
  /** The screens that stood at this entry, outermost first. */
  readonly screens: readonly Screen[];
}

interface Arrival {
  readonly returnedTo?: HistoryEntry;
  readonly replace: boolean;
}

/** The state's name with its non-empty parameters: two entries with the same identity show the same thing. */
export function identity(place: Place | undefined): string {
  if (!place) return '';
  const given = Object.entries(place.params)
    .filter(([key, value]) => key !== '#' && value !== undefined && value !== null && value !== '')
    .map(([key, value]) => `${key}=${typeof value === 'object' ? JSON.stringify(value) : value}`);
  return [place.name, ...given.sort()].join(' ');
}

/** Where the member has been, and the screens kept there. */
@Injectable({ providedIn: 'root' })
export class NavigationHistory {
  private entries: HistoryEntry[] = [];
  private startsAnew = false;

  current(): HistoryEntry | undefined {
    return this.entries.at(-1);
  }

  /** The entry before the current one. */
  back(): HistoryEntry | undefined {
    return this.entries.at(-2);
  }

  /** The entry that lies a number of steps back; the first one when there are fewer. */
  stepsBack(steps: number): HistoryEntry | undefined {
    return this.entries[Math.max(0, this.entries.length - 1 - steps)];
  }

  /** How many steps back the entry lies. */
  stepsFrom(entry: HistoryEntry): number {
    return this.entries.length - 1 - this.entries.indexOf(entry);
  }

  /** The latest entry of that state before the current one. */
  earlier(stateName: string): HistoryEntry | undefined {
    return this.entries.slice(0, -1).findLast(({ name }) => name === stateName);
  }

  /** The way back leads to that state, if the history holds it: what lies between is forgotten. */
  makeBackTarget(stateName: string): void {
    const target = this.earlier(stateName);
    if (target) this.drop(this.entries.splice(this.entries.indexOf(target) + 1, this.stepsFrom(target) - 1));
  }

  /** If the entry before is of that state, the way back opens it with these parameters changed. */
  changeBackParams(stateName: string, changes: RawParams): void {
    const back = this.back();
    if (back?.name !== stateName) return;
    const params = { ...back.params, ...changes };
    if (identity({ name: stateName, params }) === identity(back)) return;
    // Its screen was built for the former parameters.
    const screens = back.screens.filter(({ state }) => state.name !== stateName);
    this.drop(this.entries.splice(-2, 1, { name: stateName, params, screens }));
  }

  /** Forgets every entry but the current one. */
  clear(): void {
    this.drop(this.entries.splice(0, this.entries.length - 1));
  }

  /** The next screen has no entry before it. */
  nextIsRoot(): void {
    this.startsAnew = true;
  }

  /** The screen that was to start a new history does not come. */
  nextIsNoRoot(): void {
    this.startsAnew = false;
  }

  /** A move to the place where the member already is: only what was asked of the history is done. */
  stayed(): void {
    if (this.startsAnew) this.clear();
    this.startsAnew = false;
  }

  /** Lets go of a screen that is kept, or of all of them: it is built anew when the member comes back to it. */
  forgetScreen(stateName?: string): void {
    const kept = this.entries.flatMap((entry) => entry.screens).filter((screen) => !screen.isShown());
    kept.filter((screen) => !stateName || screen.state.name === stateName).forEach((screen) => screen.drop());
  }

  /** The entry that a move to this place returns to, if it is a way back. */
  returnedTo(place: Place, steps = 1): HistoryEntry | undefined {
    const entry = this.entries.length > steps ? this.stepsBack(steps) : undefined;
    return !this.startsAnew && entry && identity(entry) === identity(place) ? entry : undefined;
  }

  /** Records a completed move, and drops the screens that no entry holds any more. */
  record(entry: HistoryEntry, how: Arrival): void {
    const gone = this.entries.splice(this.placeOf(entry, how));
    this.startsAnew = false;
    this.entries.push(entry);
    this.drop(gone);
  }

  /** The entries from this place on give way to the new one. */
  private placeOf(entry: HistoryEntry, { returnedTo, replace }: Arrival): number {
    if (this.startsAnew) return 0;
    if (returnedTo) return this.entries.indexOf(returnedTo);
    const takesLastPlace = replace || identity(this.current()) === identity(entry);
    return takesLastPlace ? -1 : this.entries.length;
  }

  private drop(gone: readonly HistoryEntry[]): void {
    const held = new Set(this.entries.flatMap((entry) => entry.screens));
    // A screen still on view is let go of by its outlet, which puts the next one in its place.
    gone
      .flatMap((entry) => entry.screens)
      .filter((screen) => !held.has(screen) && !screen.isShown() && !screen.isTab)
      .forEach((screen) => screen.drop());
  }
}
