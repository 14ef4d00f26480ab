/*
 * Puts three record-driven widgets into a form that declares only `carrier`, then follows its
 * value and validity as they are filled in and one is taken away. The code and the radio choice
 * join under the names in their records.
 */
import { Component, signal } from '@angular/core';
import { rendered } from '@testing/rendered';
import { FORM, editing } from '.';
import { ZqMRadioField } from '../directives/zqMRadioField';
import { ZqMSelectInput } from '../directives/zqMSelectInput';
import { ZqMTextInput } from '../directives/zqMTextInput';

@Component({
  imports: [FORM, ZqMRadioField, ZqMSelectInput, ZqMTextInput],
  template: `<form [formGroup]="form">
    @if (asksCode()) {
      <zq-m-text-input isrequired="true" [pattern]="'[0-9]+'" [(prop)]="code" />
    }
    <zq-m-select-input [prop]="carrier" />
    <zq-m-radio-field [prop]="way" />
  </form>`,
})
class Contact {
  readonly asksCode = signal(true);
  readonly code = signal({ type: 'text', name: 'code', value: '' });
  readonly carrier = { label: '', name: 'carrier', options: ['n', 's'].map((value) => ({ name: value, value })) };
  readonly way = { choices: [{ input_name: 'way', input_value: 'sms', input_label: 'SMS' }] };
  /**
   * `carrier` is declared with a start value, so its widget has to use this control and show `s`.
   */
  readonly form = editing(signal({ carrier: 's' }), { carrier: [] });
}

it('makes the widgets that records describe controls of the form around them, while they show', async () => {
  const view = await rendered(Contact);
  const { form, asksCode } = view.fixture.componentInstance;
  const enter = async (selector: string, value: string, event: string): Promise<boolean> => {
    const entry = view.find<HTMLInputElement>(selector);
    entry.value = value;
    entry.dispatchEvent(new Event(event));
    await view.fixture.whenStable();
    return form.isValid();
  };
  // The required code is still empty, which makes the whole form invalid.
  expect([form.isValid(), view.find<HTMLSelectElement>('select').value]).toEqual([false, 's']);
  expect([await enter('#code', '12', 'input'), await enter('#code', '12a', 'input')]).toEqual([true, false]);

  await enter('select', 'n', 'change');
  await view.tap('[type=radio]');
  expect(form.value).toEqual({ code: '12a', carrier: 'n', way: 'sms' });
  // `record()` keeps to the declared fields; controls that widgets have added count in `value`
  // only.
  expect(form.record()).toEqual({ carrier: 'n' });

  // The code still holds the misfit `12a`, so the form turns valid only if that control leaves
  // with its widget.
  asksCode.set(false);
  await view.fixture.whenStable();
  expect([form.isValid(), form.value]).toEqual([true, { carrier: 'n', way: 'sms' }]);
});
