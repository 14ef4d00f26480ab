import { DisplayLocale, displayLocale } from '@common/displayLocale';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { featureVisit } from '@testing/featureVisit';
import texts from '../data/initiate-money-request-text.json';
import { etransfersStates } from '../nuv-Etransfers';

it.each<[DisplayLocale, string, 'true' | 'false']>([
  ['en-us', '12.34', 'false'],
  ['en-us', '12.345', 'true'],
  ['fr-ca', '12,34', 'false'],
  ['fr-ca', '1.234,56', 'true'],
])('in %s, the amount %s is refused at its field: %s', async (language, typed, isRefused) => {
  displayLocale.set(language);
  onTestFinished(() => displayLocale.set('en-us'));
  new FakeShell().offers('webvjump');
  const host = new FakeHost()
    .answers('appProperties.get', { keyValue: texts })
    .answers('accountsForETransferCredit.get', [])
    .answers('interacGetContacts.get', { contacts: [] });
  const app = await featureVisit(etransfersStates, [host.provider]);
  await app.go('etransfers.step1');
  await app.type('[formControlName=amount]', typed);
  await app.tap('[formControlName=accepted] input');
  await app.tap('.footer .main');
  expect(app.find('[formControlName=amount]').getAttribute('aria-invalid')).toBe(isRefused);
});
