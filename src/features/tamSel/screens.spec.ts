/*
 * Drives both card screens through their rendered pages, with a fake host for the answers and
 * mocks for dialogs and navigation. A test sets the host's answer, opens a screen, taps, and lets
 * timers and rendering settle before it looks. The order matters, since an answer must be in place
 * before the read that is to receive it. Screens opened within one test share the service that
 * keeps the cards, so what one reads or saves is there for the next.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { endSignIn } from '@common/signInPeriod';
import { Properties } from '@common/properties';
import { Dialogs } from '@core/services/dialogs';
import { Navigation } from '@navigation/navigation';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { onScreen } from '@testing/onScreen';
import { Rendered, rendered } from '@testing/rendered';
import { StateService } from '@uirouter/core';
import TutorialImageData from './data/tamsel-image.json';
import texts from './data/tamsel-text.json';
import { TamselController, TamselManageCardController } from './screens';
import { TamselCardsService } from './services/TamselCardsService';

const SAVE = 'button[type=submit]';
const NICKNAME = 'input[type=text]';

let host: FakeHost;
/**
 * The screen opened last, at which the helpers below look.
 */
let screen: Rendered<unknown>;
const confirm = vi.fn<Dialogs['confirm']>();
const alert = vi.fn(() => Promise.resolve());
const goBackTo = vi.fn(() => Promise.resolve());
const go = vi.fn(() => Promise.resolve());

/**
 * A card as the host sends it, with "L" for each lock that is on; locks not named are off.
 */
const card = (...locked: string[]) => ({
  PAN: '5819000010011618',
  nickname: 'Blue',
  locks: locked.map((lockType) => ({ lockType, lockStatus: 'L' })),
});
const OTHER = { ...card('POS'), PAN: '5819000010012235' };

beforeEach(() => {
  // The clock also moves with real time, so a wait that no test advances still ends.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  // The member agrees to every question unless a test says otherwise.
  confirm.mockReset().mockResolvedValue(true);
  go.mockClear();
  new FakeShell().offers('webvjump');
  Object.assign(NUV, { addOnViewLoadedListener: vi.fn() });
  host = new FakeHost().answers('cardsList.get', [card()]);
  TestBed.configureTestingModule({
    providers: [
      host.provider,
      onScreen({ _TextProperties: new Properties(texts), TutorialImageData, cardId: '2' }),
      { provide: Dialogs, useValue: { alert, confirm } },
      { provide: StateService, useValue: { go } },
      { provide: Navigation, useValue: { goBackTo, holdScreen: vi.fn() } },
    ],
  });
});
afterEach(() => void vi.useRealTimers());

/**
 * Even with 0 this lets pending promises settle, which taps and reads need before the page is
 * looked at.
 */
async function after(ms = 0): Promise<void> {
  await vi.advanceTimersByTimeAsync(ms);
  await screen.fixture.whenStable();
}

async function open(type: Type<object>): Promise<void> {
  screen = await rendered(type);
  // The list takes up its tutorial switch here; the managing screen has no such method.
  (screen.fixture.componentInstance as ScreenLifecycle).onEnter?.();
  await after();
}

/**
 * Each tap settles before the next, so a later one meets the page that the earlier one left.
 */
async function tap(...selectors: string[]): Promise<void> {
  for (const selector of selectors) {
    await screen.tap(selector);
    await after();
  }
}

/**
 * The card to manage stands second, where the cardId "2" finds it.
 */
async function manage(...locked: string[]): Promise<void> {
  host.answers('cardsList.get', [OTHER, card(...locked)]);
  await open(TamselManageCardController);
}

const has = (selector: string) => screen.page.querySelector(selector) !== null;
const fault = () => screen.texts('[role=alert]').join();
const switchedOn = () => [...screen.page.querySelectorAll('input:checked')].map(({ id }) => id);
/**
 * The button is there, disabled, even when the form is not.
 */
const canSave = () => !screen.find<HTMLButtonElement>(SAVE).disabled;
const isCovered = () => document.querySelector('dialog.busy') !== null;
/** The shell has shown something else meanwhile. */
const showAgain = () => (TestBed.inject(Screen).shownAgain.next(), after());
const kept = () => TestBed.inject(TamselCardsService).cards();

