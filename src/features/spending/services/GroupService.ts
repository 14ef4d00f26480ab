import { Injectable, inject } from '@angular/core';
import { number, record, rows, shownText } from '@common/shape';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';

const accountGroup = record({ groupId: number, groupName: shownText });
export type AccountGroup = ReturnType<typeof accountGroup>;

/** The groups of accounts that the member has made at the host. It holds the last answer. */
@Injectable({ providedIn: 'root' })
export class GroupService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly groups = memberValue<readonly AccountGroup[]>([]);

  readonly getGroupList = this.groups.asReadonly();

  async get(): Promise<readonly AccountGroup[]> {
    // The name depends on the version of the SDK.
    const method = this.$sdkAdapter.offers('groups') ? 'groups' : 'pfmGroups';
    const groups = await this.$sdkAdapter.callSDKGet(method).then(rows(accountGroup));
    this.groups.set(groups);
    return groups;
  }

  getGroupNameById(id: number | string): string | null {
    return this.groups().find(({ groupId }) => String(groupId) === String(id))?.groupName ?? null;
  }
}
