/*
 * Renders the money manager's screens against a fake host and checks what the member sees, which
 * requests go out and where a tap leads. A test sets the host's answers, opens a screen through
 * open() and, where loading matters, has onEnter called by hand. Navigation and the launch of the
 * contact page are mocks shared by the tests, so they are reset, and the host is replaced, before
 * each one. Loading is asynchronous, so checks on loaded content wait until they hold.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { AppBar } from '@core/services/appBar';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { Screen } from '@navigation/screen';
import { FakeHost } from '@testing/fakeHost';
import { FakeShell } from '@testing/fakeShell';
import { onScreen } from '@testing/onScreen';
import { Rendered, rendered } from '@testing/rendered';
import { StateService } from '@uirouter/core';
import shipped from './data/moneymanager-properties.json';
import { MoneyManagerConsentController, MoneyManagerController, MoneyManagerDetailController } from './screens';

const CONSENT = 'app.moneymanager_consent';
const ACCEPT = '.main:not(.second)';
const PATIENCE_MS = 20_000;

let host: FakeHost;
const go = vi.fn();
const launchNuvView = vi.fn();

beforeEach(() => {
  // go and launchNuvView outlive a test, and toHaveBeenCalledOnce would also count the calls left
  // by the one before.
  vi.resetAllMocks();
  new FakeShell();
  // By default the member is enrolled and an address is there, so a test overrides only the
  // answers it is about.
  host = new FakeHost()
    .answers('memberData.get', { responseCode: 'OPTED_IN' })
    .answers('widgetURL.add', { url: 'https://partner.example/w' });
});

/**
 * The values are spread last, so a test can replace the texts or the title given here. The
 * providers have to be in place before rendered() creates the screen.
 */
function open<T>(type: Type<T>, values: object): Promise<Rendered<T>> {
  TestBed.configureTestingModule({
    providers: [
      host.provider,
      onScreen({ _TextProperties: new Properties(shipped), title: 'Title', ...values }),
      { provide: StateService, useValue: { go } },
      { provide: NuvLaunchAdaptor, useValue: { launchNuvView } },
    ],
  });
  return rendered(type);
}

// The spaces around the comma must not spoil the titles, and without the setting only Help is
// left.
it.each([
  [{ 'widget.list': 'budgets , spending' }, ['Budgets', 'Spending', 'Help']],
  [{}, ['Help']],
])('with the settings %j the list offers %j', async (settings, titles) => {
  const list = await open(MoneyManagerController, { _ControlProperties: new Properties(settings) });
  expect(list.texts('b, [role=alert]')).toEqual(titles);
});

describe('a widget', () => {
  async function openWidget(widget: string, title = 'Title') {
    const detail = await open(MoneyManagerDetailController, { widget, title });
    // Loading starts in onEnter and not in the constructor, so without this call no page would
    // come.
    detail.fixture.componentInstance.onEnter();
    return detail;
  }

  it('is framed without a question about consent, under the words of its title', async () => {
    const { find } = await openWidget('spending_widget', '<img src=x onerror=run()><b>Mine</b>&trade;');
    await vi.waitFor(() => find('iframe'), PATIENCE_MS);
    expect(host.requests()).not.toContain('consent.get');
    // The title's markup has to go: the img vanishes, the b leaves its words, and the entity
    // becomes the sign itself.
    expect(TestBed.inject(AppBar).title()).toBe('Mine™');
  });

  // A 404 is expected to count as a missing consent, so the tap goes to the consent; a 500 leaves
  // that open, so the tap opens the contact page.
  it.each([
    [404, 'All-your-accounts', go],
    [500, 'Its-not-you-its-us', launchNuvView],
  ])(
    'keeps its picture when the consent check fails with %d before the address comes',
    async (status, name, leadsOn) => {
      // The address is held back until giveAddress is called, which fixes the order: the consent
      // check fails first.
      const giveAddress = host.refuses('consent.get', status).answersLater('widgetURL.add');
      const { find, texts, tap } = await openWidget('goals_widget');
      await vi.waitFor(() => expect(find<HTMLImageElement>('img').src).toContain(name), PATIENCE_MS);
      giveAddress({ url: 'https://partner.example/w' });
      // The timer lets pending promise callbacks run, so an address that wrongly replaced the
      // picture would have done so before the checks below.
      await new Promise((later) => setTimeout(later));
      await tap('button');
      expect(texts('iframe')).toEqual([]);
      expect(leadsOn).toHaveBeenCalledOnce();
    },
  );

  it('gives way to the page once the member is enrolled and the shell shows it again', async () => {
    host.answers('memberData.get', { responseCode: 'PENDING' });
    const { find } = await openWidget('spending_widget');
    await vi.waitFor(() => find('img'), PATIENCE_MS);
    host.answers('memberData.get', { responseCode: 'OPTED_IN' });
    TestBed.inject(Screen).shownAgain.next();
    await vi.waitFor(() => find('iframe'), PATIENCE_MS);
  });

  it('says that it failed where the host cannot even give the picture', async () => {
    host.refuses('memberData.get', 0);
    const { find, texts, tap } = await openWidget('spending_widget');
    // The test raises the error event itself, in place of a picture that the host could not
    // deliver.
    await vi.waitFor(() => find('img').dispatchEvent(new Event('error')), PATIENCE_MS);
    await tap('button');
    expect(texts('button, img')).toEqual(['This could not be loaded. Please try again later.']);
    expect(launchNuvView).toHaveBeenCalledOnce();
  });

  it('for new connections moves on to the consent by itself', async () => {
    // No tap is made here: connections_widget navigates at once, where goals_widget would show a
    // picture first.
    host.answers('consent.get', { acceptanceCode: 'N' });
    await openWidget('connections_widget');
    const asked = () => expect(go).toHaveBeenCalledWith(CONSENT, { title: 'Title', widget: 'connections_widget' });
    await vi.waitFor(asked, PATIENCE_MS);
  });
});

