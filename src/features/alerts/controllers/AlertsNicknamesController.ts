/*
 * Lists the nicknames by membership and leads to the screen that edits one. The rows are computed
 * from the service's signal, so they follow its changes. The chosen row travels through another
 * signal of the service, not through the route.
 */
import { Component, computed } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RichText } from '@core/directives/richText';
import { ZqMSuccessMessage } from '@core/directives/zqMSuccessMessage';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { spoken } from '@common/spoken';
import { byMembership } from '../services/byMembership';
import { NicknameRow, nicknameRow } from '../services/nicknames';
import { AlertsScreen, SETTINGS_TAB } from './AlertsScreen';

/** The short names that text messages use for the member's accounts. */
@Component({
  selector: 'nuv-alerts-nicknames',
  templateUrl: '../html/alerts-view-nicknames.html',
  imports: [NuvBar, NuvIcon, NuvLeftOut, RichText, ZqMSuccessMessage],
})
export class AlertsNicknamesController extends AlertsScreen {
  readonly showMsg = resolved<boolean>('showMsg');
  /**
   * Read once; a missing brand configuration counts as no leave to edit.
   */
  readonly canEdit = !!this.$serviceAlert.brandConfig()?.canSetAccountAlias;
  readonly nicknames = this.$serviceAlert.nicknames;
  readonly memberships = computed(() => {
    const rows = this.nicknames().map(nicknameRow);
    return byMembership(rows, ({ account }) => account, this.text('AccountNickNames.Membership.Label'));
  });
  readonly spoken = spoken;

  constructor() {
    super();
    // The way out is the Settings tab because that tab refreshes the service when it is entered.
    needs(() => this.$serviceAlert.alertsConfig(), SETTINGS_TAB);
  }

  editNickname(row: NicknameRow): void {
    // Must come before the move: the edit screen reads this signal once, while it is being built.
    this.$serviceAlert.selectedNickname.set(row);
    this.$state.go('app.alerts_edit_nickname');
  }
}
