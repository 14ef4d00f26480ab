import { inject } from '@angular/core';
import { succeeds } from '@common/settled';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { StateService } from '@uirouter/core';
import { ServiceAlert } from './serviceAlert';

/** What the two buttons under the agreement do. Make it while that screen is constructed. */
export class FooterButtonService {
  private readonly $serviceAlert = inject(ServiceAlert);
  private readonly $state = inject(StateService);
  private readonly history = inject(NavigationHistory);
  private readonly navigation = inject(Navigation);

  /** Two steps, since the screen before the agreement would only lead to it again. */
  goBack(): void {
    if (this.history.back()) void this.navigation.goBack(2);
    else this.$state.go('app.alerts.alert_tab');
  }

  /** Whether the host has taken the acceptance. If not, the member stays with the agreement, and may accept again. */
  async accept(id: string | null, action: string | null, dest: string | null): Promise<boolean> {
    if (!(await succeeds(this.$serviceAlert.acceptDisclaimer()))) return false;
    if (dest === 'app.alerts_add_alert.form') this.$state.go(dest, { id, action });
    if (dest === 'app.alerts_add_contact') this.$state.go(dest, { showMsg: 'true' });
    return true;
  }
}
