import { Component, DestroyRef, ErrorHandler, inject, input, provideZonelessChangeDetection } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StateService } from '@uirouter/core';
import { NavigationHistory } from './history';
import { Navigation } from './navigation';
import { NuvOutlet } from './nuvOutlet';
import { provideNavigation } from './provideNavigation';
import { NuvState, ScreenLifecycle } from './state';

let log: string[];
let reported: unknown[];
let texts: string;

class Logged implements ScreenLifecycle {
  constructor(private readonly name: string) {
    log.push(`${name} built`);
    inject(DestroyRef).onDestroy(() => log.push(`${name} destroyed`));
  }
  onEnter(): void {
    log.push(`${this.name} entered`);
  }
  onLeave(): void {
    log.push(`${this.name} left`);
  }
}

@Component({ selector: 'nuv-test-frame', template: '<main><nuv-outlet /></main>', imports: [NuvOutlet] })
class Frame extends Logged {
  constructor() {
    super('frame');
  }
}

@Component({ selector: 'nuv-test-list', template: 'list' })
class List extends Logged {
  constructor() {
    super('list');
  }
}

@Component({ selector: 'nuv-test-detail', template: '{{ _Texts() }} {{ id() }} <nuv-outlet />', imports: [NuvOutlet] })
class Detail extends Logged {
  readonly _Texts = input('');
  readonly id = input('');
  constructor() {
    super('detail');
  }
}

@Component({ selector: 'nuv-test-step', template: 'step' })
class Step extends Logged {
  constructor() {
    super('step');
  }
}

@Component({ selector: 'nuv-test-root', template: '<nuv-outlet />', imports: [NuvOutlet] })
class Root {}

const states: NuvState[] = [
  { name: 'app', url: '/app', abstract: true, loadComponent: async () => Frame, resolve: { _Texts: () => texts } },
  { name: 'app.list', url: '/list', loadComponent: async () => List },
  { name: 'app.fresh', url: '/fresh', cache: false, loadComponent: async () => List },
  { name: 'app.detail', url: '/detail', params: { id: '' }, loadComponent: async () => Detail },
  { name: 'app.detail.step', loadComponent: async () => Step },
  {
    name: 'app.refused',
    resolve: { _Texts: () => Promise.reject(new Error('no texts')) },
    loadComponent: async () => List,
  },
];

describe('moving between screens', () => {
  let go: (state: string, params?: object) => Promise<void>;
  let page: () => string;
  let navigation: Navigation;
  let history: NavigationHistory;

  beforeEach(async () => {
    log = [];
    reported = [];
    texts = 'texts';
    TestBed.configureTestingModule({
      providers: [
        provideZonelessChangeDetection(),
        provideNavigation(() => states),
        { provide: ErrorHandler, useValue: { handleError: (error: unknown) => reported.push(error) } },
      ],
    });
    const root = TestBed.createComponent(Root);
    navigation = TestBed.inject(Navigation);
    history = TestBed.inject(NavigationHistory);
    page = () => (root.nativeElement as HTMLElement).textContent.trim();
    go = async (state, params) => {
      await TestBed.inject(StateService)
        .go(state, params)
        .catch(() => undefined);
      await root.whenStable();
    };
    await go('app.list');
    log = [];
  });

  const back = async (steps?: number): Promise<void> => {
    await navigation.goBack(steps);
    await new Promise((done) => setTimeout(done));
  };

  it('keeps the left screen and brings the same one back', async () => {
    await go('app.detail', { id: '7' });
    expect(page()).toBe('texts 7');
    await back();
    expect(page()).toBe('list');
    expect(log).toEqual([
      'list left',
      'detail built',
      'detail entered',
      'detail left',
      'detail destroyed',
      'list entered',
    ]);
  });

  it('brings a kept screen back as far scrolled as it was', async () => {
    const list = document.querySelector('nuv-test-list')!;
    list.scrollTop = 40;
    await go('app.detail');
    list.scrollTop = 0; // as browsers do with what leaves the page
    await back();
    expect(list.scrollTop).toBe(40);
  });

  it('builds a screen anew that is not to be kept', async () => {
    await go('app.fresh');
    await go('app.detail');
    log = [];
    await back();
    expect(log).toEqual(['detail left', 'detail destroyed', 'list built', 'list entered']);
  });

  it('takes a move to the entry before as going back', async () => {
    await go('app.detail', { id: '7' });
    await go('app.list');
    expect(history.back()).toBeUndefined();
    expect(navigation.direction()).toBe('back');
  });

  it('brings a screen back with the step that stood in it', async () => {
    await go('app.detail.step', { id: '7' });
    await go('app.list');
    expect(page()).toBe('list');
    await go('app.detail.step', { id: '8' });
    await go('app.fresh');
    log = [];
    await back();
    expect(page()).toBe('texts 8 step');
    expect(log).toEqual(['list left', 'list destroyed', 'detail entered', 'step entered']);
  });

  it('starts a new history where asked, and lets go of what it kept', async () => {
    await go('app.detail');
    log = [];
    history.nextIsRoot();
    await go('app.list');
    expect(history.back()).toBeUndefined();
    expect(log).toContain('list destroyed');
    expect(log).toContain('detail destroyed');
    expect(page()).toBe('list');
  });

  it('keeps no wish for a new history when the member is there already', async () => {
    await go('app.detail');
    history.nextIsRoot();
    await go('app.detail');
    expect(history.back()).toBeUndefined();
    await go('app.fresh');
    expect(history.back()?.name).toBe('app.detail');
  });

  it('goes back several steps at once', async () => {
    await go('app.detail', { id: '1' });
    await go('app.detail', { id: '2' });
    await go('app.fresh');
    await back(3);
    expect(page()).toBe('list');
    expect(history.back()).toBeUndefined();
  });

  it('builds a forgotten screen anew on the way back', async () => {
    await go('app.detail');
    history.forgetScreen('app.list');
    log = [];
    await back();
    expect(log).toContain('list built');
  });

  it('reloads the screen on view within the frame that stands', async () => {
    await go('app.detail', { id: '7' });
    log = [];
    texts = 'newer texts';
    await navigation.router.stateService.reload();
    await new Promise((done) => setTimeout(done));
    expect(page()).toBe('newer texts 7');
    expect(log).toEqual(['detail left', 'detail destroyed', 'detail built', 'detail entered']);
    expect(history.back()?.name).toBe('app.list');
  });

  it('lets go of all kept screens at once, and keeps the one on view', async () => {
    await go('app.detail');
    log = [];
    history.forgetScreen();
    expect(log).toEqual(['list destroyed']);
    await back();
    expect(page()).toBe('list');
  });

  it('leaves the screen in place when the next one cannot be prepared', async () => {
    await go('app.refused');
    expect(page()).toBe('list');
    expect(history.current()?.name).toBe('app.list');
    expect(log).toEqual([]);
    expect(String(reported)).toContain('no texts');
  });
});
