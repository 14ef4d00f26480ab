/*
 * Pins that `__status` goes before the leading digits of `error`, and that anything else gives 0.
 */
import { refusalOf } from './refusal';

it.each([
  [{ __status: 433 }, 433],
  [{ __status: '433' }, 433],
  [{ error: '400 Bad Request' }, 400],
  [{ __status: null, error: 'none' }, 0],
  [new Error('offline'), 0],
  ['Unexpected end of JSON input', 0],
])('the status of %j is %d', (caught, status) => {
  expect(refusalOf(caught).status).toBe(status);
});
