import { Injectable, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { RatesGroup } from './RatesGroup';
import { RatesProduct } from './RatesProduct';
import { RatesService } from './RatesService';

type Cover = <T>(work: Promise<T>) => Promise<T>;

/** The credit union's mortgages that a member may calculate with. */
@Injectable({ providedIn: 'root' })
export class MortgageProducts {
  private readonly RatesService = inject(RatesService);
  private hasWaited = false;

  readonly groups = loadable(async () => {
    const groups = await this.RatesService.getMortgageProducts();
    return groups.map(withoutOthers).filter(({ products }) => products.length > 0);
  });

  /** A rate of one's own needs no feed, so the member waits for it only once. Later screens ask behind the form. */
  async load(cover: Cover): Promise<void> {
    if (this.groups.value()?.length) return;
    const asking = this.groups.load();
    const answer = this.hasWaited ? asking : cover(asking);
    this.hasWaited = true;
    await answer;
  }
}

/** A product of which the feed does not say so counts in. */
function withoutOthers(group: RatesGroup): RatesGroup {
  group.products = group.products.filter(({ includeInCalculators }: RatesProduct) => includeInCalculators !== false);
  return group;
}
