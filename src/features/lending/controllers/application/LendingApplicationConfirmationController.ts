/*
 * Shows the finished application for a last look and sends it off. The data comes from the signal
 * that the wizard controller holds, so this screen loads nothing itself. The edit actions only
 * move back to a step of the wizard, whereas submitting sends the credit consent and lets the
 * returned status choose the next screen. Reasons that come with a refusal are turned into
 * problems shown on this same screen.
 */
import { Component, inject, signal } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { REVIEW } from '@core/directives/nuvReview';
import { RichText } from '@core/directives/richText';
import { FORM, Problem, editing, ticked } from '@core/forms';
import { onHost } from '@core/services/hostHttp';
import { lendingHandleNav } from '../../directives/lendingHandleNav';
import { LENDING_STEP } from '../../directives/lendingStep';
import { applicationSummary } from '../../services/applicationSummary';
import { lendingMoves } from '../../services/lendingMoves';
import { SUMMARY, lendingProperties } from '../../services/lendingProperties';
import { ServiceLending, objectionsOf } from '../../services/serviceLending';
import { LendingApplicationController } from './LendingApplicationController';

/** The member looks over the whole application, gives two consents and submits it. */
@Component({
  selector: 'nuv-lending-confirmation',
  templateUrl: '../../html/application/lending-application-confirmation.html',
  styles: '.sentence { padding: var(--s4); }',
  imports: [FORM, LENDING_STEP, REVIEW, RichText],
})
export class LendingApplicationConfirmationController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties(SUMMARY);
  /**
   * The signal is read once, while the controller is built, so this is a snapshot and does not
   * follow later changes to the application.
   */
  readonly summary = applicationSummary(inject(LendingApplicationController).application());
  /**
   * Both links are escaped in linkTo before they are filled into the sentence, because the result
   * is a text with markup in it.
   */
  readonly privacyTerms = this.texts.filled('Consent.PrivacyTerm.Text', {
    PRIVACY_URL: linkTo(this.texts.get('Consent.Privacy.URL')),
    TERM_URL: linkTo(this.texts.get('Consent.Term.URL')),
  });

  /**
   * These ticks live only on this screen and both start as false, so neither consent is ever given
   * in advance. The rules below demand both.
   */
  private readonly consents = signal({ privacyTermConsent: false, creditConsent: false });
  readonly form = editing(this.consents, { privacyTermConsent: [ticked], creditConsent: [ticked] });
  readonly objections = signal<readonly Problem[]>([]);

  readonly editLoanInfo = () => this.moves.go('app.lending.application.loan');
  readonly editPersonalInfo = () => this.moves.go('app.lending.application.personal');
  readonly editAddressInfo = () => this.moves.go('app.lending.application.address.currentAddress');
  readonly editEmploymentInfo = () => this.moves.go('app.lending.application.employment.currentEmployment');

  readonly submitConsents = lendingHandleNav(
    async () => {
      try {
        // Only the credit consent is sent. The privacy and terms consent counts as a rule of the
        // form and does not reach this call.
        const { status } = await this.$serviceLending.submitConsents({ creditConsent: this.consents().creditConsent });
        await this.moves.goOn(status);
      } catch (failure) {
        const objections = objectionsOf(failure);
        // A refusal without a reason would leave the member with a button that seems to do nothing.
        if (!objections?.length) throw failure;
        // The reasons are plain text from the failure, so they are escaped before they become
        // messages. They must be set before the scroll, which would otherwise have nothing new to
        // show.
        this.objections.set(objections.map((objection) => ({ message: escapeMarkup(objection) })));
        this.form.scrollToProblems();
      }
    },
    { step: 'loanApplication' },
  );
}

/** A path is a page of the host. */
function linkTo(address: string): string {
  // An address that starts with a slash, such as /terms, goes through onHost; one that does not is
  // kept as it is. Either way the result is escaped last, so that whatever onHost adds is covered
  // too.
  return escapeMarkup(address.startsWith('/') ? onHost(address) : address);
}
