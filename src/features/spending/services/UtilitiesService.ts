import { Injectable, inject } from '@angular/core';
import { LocalStorage } from '@core/services/localStorage';

/** Exactly one of the two. */
interface Selection {
  accountId?: string;
  groupId?: string;
}

@Injectable({ providedIn: 'root' })
export class UtilitiesService {
  private readonly $localStorage = inject(LocalStorage);

  /** Asks for what the member looked at last on the spending screens: one account, a group, or all of them. */
  addAccountIdOrGroupIdTo<Q extends object>(param: Q & Selection): Q & Selection {
    const accountId = this.$localStorage.get('accountId');
    delete param.accountId;
    delete param.groupId;
    return Object.assign(param, accountId ? { accountId } : { groupId: this.$localStorage.get('groupId', 'all') });
  }
}
