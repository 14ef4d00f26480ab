import { DestroyRef, inject } from '@angular/core';
import { TapEvents } from '@platform/device/shell';
import { Observable, Subject, filter, map } from 'rxjs';

/** The app-wide events and what each carries. */
export interface NuvEventMap extends TapEvents {
  /** Somebody has signed in, and what was shown before must go. "NUV:login" follows when the member's profile is known. */
  'NUV:loginBegun': void;
  'NUV:login': void;
  'NUV:logout': void;
  /** The host has refused a member's call as if nobody were signed in. */
  'NUV:callRefused': void;
  /** The host has ended the session that the member left. */
  'NUV:logoutConfirmed': void;
  /** The shell is about to be asked for a view that covers the web view: a page of the host, a section, the map. */
  'NUV:nativeViewAsked': void;
  /** Home is shown again to a signed-in member. */
  'QUICKVIEW:reload': void;
  'FBA:locationUpdate': { lat: number; lon: number };
  'FBA:locationEnabled': { enabled: boolean };
}

type Name = keyof NuvEventMap;

const bus = new Subject<{ name: Name; data: unknown }>();

export const nuvEvents = {
  broadcast<N extends Name>(name: N, ...data: NuvEventMap[N] extends void ? [] : [NuvEventMap[N]]): void {
    bus.next({ name, data: data[0] });
  },

  on<N extends Name>(name: N): Observable<NuvEventMap[N]> {
    return bus.pipe(
      filter((event) => event.name === name),
      map((event) => event.data as NuvEventMap[N]),
    );
  },
};

/** Listens for as long as the screen or service that calls it exists. */
export function whileAlive<N extends Name>(name: N, listener: (data: NuvEventMap[N]) => void): void {
  const listening = nuvEvents.on(name).subscribe(listener);
  inject(DestroyRef).onDestroy(() => listening.unsubscribe());
}
