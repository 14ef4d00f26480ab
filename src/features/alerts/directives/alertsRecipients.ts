/*
 * Hands its template the injected SelectedAlert itself instead of a copy, so the recipients work
 * on the same object as the criteria. Whether push is on has to come from the parent as a required
 * input.
 */
import { Component, inject, input } from '@angular/core';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { resolved } from '@navigation/resolved';
import { contactOpener } from '../services/contactOpener';
import { SelectedAlert } from '../services/selectedAlert';
import { ServiceAlert } from '../services/serviceAlert';

/** The part of an alert's form that says where the alert goes. */
@Component({
  selector: 'nuv-alerts-recipients',
  templateUrl: './html/alerts-recipients.html',
  styleUrl: './html/alerts-recipients.css',
  imports: [NuvIcon, NuvLeftOut],
})
export class AlertsRecipients {
  readonly $selectedAlert = inject(SelectedAlert);
  readonly open = contactOpener();
  readonly texts = resolved<Properties>('_TextProperties');

  /**
   * A template reaches only members of its class, so the imported function needs this field.
   */
  readonly spoken = spoken;
  readonly isPushOn = input.required<boolean>();

  readonly showAddContactLink = inject(ServiceAlert).showAddContactLink;
}
