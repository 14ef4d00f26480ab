import { Component, computed } from '@angular/core';
import { NuvIconArrowRight } from '@core/directives/nuvIcons';
import { RichText } from '@core/directives/richText';
import { ZqMSuccessMessage } from '@core/directives/zqMSuccessMessage';
import { NuvBar } from '@core/services/appBar';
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
  imports: [NuvBar, NuvIconArrowRight, RichText, ZqMSuccessMessage],
})
export class AlertsNicknamesController extends AlertsScreen {
  readonly showMsg = resolved<boolean>('showMsg');
  readonly canEdit = !!this.$serviceAlert.brandConfig()?.canSetAccountAlias;
  readonly memberships = computed(() => {
    const rows = this.$serviceAlert.nicknames().map(nicknameRow);
    return byMembership(rows, ({ account }) => account, this.text('AccountNickNames.Membership.Label'));
  });
  readonly spoken = spoken;

  constructor() {
    super();
    needs(() => this.$serviceAlert.alertsConfig(), SETTINGS_TAB);
  }

  editNickname(row: NicknameRow): void {
    this.$serviceAlert.selectedNickname.set(row);
    this.$state.go('app.alerts_edit_nickname');
  }
}
