import { Component, computed } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NUV } from '@nuv';
import { AlertsCheckList } from '../directives/alertsCheckList';
import { AccountChoice } from '../services/alertChoices';
import { byMembership } from '../services/byMembership';
import { AlertsPicker } from './AlertsPicker';

/** The member ticks the accounts that an alert watches. */
@Component({
  selector: 'nuv-alerts-select-account',
  templateUrl: '../html/alerts-add-alert-account.html',
  imports: [AlertsCheckList, NuvBar],
})
export class AlertsSelectAccountController extends AlertsPicker {
  /** One credit union has a word of its own for a membership. */
  private readonly prefix = NUV.AppConfig.Brand === 'lutrev' ? 'harnoq.' : '';

  readonly accounts = this.$selectedAlert.accounts;
  readonly memberships = computed(() => {
    const label = this.text(`${this.prefix}AddAlerts.membership.Label`);
    return byMembership(this.accounts(), ({ accountInfo }) => accountInfo.membership, label);
  });
  readonly labelOf = ({ accountInfo }: AccountChoice): string => accountInfo.description;
}
