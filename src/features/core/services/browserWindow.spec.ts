/*
 * Only absolute https addresses pass here; localhost on port 1 fails because its origin is not the
 * test page's.
 */
import { isPartnerAddress } from './browserWindow';

it.each([
  ['https://partner.example/acs', true],
  ['http://partner.example/acs', false],
  ['http://localhost:1/acs', false],
  ['//partner.example/acs', false],
  ['/acs', false],
  ['javascript:alert(1)', false],
  ['', false],
])('may post the sign-on message to "%s": %s', (address, isAllowed) => {
  expect(isPartnerAddress(address)).toBe(isAllowed);
});
