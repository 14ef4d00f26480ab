/*
 * Follows one record through the contact form: typing and choosing replace `prop`, and the fields
 * on view are worked out from it. Switching the way there and back shows that a hidden field's
 * text survives in the record.
 */
import { rendered } from '@testing/rendered';
import { ContactMethod, ZqMContactMethod } from './zqMContactMethod';

it('shows the fields of the chosen way, and keeps what was typed in the others', async () => {
  const prop: ContactMethod = {
    radioSelection: 'email',
    choices: ['email', 'phone'].map((way) => ({ input_name: 'way', input_value: way, input_label: way })),
    inputs: [
      { type: 'email', name: 'address', value: '', label: 'Address', dependence: 'email' },
      {
        type: 'tel',
        name: 'number',
        value: '',
        label: 'Number',
        dependence: 'phone',
        selections: { label: 'Carrier', name: 'carrier', options: [{ name: 'Northern', value: 'n' }] },
      },
    ],
  };
  const method = await rendered(ZqMContactMethod, { prop });
  const address = method.find<HTMLInputElement>('#address');
  address.value = 'anna@example.org';
  address.dispatchEvent(new Event('input'));
  await method.tap('[value=phone]');
  // The phone entry brings two labels, its own and that of its `selections`; the address is gone.
  expect(method.texts('.field label')).toEqual(['Number', 'Carrier']);
  await method.tap('[value=email]');
  // The field was filtered out in between, so its text can only come back from `prop`.
  expect(method.find<HTMLInputElement>('#address').value).toBe('anna@example.org');
  // The number stays empty: `write` changes only the entry whose name matches.
  expect(method.fixture.componentInstance.prop()).toMatchObject({
    radioSelection: 'email',
    inputs: [{ value: 'anna@example.org' }, { value: '' }],
  });
});
