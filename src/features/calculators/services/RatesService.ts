import { Injectable, inject } from '@angular/core';
import { byName } from '@common/byCharacterCode';
import { optional, rows } from '@common/shape';
import { HostHttp, onHost } from '@core/services/hostHttp';
import { CalculatorOption } from './calculatorRequest';
import { RatesGroup, RatesGroupRecord, ratesGroupRecord } from './RatesGroup';
import { RatesProduct } from './RatesProduct';

const LONGEST_AMORTIZATION_YEARS = 35;

const groupRecords = optional(rows(ratesGroupRecord), []);

/** The rates that the credit union publishes. They need no sign-in. */
@Injectable({ providedIn: 'root' })
export class RatesService {
  private readonly http = inject(HostHttp);
  /** By address: each is asked for once, until it has been answered. */
  private readonly answers = new Map<string, Promise<RatesGroupRecord[]>>();

  getMortgageProducts(): Promise<RatesGroup[]> {
    return this.load('mortgage');
  }

  /** The currencies by name, after the Canadian dollar. */
  async getFXRateGroups(cadLabel: string): Promise<RatesGroup[]> {
    const groups = await this.load('exchange');
    for (const group of groups) group.products.sort(byName);
    const dollar = new RatesProduct({ id: 'Canadian Dollar', name: cadLabel, code: 'CAD', buyRate: 1, sellRate: 1 });
    groups[0]?.products.unshift(dollar);
    return groups;
  }

  getPrimeRates(): Promise<RatesGroup[]> {
    return this.load('primerate');
  }

  getAmortizationPeriods(): (CalculatorOption & { name: string })[] {
    const years = Array.from({ length: LONGEST_AMORTIZATION_YEARS }, (_, i) => i + 1);
    const named = [
      { name: '6 months', value: 0.5 },
      ...years.map((value) => ({ name: value === 1 ? '1 year' : `${value} years`, value })),
    ];
    return named.map((period) => ({ ...period, label: period.name }));
  }

  /** New groups at each call, which the caller may change. */
  private async load(rateType: string): Promise<RatesGroup[]> {
    const records = await this.answer(onHost(`/rest/public/mobileAppHelper/getRatesData?rateType=${rateType}`));
    return records.map((record) => new RatesGroup(record));
  }

  private answer(address: string): Promise<RatesGroupRecord[]> {
    const known = this.answers.get(address);
    if (known) return known;
    const answer = this.http.getOpenJson(address).then(groupRecords);
    this.answers.set(address, answer);
    // Whoever waits for the answer hears of the failure; the next call asks the host again.
    answer.catch(() => this.answers.delete(address));
    return answer;
  }
}
