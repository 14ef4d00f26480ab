import { Injectable } from '@angular/core';
import { memberValue } from '@common/signInPeriod';
import { TransformedAccounts } from './serviceHomeMyMoneyAccountsTransformer';

export interface MyMoney {
  /** The slide on view. */
  readonly accountIndex: number;
  readonly accounts: TransformedAccounts['accounts'];
  readonly numAccounts: number;
}

/** The member's account slides, which outlast the card that shows them. */
@Injectable({ providedIn: 'root' })
export class ServiceMyMoney {
  private readonly data = memberValue<MyMoney>({ accountIndex: 0, accounts: [], numAccounts: 0 });

  readonly getData = this.data.asReadonly();

  setData<K extends keyof MyMoney>(key: K, value: MyMoney[K]): void {
    this.data.update((data) => ({ ...data, [key]: value }));
  }
}
