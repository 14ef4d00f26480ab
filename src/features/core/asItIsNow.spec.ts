/*
 * Checks what a pick from an ageing list yields: the host's record, the listed one, or nothing.
 * Each test first builds the component and then puts a promise into `answer`, which the component
 * reads only when a record is picked. A mock takes the place of the dialog, so that the tests can
 * count how often the member is told.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { rows, text, record, number } from '@common/shape';
import { Dialogs } from '@core/services/dialogs';
import { Screen } from '@navigation/screen';
import { onScreen } from '@testing/onScreen';
import { rendered } from '@testing/rendered';
import { asItIsNow } from './asItIsNow';

interface Tax {
  readonly id: number;
  readonly name: string;
}
const LISTED: Tax = { id: 7, name: 'GST 5' };
/**
 * Has the id of `LISTED` and another name, so the name shows which of the two was taken.
 */
const NOW: Tax = { id: 7, name: 'GST 6' };
const OTHER: Tax = { id: 8, name: 'PST' };

const tell = vi.fn();
let answer: Promise<readonly Tax[] | undefined>;

@Component({ template: '' })
class Taxes {
  readonly asItIsNow = asItIsNow(
    () => answer,
    ({ id }: Tax) => id,
  );
}

async function taxes(): Promise<Taxes> {
  tell.mockReset();
  // Both providers must stand before the component is built, since its field injects them as it is
  // initialised.
  TestBed.configureTestingModule({ providers: [onScreen({}), { provide: Dialogs, useValue: { alert: tell } }] });
  return (await rendered(Taxes)).fixture.componentInstance;
}

it.each([
  ['as the host has it now', () => Promise.resolve([OTHER, NOW]), NOW],
  ['as listed while the host does not answer', () => Promise.reject(new Error('No network')), LISTED],
  ['as listed while the screen could not load its list', () => Promise.resolve(undefined), LISTED],
  [
    'as listed while a row of the new list cannot be read',
    () => Promise.resolve(rows(record({ id: number, name: text }))([OTHER, { id: 7 }])),
    LISTED,
  ],
])('a record is taken %s', async (_, list, taken) => {
  const screen = await taxes();
  answer = list();
  expect(await screen.asItIsNow(LISTED)).toEqual(taken);
});

it('a member who picks what has gone is told so', async () => {
  const screen = await taxes();
  // A complete list without id 7 means that the record has gone, unlike a failed or partly read
  // one.
  answer = Promise.resolve([OTHER]);
  expect(await screen.asItIsNow(LISTED)).toBeUndefined();
  expect(tell).toHaveBeenCalledOnce();
});

it('nothing opens over the screen to which the member has gone meanwhile', async () => {
  const screen = await taxes();
  answer = Promise.resolve([NOW]);
  const picked = screen.asItIsNow(LISTED);
  // The pick is still waiting for the list here. Once that comes, `isShown()` is asked before the
  // record is looked for, so `NOW` is not given out although it is there.
  TestBed.inject(Screen).isShown.set(false);
  expect(await picked).toBeUndefined();
  expect(tell).not.toHaveBeenCalled();
});
