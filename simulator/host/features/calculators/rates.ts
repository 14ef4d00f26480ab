/** The published rates of the credit union, as the calculators ask for them without a sign-in. */
export function ratesData(rateType: string): RatesGroup[] {
  // An unknown rate type gives an empty list, not an error. GROUPS is declared further down, which
  // works because it is read when the function is called, after the module has loaded.
  return GROUPS[rateType] ?? [];
}

/**
 * A heading with its products; one rate type can have several, as 'mortgage' has four.
 */
interface RatesGroup {
  id: string;
  name: string;
  effectiveDate: string;
  products: RatesProduct[];
}

/**
 * One shape serves mortgages, currencies and the prime rate, so a product carries neutral values
 * in the fields that do not concern it.
 */
interface RatesProduct {
  id: string;
  name: string;
  /**
   * The currency code, such as 'USD'; null for mortgages and the prime rate.
   */
  code: string | null;
  /** Percent a year; 0 stands for none, here and below. */
  fixedRate: number;
  variableRate: number;
  /** What the member pays for one unit of the currency, in Canadian dollars. */
  buyRate: number;
  /** What the member gets for one unit of the currency, in Canadian dollars. */
  sellRate: number;
  /** Months. */
  term: number | null;
  /**
   * False for the bridge loan, the currencies and the prime rate.
   */
  includeInCalculators: boolean;
  /**
   * A date in spite of its name, and the same one as that of the group.
   */
  getEffectiveDate: string;
  noRate: null;
  foreignExchangeRate: boolean;
}

const EFFECTIVE_DATE = '2015-09-28';

/**
 * Keyed by the rate type that the caller sends. The value type admits undefined so that the
 * compiler demands a fallback for other keys.
 */
const GROUPS: Record<string, RatesGroup[] | undefined> = {
  mortgage: [
    group('mortgage-closed', 'Closed mortgages', [
      mortgage('closed-6-months', '6 month closed', { fixedRate: 3.14, term: 6 }),
      mortgage('closed-1-year', '1 year closed', { fixedRate: 2.7, term: 12 }),
      mortgage('closed-3-years', '3 year closed', { fixedRate: 3.69, term: 36 }),
      mortgage('closed-5-years', '5 year closed', { fixedRate: 4.79, term: 60 }),
      mortgage('closed-10-years', '10 year closed', { fixedRate: 6.29, term: 120 }),
    ]),
    group('mortgage-variable', 'Variable rate mortgages', [
      mortgage('variable-3-years', '3 year variable', { variableRate: 2.85, term: 36 }),
      mortgage('variable-5-years', '5 year variable', { variableRate: 2.6, term: 60 }),
      // Starts at a fixed rate, which is the one that counts.
      mortgage('convertible-5-years', '5 year convertible', { fixedRate: 3.99, variableRate: 3.2, term: 60 }),
    ]),
    group('mortgage-open', 'Open mortgages', [
      mortgage('open-1-year', '1 year open', { fixedRate: 6.3, term: 12 }),
      mortgage('home-equity-line', 'Home equity line of credit', { variableRate: 3.2 }),
      mortgage('reverse-mortgage', 'Reverse mortgage (rate on request)', { term: 60 }),
    ]),
    group('mortgage-bridge', 'Bridge financing', [
      mortgage('bridge-loan', 'Bridge loan', { variableRate: 8, term: 6, includeInCalculators: false }),
    ]),
  ],

  exchange: [
    group('exchange-main', 'Main currencies', [
      currency('us-dollar', 'United States (Dollar)', 'USD', 1.3323, 1.2823),
      currency('euro', 'Euro (Euro)', 'EUR', 1.4584, 1.3534),
      currency('pound-sterling', 'United Kingdom (Pound)', 'GBP', 2.0712, 1.9325),
      currency('yen', 'Japan (Yen)', 'JPY', 0.01153, 0.01061),
    ]),
    group('exchange-other', 'Other currencies', [
      currency('zloty', 'Poland (Zloty)', 'PLN', 0.3702, 0.3098),
      currency('australian-dollar', 'Australia (Dollar)', 'AUD', 0.9703, 0.8943),
      currency('dominican-peso', 'Dominican Republic (Peso)', 'DOP', 0.0331, 0),
      currency('bolivar', 'Venezuela (Bolivar)', 'VEF', 0, 0.1874),
    ]),
  ],

  primerate: [group('prime', 'Prime rate', [product('prime-rate', 'Prime rate', { variableRate: 2.7 })])],
};

function group(id: string, name: string, products: RatesProduct[]): RatesGroup {
  return { id, name, effectiveDate: EFFECTIVE_DATE, products };
}

/**
 * The spread comes last, so a product can still opt out of the calculators, as the bridge loan
 * does.
 */
function mortgage(id: string, name: string, more: Partial<RatesProduct>): RatesProduct {
  return product(id, name, { includeInCalculators: true, ...more });
}

/**
 * Mind the order of the two rates, which the compiler cannot check: 100 US dollars cost the member
 * 133.23 and bring in 128.23. A zero means that there is no such rate: the peso has no sellRate,
 * the bolivar no buyRate.
 */
function currency(id: string, name: string, code: string, buyRate: number, sellRate: number): RatesProduct {
  return product(id, name, { code, buyRate, sellRate, foreignExchangeRate: true });
}

/**
 * The base of all products: whatever more holds replaces the defaults before it. The reverse
 * mortgage passes just a term, so both its rates stay 0, and the home equity line passes no term,
 * so that stays null.
 */
function product(id: string, name: string, more: Partial<RatesProduct>): RatesProduct {
  const none = { code: null, fixedRate: 0, variableRate: 0, buyRate: 0, sellRate: 0, term: null };
  return {
    id,
    name,
    ...none,
    includeInCalculators: false,
    getEffectiveDate: EFFECTIVE_DATE,
    noRate: null,
    foreignExchangeRate: false,
    ...more,
  };
}
