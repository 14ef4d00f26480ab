/*
 * Builds most of a new payee from the vendor and the membership that arrive as route parameters,
 * and adds the account number that the member types. The unfinished payee is made once, at
 * construction, and is null if either part is absent; the constructor leaves that case to
 * startAnew. No service is called here: the finished record travels to the confirmation screen as
 * its data parameter.
 */
import { Component, inject, signal } from '@angular/core';
import { shortMemberNumber } from '@common/memberNumber';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { REVIEW } from '@core/directives/nuvReview';
import { ZqMaxLength } from '@core/directives/zqMaxLength';
import { FORM, editing, required } from '@core/forms';
import { NavigationHistory } from '@navigation/history';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { StateService } from '@uirouter/core';
import { Membership, NewPayee, Vendor } from '../services/billRecords';
import { MISSING_VENDOR, startAnew } from '../services/startAnew';

/** The member enters the number under which the vendor knows them. */
@Component({
  selector: 'nuv-add-payee-account',
  templateUrl: '../html/add-payee-account.html',
  imports: [FORM, REVIEW, NuvBar, ZqMaxLength],
})
export class AddPayeeAccountController {
  private readonly $state = inject(StateService);
  /**
   * A member with a single membership skips the membership screen, so this step is the third only
   * when that screen is the one before it, and otherwise the second.
   */
  private readonly isThirdStep = inject(NavigationHistory).back()?.name === 'app.payBills.managePayee.addPayeeMembers';

  readonly texts = resolved<Properties>('TextProperties');
  readonly begun = begunPayee(resolved('vendor'), resolved('membership'));
  readonly title = this.texts.get(this.isThirdStep ? 'addPayee.pageTitleStep3.label' : 'addPayee.pageTitleStep2.label');
  readonly form = editing(signal({ vendorAccountNumber: '' }), { vendorAccountNumber: [required] });

  constructor() {
    needs(() => this.begun, startAnew(MISSING_VENDOR));
  }

  addPayee(): void {
    if (!this.begun || this.form.invalid) return;
    // The number is trimmed only here, so " 123 " goes on as "123".
    const data: NewPayee = { ...this.begun, vendorAccountNumber: this.form.record().vendorAccountNumber.trim() };
    this.$state.go('app.payBills.managePayee.addPayeeConfirmation', { data });
  }
}

function begunPayee(vendor: Vendor | null, given: Membership | null): Omit<NewPayee, 'vendorAccountNumber'> | null {
  if (!vendor || !given) return null;
  // The membership is copied, so shortening its number leaves the record in the route parameters
  // as it was.
  const membership = { ...given, memberNumber: shortMemberNumber(given.memberNumber) };
  return { ...vendor, membership, nickname: vendor.description };
}
