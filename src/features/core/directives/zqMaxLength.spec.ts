/*
 * Tries a limit of five characters on a small form whose signal both fills the field and takes its
 * text. Typing reaches the directive as an input event, a text of the screen by way of the signal
 * and a rendering.
 */
import { Component, signal } from '@angular/core';
import { Rendered, rendered } from '@testing/rendered';
import { ZqMaxLength } from './zqMaxLength';

describe('the limit of a text field', () => {
  @Component({
    template: '<input #field zqMaxLength="5" [value]="text()" (input)="text.set(field.value)">',
    imports: [ZqMaxLength],
  })
  class Form {
    readonly text = signal('');
  }
  let form: Rendered<Form>;
  const enter = (text: string): string => {
    const field = form.find<HTMLInputElement>('input');
    field.value = text;
    // The directive's capturing listener runs first, so the template's listener copies a text that
    // is already put back if it was too long.
    field.dispatchEvent(new Event('input'));
    return form.fixture.componentInstance.text();
  };
  const arrive = async (text: string): Promise<string> => {
    form.fixture.componentInstance.text.set(text);
    // The rendering lets the directive cut the field; the input event it then sends carries the
    // cut text back into the signal.
    await form.fixture.whenStable();
    return form.fixture.componentInstance.text();
  };

  beforeEach(async () => {
    form = await rendered(Form);
  });

  it('refuses what would be too long', () => {
    // Each entry is measured against the last accepted one: the sixth character falls back to
    // "12345", the paste to "1".
    expect([enter('12345'), enter('123456'), enter('1'), enter('a long paste')]).toEqual(['12345', '12345', '1', '1']);
  });

  it('leaves an empty field empty when too much is pasted', () => {
    expect(enter('a long paste')).toBe('');
  });

  it('cuts a text that comes from the screen', async () => {
    expect([await arrive('123456'), await arrive('abcde')]).toEqual(['12345', 'abcde']);
  });
});
