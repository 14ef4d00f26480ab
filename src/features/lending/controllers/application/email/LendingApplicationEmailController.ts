/*
 * Asks the member to confirm the proven e-mail address, then saves it and opens the confirmation.
 * The wizard keeps two things apart: the e-mail section, which the update screen overwrites while
 * the member types, and the proven address, which changes only on loading or after an accepted
 * code. On entry the proven address is put back into the section, or the member is sent on to
 * enter one.
 */
import { Component, inject } from '@angular/core';
import { REVIEW } from '@core/directives/nuvReview';
import { ScreenLifecycle } from '@navigation/state';
import { LendingChoice } from '../../../directives/lendingChoice';
import { lendingHandleNav } from '../../../directives/lendingHandleNav';
import { LENDING_STEP } from '../../../directives/lendingStep';
import { USABLE_EMAIL } from '../../../services/entryRules';
import { lendingMoves } from '../../../services/lendingMoves';
import { EMAIL, lendingProperties } from '../../../services/lendingProperties';
import { ServiceLending } from '../../../services/serviceLending';
import { LendingApplicationController } from '../LendingApplicationController';

/** The member confirms the e-mail address on file. Loan papers go there, so only a proven one is shown and saved. */
@Component({
  selector: 'nuv-lending-email',
  templateUrl: '../../../html/application/email/lending-application-email.html',
  imports: [LENDING_STEP, LendingChoice, REVIEW],
})
export class LendingApplicationEmailController implements ScreenLifecycle {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly wizard = inject(LendingApplicationController);
  private readonly emailInfo = this.wizard.emailInfo;
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties(`${EMAIL}.Info`);
  /**
   * Read once, when the controller is built; an address proven later is not picked up by this
   * instance.
   */
  readonly emailAddress = this.wizard.provenEmail();
  /** The record holds no address after the member has left an invalid one in the field. */
  readonly isUsable = !!this.emailInfo().emailAddress && USABLE_EMAIL.test(this.emailAddress);

  readonly goToNext = lendingHandleNav(async () => {
    // The section can be sent as it is, because onEnter has already replaced any unproven address
    // in it.
    await this.$serviceLending.saveEmailInfo(this.emailInfo());
    await this.moves.go('app.lending.application.confirmation');
  });

  onEnter(): void {
    // Without a proven address there is nothing to confirm, so the member goes to create one and
    // the section is left untouched.
    if (!this.emailAddress) return void this.moves.go('app.lending.application.emailcreatenew');
    // An address that was typed but never proven is overwritten here. isUsable was worked out
    // before this line, so a section that held null still counts as unusable and leads to the
    // update screen, even though it is filled again now.
    this.emailInfo.set({ ...this.emailInfo(), emailAddress: this.emailAddress });
    if (!this.isUsable) void this.updateEmail();
  }

  updateEmail(): Promise<void> {
    return this.moves.go('app.lending.application.emailupdate');
  }
}
