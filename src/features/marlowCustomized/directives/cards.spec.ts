import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { startNewSignInPeriod } from '@common/signInPeriod';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { FakeHost } from '@testing/fakeHost';
import shippedTexts from '../data/dashboard-text.json';
import { BillsTransfersComponent } from './zqMBillsTransfers';
import { QuickLinksComponent } from './zqMMarlowQuickLinks';

describe('the cards of the dashboard', () => {
  let host: FakeHost;
  const launchNuvView = vi.fn();

  async function show<T>(card: Type<T>) {
    const shown = TestBed.createComponent(card);
    await shown.whenStable();
    const element = shown.nativeElement as HTMLElement;
    return {
      element,
      stable: () => shown.whenStable(),
      tap: (text: string) => [...element.querySelectorAll('button')].find((button) => button.textContent.includes(text))?.click(),
    };
  }

  beforeEach(() => {
    launchNuvView.mockClear();
    host = new FakeHost().answers('appProperties.get', { keyValue: shippedTexts });
    TestBed.configureTestingModule({ providers: [host.provider, { provide: NuvLaunchAdaptor, useValue: { launchNuvView } }] });
  });

  it('leads from a scheduled payment to the host’s page of payments', async () => {
    host.answers('billsTransfers.get', [{ transactionType: 'BILL', billPayee: { name: 'Hydro', account: '44' }, amount: { formattedValue: '$5.00' }, scheduledDate: 0 }]);
    const { element, tap } = await show(BillsTransfersComponent);
    expect(element.textContent).toContain('View 1 upcoming items');
    tap('Hydro 44');
    tap('View 1');
    const pages = launchNuvView.mock.calls.map(([item]) => (item as { serverPath: string }).serverPath);
    expect(pages).toEqual(['/OnlineBanking/Scheduled/?show=bill', '/OnlineBanking/Scheduled/?']);
  });

  it('says when payments and transfers cannot be told', async () => {
    const { element } = await show(BillsTransfersComponent);
    expect(element.textContent).toContain(shippedTexts['TransfersError.Text']);
    expect(element.querySelector('button')).toBeNull();
  });

  it('drops what was asked under another sign-in, and asks anew', async () => {
    const answers: ((items: object[]) => void)[] = [];
    host.answers('billsTransfers.get', () => new Promise((answer) => answers.push(answer)));
    const { element, stable } = await show(BillsTransfersComponent);
    const item = (name: string) => [{ destinationAccount: { name }, amount: {}, scheduledDate: 0 }];

    startNewSignInPeriod();
    answers[0](item('Of somebody else'));
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    expect(element.textContent).not.toContain('Of somebody else');
    answers[1](item('Savings'));
    await vi.waitFor(() => expect(element.textContent).toContain('Savings'));
    await stable();
  });

  it('opens a quick link once the host has told its address', async () => {
    let tell!: (answer: object) => void;
    host.answers('quickLinksUrl.get', (params: { query: { pageId: string } }) =>
      params.query.pageId === 'MobileAppPayments' ? new Promise((answer) => (tell = answer)) : Promise.reject({ __status: 500 }),
    );
    const { tap } = await show(QuickLinksComponent);
    tap('Rates');
    tap('Pay Bills');
    expect(launchNuvView).not.toHaveBeenCalled();

    tell({ name: 'Pay Bills', link: 'https://host.example/app/OnlineBanking/Payments' });
    await vi.waitFor(() => {
      tap('Pay Bills');
      expect(launchNuvView).toHaveBeenCalled();
    });
    const serverPath = expect.stringMatching(/^\/OnlineBanking\/Payments\?cacheVersion=\d{1,7}$/) as string;
    expect(launchNuvView).toHaveBeenCalledWith({ feature: 'Pay Bills', authenticate: true, featurePathType: 2, serverPath });
  });
});
