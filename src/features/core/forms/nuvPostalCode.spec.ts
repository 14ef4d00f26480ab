/*
 * Enters text in an input limited to six characters, then compares the field, its caret and the
 * form control.
 */
import { Component } from '@angular/core';
import { FormControl } from '@angular/forms';
import { rendered } from '@testing/rendered';
import { FORM } from '.';

@Component({ imports: [FORM], template: '<input [formControl]="code" [nuvPostalCode]="6" />' })
class Entry {
  readonly code = new FormControl('');
}

// The bar marks the caret. In "V5X|K3A2" the four characters after it are kept first, which leaves
// room for two of the three before it, so X goes.
it.each([
  ['V5K |', 'V5K|'],
  ['v5k 3a2|', 'v5k3a2|'],
  [' V5K 3A2 |', 'V5K3A2|'],
  ['V5| K3A2', 'V5|K3A2'],
  // What comes last is refused, wherever it stands.
  ['V5K3A2X|', 'V5K3A2|'],
  ['V5X|K3A2', 'V5|K3A2'],
])('of the postal code %s, the field and the form keep %s', async (typed, left) => {
  const { find, fixture } = await rendered(Entry);
  const box = find<HTMLInputElement>('input');
  const caret = typed.indexOf('|');
  box.value = typed.replace('|', '');
  box.setSelectionRange(caret, caret);
  box.dispatchEvent(new InputEvent('input'));
  const { value, selectionStart } = box;
  expect(`${value.slice(0, selectionStart!)}|${value.slice(selectionStart!)}`).toBe(left);
  expect(fixture.componentInstance.code.value).toBe(value);
});
