/*
 * Renders the dashboard's cards against a faked host and checks what they show and where a tap on
 * them leads. The fake answers by operation name, so a test sets up the answers it wants before it
 * renders the card. Launches end in the mock launchNuvView and router moves in the mock go, so no
 * page opens, and pagesOpened reads back the addresses. The setup before a test clears the mocks
 * and builds a new fake host; within one test the services live on, which the test of the last
 * viewed account needs.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Properties } from '@common/properties';
import { startNewSignInPeriod } from '@common/signInPeriod';
import { LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { Webvjump } from '@core/services/webvjump';
import { NUV, Nuv } from '@nuv';
import { FakeHost } from '@testing/fakeHost';
import { rendered } from '@testing/rendered';
import { StateService } from '@uirouter/core';
import shippedTexts from '../data/dashboard-text.json';
import { ServiceHomeProperties } from '../services/serviceHomeProperties';
import { ServicePfm } from '../services/servicePfm';
import { CompileMessage } from './compileMessage';
import { BillsTransfersComponent } from './zqMBillsTransfers';
import { ZqMMarlowPfm } from './zqMMarlowPfm';
import { QuickLinksComponent } from './zqMMarlowQuickLinks';
import { ZqMMyMoney } from './zqMMyMoney';

/**
 * The directive is an attribute, so it needs a template around it before it can be rendered and
 * tapped.
 */
@Component({
  template: '<div [compileMessage]="preview"></div>',
  imports: [CompileMessage],
})
class Card {
  /**
   * A click on this link would reach the rich text's own handling of links if the directive did
   * not stop it.
   */
  readonly preview = '<a href="https://elsewhere.example/offer">An offer</a>';
}