describe('the list of cards', () => {
  it.each([
    [false, true],
    [true, false],
  ])('follows the tutorial; with the box ticked: %s, that shows again: %s', async (isTicked, showsAgain) => {
    await open(TamselController);
    if (isTicked) await tap('.carousel input');
    await tap('.carousel .main');
    expect(has('.fading')).toBe(true);
    // As long as the screen's own fade, at the end of which the list takes the tutorial's place.
    await after(500);
    expect([has('.carousel'), has('button.row')]).toEqual([false, true]);

    // A new screen, which knows of the box only through what the first one stored.
    await open(TamselController);
    expect([has('.carousel'), has('button.row')]).toEqual([showsAgain, !showsAgain]);
  });

  // An empty list means that the member has no cards; an answer that is no list means that the
  // service is not available.
  it.each([
    [[], texts['Errors.NoCardsAvailable.Text']],
    [{ cards: [] }, texts['Errors.TamselNotAvailable.Text']],
  ])('says what is wrong with the answer %j, and shows no cards of an earlier one', async (answer, message) => {
    localStorage.setItem('tutorialIsShown', 'false');
    // This first opening fills the kept cards, which the second must not show.
    await open(TamselController);
    host.answers('cardsList.get', answer);
    await open(TamselController);
    expect([fault(), has('button.row'), isCovered()]).toEqual([expect.stringContaining(message), false, false]);
  });

  it('says once, above the tutorial, that a card was saved', async () => {
    host.answers('cardLock.add', {});
    await manage();
    await tap('#atmLock', SAVE);
    // The first list to open uses the message up, so the second has none.
    for (const confirmed of [['Your changes have been saved.'], []]) {
      await open(TamselController);
      expect(screen.texts('zq-m-success-message:first-child')).toEqual(confirmed);
    }
  });

  it('shows what was locked elsewhere once the shell shows it again', async () => {
    localStorage.setItem('tutorialIsShown', 'false');
    await open(TamselController);
    // Changed after the first read, so only a second read can bring this lock.
    host.answers('cardsList.get', [card('CRD')]);
    await showAgain();
    expect(screen.texts('.lock')).toEqual([texts['LockList.CRD.Label']]);
  });

  it('is forgotten at sign-out', async () => {
    await open(TamselController);
    expect(kept()).toHaveLength(1);
    endSignIn();
    expect(kept()).toEqual([]);
  });
});

describe('the card lock', () => {
  // The question comes only if a lock is on after the turn. Unlocking a card with CRD alone leaves
  // none, so nothing is asked. With CRD and ATM, ATM remains and the member is asked; a refusal
  // turns CRD on again, which equals what was loaded and leaves nothing to save.
  it.each([
    { loaded: [], agrees: true, asked: [texts['LockCard.Title']], on: ['globalLock'], isChanged: true },
    { loaded: [], agrees: false, asked: [texts['LockCard.Title']], on: [], isChanged: false },
    { loaded: ['CRD'], agrees: false, asked: [], on: [], isChanged: true },
    { loaded: ['CRD', 'ATM'], agrees: true, asked: [texts['UnlockCard.Title']], on: ['atmLock'], isChanged: true },
    { loaded: ['CRD', 'ATM'], agrees: false, asked: [texts['UnlockCard.Title']], on: ['globalLock'], isChanged: false },
  ])(
    'of a card with $loaded, turned, and the member agrees: $agrees',
    async ({ loaded, agrees, asked, on, isChanged }) => {
      confirm.mockResolvedValue(agrees);
      await manage(...loaded);
      await tap('#globalLock');
      expect(confirm.mock.calls.map(([, title]) => title)).toEqual(asked);
      expect([switchedOn(), canSave()]).toEqual([on, isChanged]);
    },
  );

  it('lets no switch move and saves nothing while its question is open', async () => {
    // A promise that never settles keeps the question open for the whole test.
    confirm.mockReturnValue(new Promise(() => undefined));
    await manage('CRD', 'ATM');
    // The first tap unlocks the card and opens the question. After that POS springs back to off,
    // ATM to on and the card lock to off, which leaves ATM alone.
    await tap('#globalLock', '#posLock', '#atmLock', '#globalLock', SAVE);
    expect(host.requests()).not.toContain('cardLock.add');
    expect(switchedOn()).toEqual(['atmLock']);
    expect(confirm).toHaveBeenCalledOnce();
  });
});

