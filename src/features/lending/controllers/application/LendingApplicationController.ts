import { Component, inject, signal } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { sectionOf } from '@core/forms';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { ScreenLifecycle } from '@navigation/state';
import { Application } from '../../services/application';
import { lendingMoves } from '../../services/lendingMoves';
import { lendingProperties } from '../../services/lendingProperties';
import { ServiceLending } from '../../services/serviceLending';

const NOT_LOADED: Application = {
  loanInfo: {},
  personalInfo: {},
  addressInfo: { currentAddress: {} },
  employmentInfo: { currentEmployment: {} },
  emailInfo: {},
};

/** The wizard: it loads the application once, and holds it while the steps edit and save their sections. */
@Component({
  selector: 'nuv-lending-application',
  templateUrl: '../../html/application/lending-application.html',
  imports: [NuvBar, NuvOutlet],
})
export class LendingApplicationController implements ScreenLifecycle {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties();
  readonly isLoaded = signal(false);

  readonly application = signal(NOT_LOADED);
  readonly loanInfo = sectionOf(this.application, 'loanInfo');
  readonly personalInfo = sectionOf(this.application, 'personalInfo');
  readonly addressInfo = sectionOf(this.application, 'addressInfo');
  readonly employmentInfo = sectionOf(this.application, 'employmentInfo');
  readonly emailInfo = sectionOf(this.application, 'emailInfo');

  /** The e-mail address on file, or the last one whose code the host has accepted. */
  readonly provenEmail = signal('');

  onEnterWithin(state: string): void {
    if (state === 'app.lending.application') void this.moves.underCover(this.load());
    // A step was opened by its address, and the application may be past the wizard by now.
    else if (!this.isLoaded()) void this.moves.go('app.lending.router');
  }

  private async load(): Promise<void> {
    this.application.set(await this.$serviceLending.loadApplication());
    this.provenEmail.set(this.emailInfo().emailAddress ?? '');
    this.isLoaded.set(true);
    await this.moves.go('app.lending.application.loan');
  }
}
