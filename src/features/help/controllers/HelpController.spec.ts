import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { rendered } from '@testing/rendered';
import { HelpController } from './HelpController';

async function openHelp(host: FakeHost) {
  new FakeShell();
  NUV.AppVersion = { ready: true };
  NUV.addOnLoadHelpPageListener = vi.fn();
  TestBed.configureTestingModule({ providers: [host.provider, provideNavigation(() => [])] });
  const help = await rendered(HelpController, { _TextProperties: new Properties({ 'help.error': 'No help' }) });
  help.fixture.componentInstance.onEnter();
  return help;
}

it.each([
  { page: 'Alerts', refused: ['Alerts'], status: 500, asked: ['Alerts', 'FAQ'], shown: ['About FAQ'] },
  { page: 'Home', refused: [], status: 500, asked: ['FAQ'], shown: ['About FAQ'] },
  { page: 'Alerts', refused: ['Alerts'], status: 503, asked: ['Alerts'], shown: ['No help'] },
  { page: 'Alerts', refused: ['Alerts', 'FAQ'], status: 500, asked: ['Alerts', 'FAQ'], shown: ['No help'] },
])(
  'help for the page $page asks for $asked when the host answers $refused with $status',
  async ({ page, refused, status, asked, shown }) => {
    localStorage.setItem('featurePage', page);
    const topics: string[] = [];
    const host = new FakeHost().answers(
      'contextualHelp.get',
      ({ query: { helpTopic } }: { query: { helpTopic: string } }) => {
        topics.push(helpTopic);
        return refused.includes(helpTopic)
          ? Promise.reject({ __status: status })
          : [{ title: 'Help', topic: [{ title: `About ${helpTopic}`, help: {} }] }];
      },
    );
    const help = await openHelp(host);
    await vi.waitFor(() => expect(help.texts('.errors, summary')).toEqual(shown));
    expect(topics).toEqual(asked);
  },
);

it.each([[{}], [[]], [null], [[{ title: 'FAQ' }]]])(
  'says that there is no help when the host answers %j',
  async (answer) => {
    const help = await openHelp(new FakeHost().answers('contextualHelp.get', answer));
    await vi.waitFor(() => expect(help.texts('.errors')).toEqual(['No help']));
  },
);
