/*
 * Checks the two validators that compare one entry with another. `PcCheck` is called directly on a
 * control within a group, while `EqualTo` runs in a rendered form, because its other value comes
 * from a binding that may change later.
 */
import { Component, signal, viewChild } from '@angular/core';
import { FormControl, FormGroup, FormsModule, NgModel } from '@angular/forms';
import { rendered } from '@testing/rendered';
import { EqualTo } from './equalTo';
import { PcCheck } from './pcCheck';

// Apart from the second row, the refused pairs are equal, so it is the value itself that fails:
// too short, too long, not all digits, or empty.
it.each([
  ['1234', '1234', true],
  ['1234', '1235', false],
  ['123', '123', false],
  ['1234567890123', '1234567890123', false],
  ['12a4', '12a4', false],
  ['', '', false],
])('accepts the passcode %s repeated as %s: %s', (first, second, accepted) => {
  // The validator is given only `again`; it reaches the first entry through the group, under the
  // name `set_passcode`.
  const { controls } = new FormGroup({ set_passcode: new FormControl(first), again: new FormControl(second) });
  expect(new PcCheck().validate(controls.again)).toEqual(accepted ? null : { noMatch: true });
});

it('compares the whole numbers that two values begin with, also when the other one changes', async () => {
  @Component({ template: '<input [(ngModel)]="entry" [equalTo]="wanted()">', imports: [EqualTo, FormsModule] })
  class Form {
    entry = '';
    readonly wanted = signal<unknown>(5);
    readonly model = viewChild.required(NgModel);
  }
  const { fixture, find } = await rendered(Form);
  const accepts = async (entry: string): Promise<boolean> => {
    const field = find<HTMLInputElement>('input');
    field.value = entry;
    // Angular takes over the field's value on this event; setting `value` alone would go
    // unnoticed.
    field.dispatchEvent(new Event('input'));
    await fixture.whenStable();
    return !fixture.componentInstance.model().hasError('equalTo');
  };
  // "05 dollars" counts as 5 and so equals the number 5; "five" begins with no number.
  expect([await accepts('5'), await accepts('05 dollars'), await accepts('4'), await accepts('five')]).toEqual([
    true,
    true,
    false,
    false,
  ]);
  await accepts('7');
  // Nothing is typed after this: the refused "7" must become valid through the new binding alone.
  fixture.componentInstance.wanted.set('7');
  await fixture.whenStable();
  expect(fixture.componentInstance.model().valid).toBe(true);
  fixture.componentInstance.wanted.set('none');
  // The texts are the same, but without a number there is nothing to compare, so they do not
  // match.
  expect(await accepts('none')).toBe(false);
});
