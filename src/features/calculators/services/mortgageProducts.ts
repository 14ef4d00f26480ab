import { Injectable, inject, signal } from '@angular/core';
import { RatesGroup } from './RatesGroup';
import { RatesProduct } from './RatesProduct';
import { RatesService } from './RatesService';

type Cover = <T>(work: Promise<T>) => Promise<T>;

/** The credit union's mortgages that a member may calculate with. */
@Injectable({ providedIn: 'root' })
export class MortgageProducts {
  private readonly RatesService = inject(RatesService);
  private hasWaited = false;

  /** Empty until the feed has answered. */
  readonly groups = signal<RatesGroup[]>([]);

  /** A rate of one's own needs no feed, so the member waits for it only once. Later screens ask behind the form. */
  async load(cover: Cover): Promise<void> {
    if (this.groups().length > 0) return;
    const asking = this.RatesService.getMortgageProducts();
    const answer = this.hasWaited ? asking : cover(asking);
    this.hasWaited = true;

    // After a failure the next screen asks again.
    const groups = await answer.catch(() => []);
    for (const group of groups) group.products = group.products.filter(isForCalculators);
    this.groups.set(groups);
  }
}

/** A product of which the feed does not say so counts in. */
function isForCalculators({ includeInCalculators }: RatesProduct): boolean {
  return includeInCalculators !== false;
}