describe('the consent', () => {
  const agreement = { 'moneymanager.consent.text1': 'I agree to the' };
  const openConsent = async (widget: string, _TextProperties = new Properties({ ...shipped, ...agreement })) => {
    const consent = await open(MoneyManagerConsentController, { widget, _TextProperties });
    consent.fixture.componentInstance.onEnter();
    // The question has finished loading, with or without success, once no .ghost is left.
    await vi.waitFor(() => expect(consent.texts('.ghost')).toEqual([]), PATIENCE_MS);
    return consent;
  };

  it.each([
    ['accounts_widget', { title: 'Add External Accounts', widget: 'connections_widget' }],
    ['goals_widget', { title: 'Title', widget: 'goals_widget' }],
  ])('for %s is sent once for two taps, and leads to %j', async (widget, next) => {
    host.answers('consent.add', {});
    const { find } = await openConsent(widget);
    // Both clicks come before the host's answer, so the second finds the first still running and
    // sends nothing.
    find(ACCEPT).click();
    find(ACCEPT).click();
    await vi.waitFor(() => expect(go.mock.calls).toEqual([['app.moneymanager_detail', next]]), PATIENCE_MS);
    expect(host.asked).toEqual([['consent.add', { query: { acceptanceCode: 'Y', nonAcceptanceReasonCode: '' } }]]);
  });

  it('that the host refuses leads nowhere, says so, and can be given again', async () => {
    host.refuses('consent.add', 500);
    const { find, texts } = await openConsent('goals_widget');
    // waitFor repeats this until it no longer throws: a click while the first request runs sends
    // nothing, and a later one makes the second request.
    const tryAgain = () => (find(ACCEPT).click(), expect(host.asked).toHaveLength(2));
    await vi.waitFor(tryAgain, PATIENCE_MS);
    await vi.waitFor(() => expect(texts('[role=alert]')).toEqual([expect.stringContaining('could not be recorded')]));
    expect(go).not.toHaveBeenCalled();
  });

  it('can be given where the credit union has no text for it', async () => {
    const { texts } = await openConsent('goals_widget', new Properties(shipped));
    // The empty first entry is the content without a question, and button:enabled shows that
    // accept works all the same.
    expect(texts('.content, button:enabled')).toEqual(['', 'Accept', 'I do not accept']);
  });

  it('cannot be given while its text has not come, which is asked for again', async () => {
    host.refuses('appProperties.get', 503);
    const { find, texts, tap } = await openConsent('goals_widget', new Properties(shipped, true));
    // The refused request leaves the question undefined, and that is what disables accept.
    expect(find<HTMLButtonElement>(ACCEPT).disabled).toBe(true);
    host.answers('appProperties.get', { keyValue: agreement });
    await tap('.content button');
    await vi.waitFor(() => expect(texts('.card')).toEqual(['I agree to the']), PATIENCE_MS);
    expect(find<HTMLButtonElement>(ACCEPT).disabled).toBe(false);
  });

  it('shows the host’s markup with its link, and runs none of it', async () => {
    // The braces must stay plain characters and not turn into 2, and the img must lose its
    // onerror.
    const texts = new Properties({
      'moneymanager.consent.text1': '{{ 1 + 1 }}<img src=x onerror=run()>',
      'moneymanager.consent.text2': 'Our&nbsp;terms',
    });
    const { find } = await openConsent('goals_widget', texts);
    expect(find('a.primary-color[rel=external]').innerHTML).toBe('Our&nbsp;terms');
    expect(find('.card').innerHTML).toContain('{{ 1 + 1 }}<img src="x">');
  });
});
