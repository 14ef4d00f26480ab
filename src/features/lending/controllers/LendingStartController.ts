/*
 * Lets a member begin an application: the click has the service create one and then opens the
 * wizard, while the page itself only reads its texts and bullets.
 */
import { Component, inject } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { LendingFooter } from '../directives/lendingFooter';
import { lendingHandleNav } from '../directives/lendingHandleNav';
import { lendingMoves } from '../services/lendingMoves';
import { lendingProperties } from '../services/lendingProperties';
import { ServiceLending } from '../services/serviceLending';

/** The invitation to a member who has no application under way. */
@Component({
  selector: 'nuv-lending-start',
  templateUrl: '../html/lending-start.html',
  styleUrl: '../html/lending-start.css',
  imports: [LendingFooter, NuvBar, NuvIcon, RichText],
})
export class LendingStartController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly moves = lendingMoves();

  readonly texts = lendingProperties('Lending.Start');
  readonly bullets = this.texts.options('Bullet');

  readonly startApplication = lendingHandleNav(async () => {
    // The wizard loads the application as soon as it is entered, so one must exist before the
    // move. If the creation fails, the await throws and the member stays on this page.
    await this.$serviceLending.createApplication();
    await this.moves.go('app.lending.application');
  });
}
