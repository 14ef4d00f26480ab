import { Injectable, inject } from '@angular/core';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { StateService } from '@uirouter/core';
import { ServiceAlert } from './serviceAlert';

/** What the two buttons under the agreement do. */
@Injectable({ providedIn: 'root' })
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

  async accept(id: string | null, action: string | null, dest: string | null): Promise<void> {
    const visit = this.history.current();
    try {
      await this.$serviceAlert.acceptDisclaimer();
    } catch {
      // The member stays with the agreement, and may accept again.
      return;
    }
    // The member may have left meanwhile, even to the agreement of another alert.
    if (this.history.current() !== visit) return;
    if (dest === 'app.alerts_add_alert.form') this.$state.go(dest, { id, action });
    if (dest === 'app.alerts_add_contact') this.$state.go(dest, { showMsg: 'true' });
  }
}
