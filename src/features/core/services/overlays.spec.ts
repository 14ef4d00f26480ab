/*
 * Pins how long covers, modals and pop-ups stay, and what their callers get when they end. `Owner`
 * makes the three openers on a screen whose `isShown` the tests control, and the open `dialog`
 * elements in the document show what still lies over it.
 */
import { Component, input, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { busyCover } from '@common/busyCover';
import { modalOpener } from '@common/modalOpener';
import { endSignIn } from '@common/signInPeriod';
import { Screen } from '@navigation/screen';
import { rendered } from '@testing/rendered';
import { NuvDialog } from '../directives/nuvDialog';
import { richPopup } from './richPopup';

@Component({
  template: `<nuv-dialog [title]="title()" [backArrow]="false"
    ><button (click)="closed.emit(7)">Done</button></nuv-dialog
  >`,
  imports: [NuvDialog],
})
class Question {
  readonly title = input.required<string>();
  readonly closed = output<number>();
}

/**
 * The openers are made in field initialisers because they inject what they depend on.
 */
@Component({ template: '' })
class Owner {
  readonly busy = busyCover();
  readonly openModal = modalOpener();
  readonly tell = richPopup();
}

const dialogs = (): string[] => [...document.querySelectorAll('dialog')].map(({ className }) => className);
const never = new Promise(() => undefined);

/**
 * The screen has to be shown and provided before `Owner` is rendered, since the openers are tied
 * to it as they are created.
 */
async function onView() {
  const screen = new Screen({ name: 'app.owner' }, {}, Owner, {});
  screen.isShown.set(true);
  TestBed.configureTestingModule({ providers: [{ provide: Screen, useValue: screen }] });
  const { fixture } = await rendered(Owner);
  return { screen, fixture, owner: fixture.componentInstance };
}

it('a cover lasts as long as its promise, and hands the outcome through', async () => {
  const { owner } = await onView();
  const work = owner.busy(Promise.resolve('paid'));
  expect(dialogs()).toEqual(['busy']);
  expect(await work).toBe('paid');
  await expect(owner.busy(Promise.reject(new Error('refused')))).rejects.toThrow('refused');
  expect(dialogs()).toEqual([]);
});

it("a service's cover ends with the sign-in", () => {
  // Made outside any screen, and its promise never settles, so nothing but the end of the sign-in
  // can take this cover away.
  void TestBed.runInInjectionContext(busyCover)(never);
  expect(dialogs()).toEqual(['busy']);
  endSignIn();
  expect(dialogs()).toEqual([]);
});

it('a modal without an arrow stays until it answers', async () => {
  const { owner } = await onView();
  const modal = owner.openModal(Question, { title: 'Passcode' });
  TestBed.tick();
  // With `backArrow` false the back key must do nothing: the title is still there afterwards, and
  // the click then answers with 7.
  document.dispatchEvent(new Event('backbutton'));
  expect(document.querySelector('dialog header')?.textContent).toBe('Passcode');
  document.querySelector<HTMLElement>('dialog button')?.click();
  expect([await modal.answer, modal.isShown(), dialogs()]).toEqual([7, false, []]);
});

it.each(['kept', 'dropped'])(
  'all that lies over a screen ends when that is %s, and nothing comes after',
  async (fate) => {
    const { screen, fixture, owner } = await onView();
    void owner.busy(never);
    const answers = [owner.openModal(Question, { title: '' }).answer, owner.tell('<b onclick="steal()">Hint</b>')];
    TestBed.tick();
    expect(dialogs()).toEqual(['busy', 'sheet', 'popup']);
    // The markup keeps its tag but loses the handler.
    expect(document.querySelector('.popup .rich')?.innerHTML).toBe('<b>Hint</b>');

    if (fate === 'kept') screen.isShown.set(false);
    else fixture.destroy();
    // Callers are not left waiting: the modal answers `undefined` and the pop-up 0, as if nothing
    // had been chosen.
    expect(await Promise.all(answers)).toEqual([undefined, 0]);
    // A late call from code that is still running must not cover the screen that follows.
    void owner.busy(never);
    expect(await owner.openModal(Question, { title: '' }).answer).toBeUndefined();
    expect(dialogs()).toEqual([]);
  },
);
