/*
 * Checks the code that was sent to a new e-mail address. The result signal drives the screen: it
 * starts as pending, a check makes it accepted or refused, and a new code or a fresh entry after a
 * refusal makes it pending again. Only an accepted code turns the typed address into the wizard's
 * proven one, which the e-mail screen relies on. Moving on is a separate step after that.
 */
import { Component, ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { NuvIcon } from '@core/directives/nuvIcon';
import { REVIEW } from '@core/directives/nuvReview';
import { FORM, Problem, editing, pattern, required } from '@core/forms';
import { lendingHandleNav } from '../../../directives/lendingHandleNav';
import { LENDING_STEP } from '../../../directives/lendingStep';
import { lendingMoves } from '../../../services/lendingMoves';
import { EMAIL, lendingProperties } from '../../../services/lendingProperties';
import { ServiceLending } from '../../../services/serviceLending';
import { LendingApplicationController } from '../LendingApplicationController';

/** The member proves a new e-mail address with the code that was sent to it. */
@Component({
  selector: 'nuv-lending-email-verify',
  templateUrl: '../../../html/application/email/lending-application-email-verify.html',
  styleUrl: '../../../html/application/email/lending-application-email-verify.css',
  imports: [FORM, LENDING_STEP, NuvIcon, REVIEW],
})
export class LendingApplicationEmailVerifyController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly wizard = inject(LendingApplicationController);
  private readonly moves = lendingMoves();
  private readonly codeField = viewChild.required<ElementRef<HTMLInputElement>>('codeField');

  readonly texts = lendingProperties(`${EMAIL}.Code`);
  /**
   * The address is fixed when the screen is built, so the one marked as proven below is the one
   * the member saw here.
   */
  readonly emailAddress = this.wizard.emailInfo().emailAddress ?? '';

  /**
   * One to four digits pass: "7" and "0421" do, "12345" and "12a" do not. The code stays text, so
   * leading zeros are kept.
   */
  readonly form = editing(signal({ pin: '' }), { pin: [required, pattern(/^\d{1,4}$/)] });
  readonly result = signal<'pending' | 'accepted' | 'refused'>('pending');
  /**
   * The message is derived from the result, so it disappears by itself as soon as the result is no
   * longer refused.
   */
  readonly problems = computed((): Problem[] =>
    this.result() === 'refused' ? [{ field: 'pin', message: this.texts.get('Validate.Error') }] : [],
  );

  readonly validate = lendingHandleNav(async () => {
    // The cover gives the focus back when it goes, and that would wipe a refusal before it is seen.
    this.codeField().nativeElement.blur();
    // A wrong code is a normal answer with success false, not an exception. When the call itself
    // throws, the result and the proven address stay as they were.
    const { success } = await this.$serviceLending.validateEmailValidationPin({ pin: this.form.record().pin });
    this.result.set(success ? 'accepted' : 'refused');
    if (success) this.wizard.provenEmail.set(this.emailAddress);
  });

  readonly requestNewCode = lendingHandleNav(async () => {
    // The old entry is wiped first, as it belongs to the earlier code. The result returns to
    // pending only after the request has succeeded, so a failed request leaves it unchanged.
    this.form.reset({ pin: '' });
    await this.$serviceLending.generateEmailValidationPin(this.wizard.emailInfo());
    this.result.set('pending');
  });

  clearValidation(): void {
    // Only a refusal is cleared. While the result is pending the digits being typed must survive,
    // and an accepted code must stay accepted.
    if (this.result() !== 'refused') return;
    this.form.reset({ pin: '' });
    this.result.set('pending');
  }

  /** The host has taken the address together with its code. */
  goToNext(): Promise<void> {
    return this.moves.go('app.lending.application.confirmation');
  }
}
