/*
 * Lists the account groups passed on by the vendor search and sends the chosen membership,
 * together with the vendor, to the account number screen. It loads nothing itself: both the vendor
 * and the groups come from route parameters. The constructor calls on startAnew if they are
 * absent.
 */
import { Component, inject } from '@angular/core';
import { shortMemberNumber } from '@common/memberNumber';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { StateService } from '@uirouter/core';
import { AccountGroup, Membership, Vendor } from '../services/billRecords';
import { MISSING_VENDOR, startAnew } from '../services/startAnew';

/** A member with several memberships says which of them gets the new payee. */
@Component({
  selector: 'nuv-add-payee-members',
  templateUrl: '../html/add-payee-members.html',
  imports: [NuvBar, NuvIcon, RichText],
})
export class AddPayeeMembersController {
  private readonly $state = inject(StateService);
  private readonly vendor = resolved<Vendor | null>('vendor');

  readonly texts = resolved<Properties>('TextProperties');
  /**
   * A missing vendor makes this null even when groups were passed, so the one check in the
   * constructor covers both parameters.
   */
  readonly groups = this.vendor && resolved<AccountGroup[] | null>('memberships');
  readonly shortMemberNumber = shortMemberNumber;

  constructor() {
    needs(() => this.groups, startAnew(MISSING_VENDOR));
  }

  choose(membership: Membership): void {
    this.$state.go('app.payBills.managePayee.addPayeeAccount', { vendor: this.vendor, membership });
  }
}