describe('the cards of the dashboard', () => {
  let host: FakeHost;
  const launchNuvView = vi.fn<(item: LaunchItem) => void>();
  const go = vi.fn();
  // Keeps the server paths alone, in the order of the launches, for tests that do not care about
  // the other fields.
  const pagesOpened = () => launchNuvView.mock.calls.map(([{ serverPath }]) => serverPath);

  beforeEach(() => {
    vi.clearAllMocks();
    // What one test leaves in the session storage must not decide how the next one starts.
    sessionStorage.clear();
    NUV.AppConfig = { apiBase: 'https://host.example' } as Nuv['AppConfig'];
    NUV.addOnViewLoadedListener = () => undefined;
    // The shipped texts are the answer, so the expectations can name the same file instead of
    // repeating its wording.
    host = new FakeHost().answers('appProperties.get', { keyValue: shippedTexts });
    TestBed.configureTestingModule({
      providers: [
        host.provider,
        { provide: NuvLaunchAdaptor, useValue: { launchNuvView } },
        { provide: StateService, useValue: { go } },
      ],
    });
  });

  it('open with the account that the member looked at last', async () => {
    // Only b has money on hold, so its slide alone shows the extra amounts: 5 less 2 leaves $3.00
    // available.
    const accounts = ['a', 'b', 'c'].map((accountId) => ({
      accountId,
      name: accountId,
      balance: 5,
      amountOnHold: accountId === 'b' ? 2 : 0,
    }));
    host.answers('memberAccounts.get', { memberships: [{ accounts }] });
    // Slides out of view are inert, so the first one that is not inert is the one on view.
    const onView = (page: HTMLElement) =>
      [...page.querySelectorAll<HTMLElement>('.slide')].find(({ inert }) => !inert)?.textContent;

    const first = await rendered(ZqMMyMoney);
    expect(onView(first.page)).toBe('a$5.00');
    await first.tap('[aria-label="Next"]');
    // A second rendering in the same test plays the member's return: the first opened at a, moved
    // on to b, and this one has to start at b.
    const { page, tap } = await rendered(ZqMMyMoney);
    expect(onView(page)).toBe('b$5.00$3.00 available$2.00 on hold');
    await tap('.slide:nth-child(2) button');
    // Account b is the second of the first membership, hence 0:1, both counted from zero.
    expect(pagesOpened()).toEqual(['/OnlineBanking/Accounts/Activity/?backToLocal=true&account=0:1']);
  });

  it('lead to the messages alone from a preview, also where it holds a link', async () => {
    // Mocked so that a link which did get through would be recorded and not followed.
    const follow = vi.spyOn(TestBed.inject(Webvjump), 'follow').mockReturnValue();
    await (await rendered(Card)).tap('a');
    expect(follow).not.toHaveBeenCalled();
  });

  // The answers are functions so that the rejected promise comes into being only when the host is
  // asked. Made earlier, it would count as an unhandled rejection.
  it.each([() => ({ memberships: [] }), () => Promise.reject(new Error())])(
    'lead to the host when there are no accounts to show (%#)',
    async (answer) => {
      host.answers('memberAccounts.get', answer);
      const { texts, tap } = await rendered(ZqMMyMoney);
      expect(texts('.slide')).toHaveLength(1);
      await tap('.all');
      expect(pagesOpened()).toEqual(['/OnlineBanking/Accounts']);
    },
  );

  it('show the spending wheel once the texts allow it, and open it on a tap', async () => {
    host
      .answers('memberData.get', { responseCode: 'OPTED_IN' })
      .answers('widgetURL.add', { url: 'https://partner.example/wheel' });
    const { fixture, page, find, tap } = await rendered(ZqMMarlowPfm);
    // The card is still empty, yet both requests are out: the page is loaded in the constructor,
    // without waiting for the texts.
    expect(page.textContent).toBe('');
    expect(host.requests()).toEqual(['memberData.get', 'widgetURL.add']);

    // The texts are a signal that the card computes from, so setting them switches on the card
    // already rendered.
    TestBed.inject(ServicePfm).setProp(new Properties({ ...shippedTexts, 'MarlowPFM.enabled': '1' }));
    await fixture.whenStable();
    expect(find<HTMLIFrameElement>('iframe').src).toBe('https://partner.example/wheel?zqskip=required');
    await tap('.over');
    expect(go).toHaveBeenCalledWith('app.moneymanager_detail', { title: 'Spending', widget: 'spending_widget' });
  });

  it('show a member without a spending wheel the host’s picture, which leads to its contact page', async () => {
    host.answers('memberData.get', { responseCode: 'PENDING' });
    // Set before rendering, so the card is switched on from the start.
    TestBed.inject(ServicePfm).setProp(
      new Properties({ 'MarlowPFM.enabled': '1', 'Tablet.Pending.OverlayImage.Src': '/pending.png' }),
    );
    const { find, tap } = await rendered(ZqMMarlowPfm);
    expect(find<HTMLImageElement>('img').src).toBe('https://host.example/pending.png');
    await tap('img');
    expect(pagesOpened()).toEqual(['/ContactUs']);
  });

  it('lead from a scheduled payment to the host’s page of payments', async () => {
    host.answers('billsTransfers.get', [
      {
        transactionType: 'BILL',
        billPayee: { name: 'Hydro', account: '44' },
        amount: { formattedValue: '$5.00' },
        scheduledDate: 0,
      },
    ]);
    const { texts, tap } = await rendered(BillsTransfersComponent);
    expect(texts('button')).toEqual([expect.stringContaining('Hydro 44'), 'View 1 upcoming items']);
    await tap('.row');
    await tap('.all');
    // A row hands over the query of its own kind. The button for all items hands over none, which
    // leaves the bare question mark.
    expect(pagesOpened()).toEqual(['/OnlineBanking/Scheduled/?show=bill', '/OnlineBanking/Scheduled/?']);
  });

  it('say when payments and transfers cannot be told', async () => {
    // The request for the items fails before the transformer gets to ask for the texts, so they
    // are fetched here first. Otherwise the card would have no error text to show.
    await TestBed.inject(ServiceHomeProperties).getProperties();
    const { texts } = await rendered(BillsTransfersComponent);
    expect([texts('p'), texts('button')]).toEqual([[shippedTexts['TransfersError.Text']], []]);
  });

  it('drop what was asked under another sign-in, and ask anew', async () => {
    // Requests park their resolvers here, so the test decides when and in which order they are
    // answered.
    const answers: ((items: object[]) => void)[] = [];
    host.answers('billsTransfers.get', () => new Promise((answer) => answers.push(answer)));
    const { texts } = await rendered(BillsTransfersComponent);
    const item = (name: string) => [
      { destinationAccount: { name }, amount: { formattedValue: '$5.00' }, scheduledDate: 0 },
    ];

    // The first request is still open when the period changes, so its answer arrives under the
    // wrong sign-in. It must not be shown, and a second request has to follow.
    startNewSignInPeriod();
    answers[0](item('Somebody else’s'));
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    expect(texts('.strong')).toEqual([]);
    answers[1](item('Savings'));
    await vi.waitFor(() => expect(texts('.strong')).toEqual(['Savings']));
  });

  it('open a quick link once the host has told its address', async () => {
    let tell!: (answer: object) => void;
    host.answers('quickLinksUrl.get', () => new Promise((answer) => (tell = answer)));
    const { tap } = await rendered(QuickLinksComponent);
    const last = 'li:last-child button';
    // The address is still unknown, so getQuickLink returns before it launches.
    await tap(last);
    expect(launchNuvView).not.toHaveBeenCalled();

    tell({ name: 'Pay Bills', link: 'https://host.example/app/Rates' });
    // The tap is repeated inside the wait, because taps before the address has arrived do nothing.
    await vi.waitFor(async () => {
      await tap(last);
      expect(launchNuvView).toHaveBeenCalled();
    });
    // The leading /app is gone from the path, and the number behind cacheVersion varies, so only
    // its length is checked.
    const serverPath = expect.stringMatching(/^\/Rates\?cacheVersion=\d{1,7}$/) as string;
    expect(launchNuvView).toHaveBeenCalledWith({
      feature: 'Rates',
      authenticate: true,
      featurePathType: 2,
      serverPath,
    });
  });
});
