/*
 * Renders the error box with different heading texts, then replaces both inputs, to show that the
 * list follows its input while the heading stays as it was.
 */
import { Properties } from '@common/properties';
import { rendered } from '@testing/rendered';
import { ZqMErrorBox } from './zqMErrorBox';

// An empty heading text counts as none, so the second row gets the usual heading too.
it.each([
  [undefined, 'There appears to be an error! All errors must be corrected before continuing.'],
  [
    new Properties({ 'Error.heading.text': '' }),
    'There appears to be an error! All errors must be corrected before continuing.',
  ],
  [new Properties({ 'Error.heading.text': 'Please correct' }), 'Please correct'],
])('lists the errors under the heading that held when the box appeared', async (props, heading) => {
  const box = await rendered(ZqMErrorBox, { props, errors: [{ message: 'Enter <b>$1</b> or more', field: 'amount' }] });
  box.fixture.componentRef.setInput('props', new Properties({ 'Error.heading.text': 'Later' }));
  // A problem with only a field adds no line, while equal messages are each listed.
  box.fixture.componentRef.setInput('errors', [
    { message: 'Enter <b>$1</b> or more' },
    { field: 'payee' },
    { message: 'Choose a day' },
    { message: 'Choose a day' },
  ]);
  await box.fixture.whenStable();
  expect(box.texts('.strong, li, li b')).toEqual([heading, 'Enter $1 or more', '$1', 'Choose a day', 'Choose a day']);
});
