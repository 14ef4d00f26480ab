/*
 * Sets up the bus of named events on `document` and hangs the `addOn…` and `fire…` functions of
 * `NUV` on it. Listeners register under a unique name, and firing turns a view or an event into a
 * document event that reaches them. Some calls also go to the running app, and sign-in and
 * sign-out from the shell go only there, not over the bus.
 */
import { DocumentEvents, NUV } from '@nuv';
import { runningApp } from './runningApp';

const HOME_VIEW_LOADED = 'Home-view-loaded';
/** Home waits for these before it tells them that it is shown. */
const HOME_LISTENERS = ['HamburgerController - Home'];

function createDocumentEvents(): DocumentEvents {
  const events: DocumentEvents = {
    eventStack: [],
    homeViewFired: false,

    addEventListener(uniqueName, eventName, callback, useCapture = false) {
      // The stack holds names alone, without their events. A name used for a login listener is
      // therefore taken for logout too, and the second registration is dropped without a word.
      if (events.inStack(uniqueName)) return;
      events.addToStack(uniqueName);
      document.addEventListener(eventName, callback, useCapture);
    },

    dispatchEvent(eventName) {
      // Only the "Home" event is held to one at a time. The flag is set before the dispatch, so a
      // second one fired by a listener is dropped too, until something sets `homeViewFired` back
      // to false.
      if (eventName === HOME_VIEW_LOADED) {
        if (events.homeViewFired) return;
        events.homeViewFired = true;
      }
      document.dispatchEvent(new Event(eventName));
    },

    inStack: (name) => events.eventStack.includes(name),
    addToStack: (name) => void events.eventStack.push(name),
    homeListenersReady: () => HOME_LISTENERS.every(events.inStack),

    // True means that home's listeners are registered. It does not promise that the event went
    // out, since `dispatchEvent` may have dropped it as a repeat.
    fireHomeEvents() {
      const ready = events.homeListenersReady();
      if (ready) NUV.fireViewLoadedEvent('Home');
      return ready;
    },
  };
  return events;
}

/** The named events between shell and screens, and the two calls with which the shell reports a sign-in or sign-out. */
export function loadListeners(): void {
  const events = (NUV.$eventService = createDocumentEvents());
  const listenTo = (event: string) => (name: string, callback: () => void) =>
    events.addEventListener(name, event, callback);

  NUV.addOnAppStartListener = listenTo('nuvstartevent');
  NUV.addOnPluginsListener = listenTo('nuvonplugins');
  NUV.addOnLoadHelpPageListener = listenTo('nuvloadhelppageevent');
  NUV.addOnLoginListener = listenTo('nuvloginevent');
  NUV.addOnLogoutListener = listenTo('nuvlogoutevent');
  // The view's name is part of the event's name and its case counts: "Home" gives
  // "Home-view-loaded", the one that `dispatchEvent` treats apart.
  NUV.addOnViewLoadedListener = (name, view, callback) =>
    events.addEventListener(name, `${view}-view-loaded`, callback);
  NUV.addOnViewReadyListener = (name, view, callback) => events.addEventListener(name, `${view}-view-ready`, callback);

  NUV.fireAppStartEvent = () => {
    // Set before the event, so that its listeners already find the app started.
    NUV.hasAppStarted = true;
    events.dispatchEvent('nuvstartevent');
  };
  NUV.fireOnPluginsEvent = () => events.dispatchEvent('nuvonplugins');
  NUV.fireLoadHelpPageEvent = () => events.dispatchEvent('nuvloadhelppageevent');
  NUV.fireViewLoadedEvent = (view) => {
    // The order counts: the sign-in state hears of the view before the listeners do, and
    // navigation shows again only after they have run.
    runningApp(({ signInState }) => signInState.viewLoaded());
    events.dispatchEvent(`${view}-view-loaded`);
    runningApp(({ navigation }) => navigation.showAgain());
  };
  NUV.fireViewReadyEvent = (view) => events.dispatchEvent(`${view}-view-ready`);
  NUV.fireLoginEvent = () =>
    void runningApp(({ signInState, zqsdk }) => {
      signInState.shellSignedIn();
      zqsdk.api.authentication.refreshAuthStatus();
    });
  NUV.fireLogoutEvent = () => void runningApp(({ signInState }) => signInState.endSession());

  NUV.addOnAppStartListener('App Start Main.', () => navigator.splashscreen?.hide());
  NUV.addOnLoginListener('Login Default', () =>
    runningApp((app) => app.nuvTransition.transitionEnd({ source: 'Fire Login Event' })),
  );
  NUV.addOnLogoutListener('Logout Default', () => undefined);
}
