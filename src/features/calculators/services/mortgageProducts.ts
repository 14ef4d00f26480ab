import { Injectable, inject } from '@angular/core';
import { RatesGroup } from './RatesGroup';
import { RatesProduct } from './RatesProduct';
import { RatesService } from './RatesService';

type Cover = <T>(work: Promise<T>) => Promise<T>;

/** The credit union's mortgages that a member may calculate with. */
@Injectable({ providedIn: 'root' })
export class MortgageProducts {
  private readonly RatesService = inject(RatesService);
  private hasWaited = false;

  /** A rate of one's own needs no feed, so the member waits for it only once. Later screens ask behind the form. */
  async load(cover: Cover): Promise<RatesGroup[]> {
    const asking = this.RatesService.getMortgageProducts();
    const answer = this.hasWaited ? asking : cover(asking);
    this.hasWaited = true;

    const groups = await answer;
    for (const group of groups) group.products = group.products.filter(isForCalculators);
    return groups.filter(({ products }) => products.length > 0);
  }
}

/** A product of which the feed does not say so counts in. */
function isForCalculators({ includeInCalculators }: RatesProduct): boolean {
  return includeInCalculators !== false;
}
