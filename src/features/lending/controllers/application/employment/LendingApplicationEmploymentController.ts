/*
 * Holds the job records that the employment screens edit and saves them in one request. The
 * sections current and previous are views into the wizard's employmentInfo, so what a screen
 * changes there is what saveEmployment sends. After the save it stores the host's ids in those
 * sections and then picks the e-mail step that follows.
 */
import { Component, inject } from '@angular/core';
import { sectionOf } from '@core/forms';
import { NuvOutlet } from '@navigation/nuvOutlet';
import { lendingHandleNav } from '../../../directives/lendingHandleNav';
import { specialEmploymentTest } from '../../../services/employment';
import { lendingMoves } from '../../../services/lendingMoves';
import { EMPLOYMENT_INFO, lendingProperties } from '../../../services/lendingProperties';
import { ServiceLending } from '../../../services/serviceLending';
import { LendingApplicationController } from '../LendingApplicationController';

/** Around the employment screens: the current and the previous employment are saved together. */
@Component({ selector: 'nuv-lending-employment', template: '<nuv-outlet />', imports: [NuvOutlet] })
export class LendingApplicationEmploymentController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly wizard = inject(LendingApplicationController);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties(EMPLOYMENT_INFO);
  readonly employmentTypes = this.texts.dropdown('Employment.Type');
  readonly isSpecial = specialEmploymentTest(this.texts);

  readonly current = sectionOf(this.wizard.employmentInfo, 'currentEmployment');
  readonly previous = sectionOf(this.wizard.employmentInfo, 'previousEmployment', {});

  readonly saveEmployment = lendingHandleNav(async () => {
    const saved = await this.$serviceLending.saveEmploymentInfo(this.wizard.employmentInfo());
    // The id from the answer goes into the record, so that a second save from the same wizard
    // names the record the host has just stored.
    this.current.set({ ...this.current(), hostId: saved.currentEmploymentHostId });
    // Without this test, a member with no previous job would get a previous record made of little
    // more than an id.
    if (this.hasPrevious()) this.previous.set({ ...this.previous(), hostId: saved.previousEmploymentHostId });
    const { emailAddress } = this.wizard.emailInfo();
    await this.moves.go(emailAddress ? 'app.lending.application.contact' : 'app.lending.application.emailcreatenew');
  });

  hasPrevious(): boolean {
    return !!this.wizard.employmentInfo().previousEmployment;
  }
}
