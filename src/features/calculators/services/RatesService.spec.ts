/*
 * Checks how a product picks its rate and label, and how the service fetches, remembers and orders
 * what the host sends. The feed tests put prepared bodies behind the global fetch, so each must
 * set its answers before it calls the service.
 */
import { TestBed } from '@angular/core/testing';
import { isPartial } from '@common/shape';
import { NUV } from '@nuv';
import { RatesProduct } from './RatesProduct';
import { RatesService } from './RatesService';

describe('a rates product', () => {
  // A rate of 0 is falsy and counts as absent: with fixed 0 and variable 8 the product takes 8,
  // and with both at 0 it keeps the bare name.
  it.each([
    {
      given: { fixedRate: 2.7, variableRate: 0 },
      shown: { rate: 2.7, value: 2.7, rateType: 'fixed', label: '2.700% - Home' },
    },
    {
      given: { fixedRate: 0, variableRate: 8 },
      shown: { rate: 8, value: 8, rateType: 'variable', label: '8.000% - Home' },
    },
    {
      given: { fixedRate: 3.99, variableRate: 3.2 },
      shown: { rate: 3.99, value: 3.99, rateType: 'fixed', label: '3.990% - Home' },
    },
    {
      given: { fixedRate: 0, variableRate: 0, buyRate: 1.3, sellRate: 1.2 },
      shown: { value: undefined, rateType: undefined, label: 'Home', buy: 1.3, sell: 1.2 },
    },
  ])('is labelled $shown.label', ({ given, shown }) => {
    expect(new RatesProduct({ id: '1', name: 'Home', ...given })).toMatchObject({ ...given, ...shown });
  });
});

describe('the rates feed', () => {
  const answers = (...bodies: (string | number)[]) => {
    // Bodies are used up in turn until one is left, which then answers all further requests; a
    // number is sent as the HTTP status.
    const fetched = vi.fn<(address: string, options: RequestInit) => Promise<Response>>(() => {
      const body = bodies.length > 1 ? bodies.shift() : bodies[0];
      return Promise.resolve(typeof body === 'number' ? new Response('', { status: body }) : new Response(body));
    });
    vi.stubGlobal('fetch', fetched);
    return fetched;
  };
  const currencies = (id: string, ...names: string[]) => ({
    id,
    name: id,
    effectiveDate: '2015-09-28',
    products: names.map((name) => ({ id: name, name })),
  });
  let rates: RatesService;

  // The service remembers answers by address, so each test needs a new one from the reset TestBed,
  // or it would see the rates of the test before.
  beforeEach(() => {
    NUV.AppConfig = { ...NUV.AppConfig, apiBase: 'https://host.example' };
    rates = TestBed.inject(RatesService);
  });
  afterEach(() => vi.unstubAllGlobals());

  it('is asked once for each kind of rate, without the cookies of another host, and gives every caller groups of its own', async () => {
    const fetched = answers(JSON.stringify([currencies('closed', '5 years')]));
    const [first, second] = await Promise.all([rates.getMortgageProducts(), rates.getMortgageProducts()]);
    // Both calls share one pending request, but the groups are built anew for each, so a product
    // taken from the first must stay in the second.
    first[0].products.pop();
    expect(second[0].products).toHaveLength(1);
    expect((await rates.getMortgageProducts())[0].products).toHaveLength(1);
    await rates.getPrimeRates();
    const feed = 'https://host.example/rest/public/mobileAppHelper/getRatesData?rateType=';
    expect(fetched.mock.calls).toMatchObject([
      [feed + 'mortgage', { credentials: 'same-origin' }],
      [feed + 'primerate', { credentials: 'same-origin' }],
    ]);
  });

  it.each([
    ['a refusal', 503, 503],
    ['a page', '<html>', 0],
    ['products none of which can be read', '[{"id":"1","name":"Closed","products":[{"name":"5 years"}]}]', 0],
  ])('is asked again after %s', async (_, failure, __status) => {
    // The failure goes to the first call and the list to the second, which reaches the host only
    // because a failed answer is forgotten.
    answers(failure, '[]');
    await expect(rates.getMortgageProducts()).rejects.toMatchObject({ __status });
    await expect(rates.getMortgageProducts()).resolves.toEqual([]);
  });

  it('lists currencies by name, after the Canadian dollar', async () => {
    answers(
      JSON.stringify([
        currencies('main', 'Poland (Zloty)', 'Euro (Euro)', 'Australia (Dollar)'),
        currencies('other', 'b', 'a', 'Z'),
      ]),
    );
    // Names compare by character code, so Z (90) comes before a (97). The dollar joins the first
    // group only, after the sort.
    const groups = await rates.getFXRateGroups('Canadian Dollars');
    expect(groups.map(({ products }) => products.map(({ label }) => label))).toEqual([
      ['Canadian Dollars', 'Australia (Dollar)', 'Euro (Euro)', 'Poland (Zloty)'],
      ['Z', 'a', 'b'],
    ]);
    expect(groups[0].products[0]).toMatchObject({ id: 'Canadian Dollar', code: 'CAD', buy: 1, sell: 1 });
  });

  it('loses no more than what is odd in it', async () => {
    const yen = { id: 'JPY', name: null, code: null, buyRate: 'N/A', sellRate: '', fixedRate: '' };
    const main = { ...currencies('main', 'Euro'), name: null };
    // The yen has an id and stays without its unreadable prices; the peso has none and is left
    // out, without failing the whole group.
    answers(JSON.stringify([{ ...main, products: [...main.products, yen, { id: null, name: 'Peso' }] }]));
    const [{ products }] = await rates.getFXRateGroups('Canadian Dollars');
    expect(products.map(({ id }) => id)).toEqual(['Canadian Dollar', 'JPY', 'Euro']);
    expect(products[1]).toMatchObject({ label: '' });
    expect(isPartial(products)).toBe(true);
  });

  it('may be empty', async () => {
    // Without a first group the dollar has nowhere to go, and the result stays empty.
    answers('');
    await expect(rates.getFXRateGroups('Canadian Dollars')).resolves.toEqual([]);
  });
});
