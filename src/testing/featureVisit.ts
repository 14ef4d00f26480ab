/*
 * Mounts a feature's states below an abstract "app" state and lets a test walk through them.
 * Going, tapping and typing all act first and then wait in rest until the page is quiet, so a test
 * can check the page right after each step.
 */
import { Component, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { provideNavigation } from '@navigation/provideNavigation';
import { NuvState } from '@navigation/state';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { settled } from './fakeShell';
import { Rendered, rendered } from './rendered';

@Component({ selector: 'nuv-test-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class Root {}

const APP: NuvState = {
  name: 'app',
  url: '/app',
  abstract: true,
  resolve: { _GlobalProperties: () => new Properties() },
};

/** Each step ends once every answer that the host has given is drawn, and no screen has sent the member on. */
export interface FeatureVisit extends Rendered<unknown> {
  /** The state's name comes without "app.". */
  go(state: string, params?: object): Promise<void>;
  type(selector: string, text: string): Promise<void>;
  rest(): Promise<void>;
  state(): string;
}

/** A feature's screens under the real router, without the app's frame. */
export async function featureVisit(states: readonly NuvState[], providers: Provider[]): Promise<FeatureVisit> {
  // Set before anything is rendered, so that screens find these on NUV. The mocked functions never
  // call the listeners they are given.
  Object.assign(NUV, {
    addOnViewLoadedListener: vi.fn(),
    addOnLoadHelpPageListener: vi.fn(),
    AppVersion: { ready: true },
    ZqMap: { isMapShowing: false },
  });
  TestBed.configureTestingModule({ providers: [provideNavigation(() => [APP, ...states]), providers] });
  const app = await rendered(Root);
  const navigation = TestBed.inject(Navigation);

  async function rest(): Promise<void> {
    let before: string;
    // One round is not enough, since an answer may draw a screen that asks for more. The loop ends
    // after a round that left the HTML unchanged with no navigation under way; a page that changes
    // in every round would keep it going.
    do {
      before = app.page.innerHTML;
      await settled();
      await app.fixture.whenStable();
    } while (before !== app.page.innerHTML || navigation.isMoving());
  }

  return {
    ...app,
    rest,
    state: () => navigation.currentState(),
    go: (state, params = {}) => TestBed.inject(StateService).go(`app.${state}`, params).then(rest),
    tap: (selector) => app.tap(selector).then(rest),
    type: (selector, text) => {
      // Setting a value from code fires no event, so the input event is sent by hand, after the
      // value is in place.
      const field = Object.assign(app.find(selector), { value: text });
      field.focus();
      field.dispatchEvent(new Event('input'));
      return rest();
    },
  };
}
