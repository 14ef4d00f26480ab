/*
 * Checks the address pattern and the two readers of failure messages as plain functions, from
 * tables of inputs and results.
 */
import { isEmail } from './emailForm';
import { hostMessage, ownMessage } from './failureMessages';

it.each([
  [true, ["O'Neil+1@Mail.Example.ca", 'ann@localhost', 'a`b@x-y.ca']],
  [false, ['', 'a b@x.ca', 'a@b@x.ca', 'a@-x.ca', 'a@x-.ca', 'a@x..ca', '@x.ca']],
])('takes addresses as well-formed: %s', (isWellFormed, addresses) => {
  // Collects the misjudged addresses, so a failing run names them.
  expect(addresses.filter((address) => isEmail(address) !== isWellFormed)).toEqual([]);
});

// An empty body still counts as a body, so the second row has no host message although the failure
// has its own.
it.each([
  [{ body: { interacResponseMessage: 'Interac', errorMessage: 'Host' } }, undefined, 'Interac'],
  [{ errorMessage: 'Own', body: {} }, 'Own', undefined],
  [{ errorMessage: 'Own' }, 'Own', 'Own'],
  [undefined, undefined, undefined],
])('reads of the failure %j its own message %s, and the host’s %s', (failure, own, ofHost) => {
  expect([ownMessage(failure), hostMessage(failure)]).toEqual([own, ofHost]);
});