describe('managing a card', () => {
  it('says so and offers nothing to change when the host has no list', async () => {
    host.answers('cardsList.get', { cards: [] });
    await open(TamselManageCardController);
    const message = expect.stringContaining(texts['Errors.TamselNotAvailable.Text']) as string;
    expect([fault(), has('form'), canSave()]).toEqual([message, false, false]);
  });

  it('leads back to the list when the card has gone', async () => {
    host.answers('cardsList.get', [OTHER]);
    // Card 2 is not in a list of one, so the member is told and then led back.
    await open(TamselManageCardController);
    expect([has('form'), alert.mock.calls.length, goBackTo.mock.calls]).toEqual([false, 1, [['app.tamsel']]]);
  });

  it('opens the card that was tapped, wherever it stands by now, and as it was locked elsewhere', async () => {
    host.answers('cardsList.get', [OTHER, card()]);
    // Fills the kept list before the screen is built, which then learns the card's number from its
    // place, the second.
    await TestBed.inject(TamselCardsService).getCards();
    // The card now stands first. Looked up by its place it would be the other one, so the number
    // has to decide.
    host.answers('cardsList.get', [card('ATM'), OTHER]);
    await open(TamselManageCardController);
    expect([screen.find('h2').textContent, switchedOn()]).toEqual([expect.stringContaining('1618'), ['atmLock']]);
    host.answers('cardsList.get', [OTHER, card('CRD')]);
    await showAgain();
    expect(switchedOn()).toEqual(['globalLock']);
  });

  it('cleans a name before it measures it', async () => {
    await manage();
    const field = screen.find<HTMLInputElement>(NICKNAME);
    // The first entry is the old name again once its sign is gone. The second is one letter too
    // long and gives way to the name before it. The third has 27 characters, but 25 after
    // cleaning, and would be refused if it were measured first.
    for (const [entered, shown, isChanged] of [
      ['Blue;', 'Blue', false],
      ['a'.repeat(26), 'Blue', false],
      [`<${'a'.repeat(25)}>`, 'a'.repeat(25), true],
    ] as const) {
      Object.assign(field, { value: entered }).dispatchEvent(new Event('input'));
      await after();
      expect([field.value, canSave()]).toEqual([shown, isChanged]);
    }
    // The edits went to a copy, so the kept card has its old name.
    expect(kept()[1].nickname).toBe('Blue');
  });

  // After a failed save the switches show what the host says on a new read. Where that read brings
  // no list, the card stays as it was last read, with CRD on.
  it.each([
    { save: 'refused in part', reread: [card(), OTHER], on: [], message: texts['Errors.LockFailure.Text'] },
    { save: 'refused in part', reread: 'no list', on: ['globalLock'], message: texts['Errors.LockFailure.Text'] },
    { save: 'rejected', reread: [card('CRD')], on: ['globalLock'], message: texts['Errors.SaveChangesFailure.Text'] },
    { save: 'lost', reread: [card('ATM')], on: ['atmLock'], message: 'No answer came, and your card may' },
  ] as const)('shows $on after a save that was $save', async ({ save, reread, on, message }) => {
    await manage('CRD');
    host.answers('cardsList.get', reread);
    if (save === 'rejected') host.refuses('cardLock.add', 500);
    else if (save === 'lost') host.refuses('cardLock.add', 504);
    else host.answers('cardLock.add', [{ resultStatus: 'success' }, { resultStatus: 'fail' }]);
    // With the card unlocked no lock is on, so no question comes up before ATM is turned on.
    await tap('#globalLock', '#atmLock', SAVE);

    expect(fault()).toContain(message);
    expect([switchedOn(), canSave(), isCovered()]).toEqual([on, false, false]);
    expect(go).not.toHaveBeenCalled();
    expect(confirm).not.toHaveBeenCalled();
  });

  // Only a result that says "fail" counts against a save, so an empty answer passes.
  it.each([{}, null, [null, {}]])('sends the card’s changes, and takes the answer %j for a save', async (answer) => {
    await manage('CRD');
    host.answers('cardLock.add', answer);
    await tap('#globalLock', SAVE);
    // Only the lock that changed is sent, with "U" for unlocked.
    const query = { PAN: card().PAN, locks: [{ type: 'CRD', value: 'U' }] };
    expect(host.asked.filter(([request]) => request === 'cardLock.add')).toEqual([['cardLock.add', { query }]]);
    // The kept card is updated from the edits, without another read.
    expect([go.mock.calls, kept()[1].locks.CRD.locked]).toEqual([[['app.tamsel']], false]);
  });

  it('keeps its locks and the edits when an earlier read is answered late, or a later one brings nothing new', async () => {
    const cardsService = TestBed.inject(TamselCardsService);
    // Holds back the answer to the read that starts next; manage then sets its own answer for the
    // screen's read.
    const answer = host.answersLater('cardsList.get');
    void cardsService.getCards();
    await manage();
    await tap('#atmLock');
    // The older read ends last. Its CRD lock must neither replace the newer cards nor reset the
    // ATM edit.
    answer([card('CRD')]);
    await after();
    expect(switchedOn()).toEqual(['atmLock']);

    // Brings the same cards again, which counts as no change and so leaves the edit in place.
    await cardsService.getCards();
    await after();
    expect(switchedOn()).toEqual(['atmLock']);
  });
});
