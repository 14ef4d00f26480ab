import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { featureVisit } from '@testing/featureVisit';
import texts from '../data/initiate-money-request-text.json';
import { etransfersStates } from '../nuv-Etransfers';

it.each([
  ['en-CA', '12.345', '12.34'],
  ['fr-CA', '12,345', '12,34'],
  ['fr-CA', '1.234,56', '1.234,56'],
])('on a device in %s, the amount %s becomes %s', async (language, typed, kept) => {
  vi.spyOn(navigator, 'language', 'get').mockReturnValue(language);
  new FakeShell().offers('webvjump');
  const host = new FakeHost()
    .answers('appProperties.get', { keyValue: texts })
    .answers('accountsForETransferCredit.get', [])
    .answers('interacGetContacts.get', { contacts: [] });
  const app = await featureVisit(etransfersStates, [host.provider]);
  await app.go('etransfers.step1');
  await app.type('[formControlName=amount]', typed);
  expect(app.find<HTMLInputElement>('[formControlName=amount]').value).toBe(kept);
});
