import { Component, computed, inject, input } from '@angular/core';
import { answerOf } from '@common/settled';
import { StateService } from '@uirouter/core';
import { AccountService } from '../services/AccountService';
import { GroupService } from '../services/GroupService';
import { RememberedSelection } from '../services/rememberedSelection';
import { spendingTexts } from '../services/spendingTexts';
import { formatTime } from '../services/timeFrameHelper';

/** Whose figures the screen shows, and beside it this month or the way to other accounts. */
@Component({
  selector: 'zq-m-spending-subheading',
  templateUrl: './html/zq-m-spending-subheading.html',
  styleUrl: './html/zq-m-spending-subheading.css',
})
export class SpendingSubheadingCtrl {
  private readonly AccountService = inject(AccountService);
  private readonly GroupService = inject(GroupService);
  private readonly selection = inject(RememberedSelection);
  readonly $state = inject(StateService);

  readonly type = input<'changeAccount'>();

  readonly texts = spendingTexts();
  readonly name = computed(() => this.nameOfChoice());
  readonly thisMonth = formatTime(Date.now(), 'MMMM YYYY');

  constructor() {
    // The services hold the names from the screen on which the choice was made, until the page is reloaded.
    const names = this.selection.accountId() ? this.AccountService : this.GroupService;
    if (!this.name()) void answerOf<unknown>(names.get());
  }

  private nameOfChoice(): string | null {
    const [accountId, groupId] = [this.selection.accountId(), this.selection.groupId()];
    if (accountId) return this.AccountService.getAccountNameById(accountId);
    return groupId ? this.GroupService.getGroupNameById(groupId) : this.texts.get('Accounts.AllAccounts.Label');
  }
}
