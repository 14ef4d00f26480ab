/*
 * Takes a new e-mail address and has a code sent to it before the verify screen opens. The form
 * works on a signal of its own, and a subscription passes each change on to the wizard's e-mail
 * section, as the address or as null. The code is requested for what that section holds, not for
 * the raw text in the field.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Validators } from '@angular/forms';
import { FORM, editing, pattern, problems, required } from '@core/forms';
import { lendingHandleNav } from '../../../directives/lendingHandleNav';
import { LENDING_STEP } from '../../../directives/lendingStep';
import { NEW_EMAIL } from '../../../services/entryRules';
import { lendingMoves } from '../../../services/lendingMoves';
import { EMAIL, lendingProperties } from '../../../services/lendingProperties';
import { ServiceLending } from '../../../services/serviceLending';
import { LendingApplicationController } from '../LendingApplicationController';

/** The member enters a new e-mail address, to which the host sends a code. */
@Component({
  selector: 'nuv-lending-email-update',
  templateUrl: '../../../html/application/email/lending-application-email-update.html',
  imports: [FORM, LENDING_STEP],
})
export class LendingApplicationEmailUpdateController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly emailInfo = inject(LendingApplicationController).emailInfo;
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties(EMAIL);
  /**
   * The new signal starts from the section but is separate from it, so half-typed text stays in
   * the form and does not reach the application.
   */
  readonly form = editing(signal(this.emailInfo()), { emailAddress: [required, Validators.email, pattern(NEW_EMAIL)] });
  readonly problems = problems(this.form, { emailAddress: 'Update.Invalid.Error' }, { texts: this.texts });

  readonly goToNext = lendingHandleNav(async () => {
    // The code has to be requested before the move, since the next screen asks for it. If the
    // request fails, the member stays here.
    await this.$serviceLending.generateEmailValidationPin(this.emailInfo());
    await this.moves.go('app.lending.application.emailverify');
  });

  constructor() {
    // The application holds what is typed only while it is an address.
    const field = this.form.controls.emailAddress;
    // Angular updates a control's validity before it emits the value, so field.valid already
    // refers to what was just typed. An unfinished address stores null, and the finished one
    // replaces it. Nothing is emitted for the starting value, so an address left alone stays in
    // the section.
    field.valueChanges.pipe(takeUntilDestroyed()).subscribe((typed) => {
      this.emailInfo.set({ ...this.emailInfo(), emailAddress: field.valid ? typed : null });
    });
  }
}
