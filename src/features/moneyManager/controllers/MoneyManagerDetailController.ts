/*
 * Shows the widget named by the route, either as the partner's page or as a picture that tells why
 * there is none. Entering sets the widget type on the service and starts the load; once the member
 * proves to be enrolled, a consent check runs beside the request for the address. Both write to
 * the same page signal, in whichever order they finish, and show() settles which of them stays.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { plainText } from '@common/plainText';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { PartnerWidget } from '../directives/partnerWidget';
import { NO_CONNECTION, WidgetPage } from '../services/partnerMember';
import { ServiceMoneyManager } from '../services/serviceMoneyManager';
import { CONNECTIONS, NEEDING_CONSENT, widgetOfRoute } from '../services/widgets';

/** One widget of the money manager on a screen of its own. */
@Component({
  selector: 'nuv-money-manager-detail',
  templateUrl: '../html/moneyManagerDetail.html',
  styles: 'nuv-partner-widget { flex: 1; min-height: 0; grid: minmax(0, 1fr) / minmax(0, 1fr); }',
  imports: [NuvBar, PartnerWidget],
})
export class MoneyManagerDetailController implements ScreenLifecycle {
  private readonly $serviceMoneyManager = inject(ServiceMoneyManager);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly $state = inject(StateService);
  private readonly route = widgetOfRoute();

  readonly texts = resolved<Properties>('_TextProperties');
  readonly title = plainText(this.route.title);
  readonly page = signal<WidgetPage | undefined>(undefined);

  private readonly lacksConsent = signal(false);
  /** Once the consent is known to be missing, every picture leads to it. */
  readonly leadOn = computed(() => (this.lacksConsent() ? () => this.askForConsent() : undefined));

  /**
   * While a picture stands, its cause may be removed elsewhere, for instance by an enrolment, so
   * the page may then be loaded again when the screen is shown again.
   */
  private readonly loaded = loadable(() => this.getPage(), {
    answered: (page) => this.show(page),
    mayChangeElsewhere: () => !!this.page()?.picture,
  });

  constructor() {
    needs(() => this.route.widget, 'app.moneymanager');
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    // Has to come before the load, because the request for the address sends whatever type the
    // service holds.
    this.$serviceMoneyManager.setWidgetType(this.route.widget);
    void this.loaded.load();
    if (NUV.isIPad) this.$serviceMoneyManager.util.forceHamburgerMenuRepaint();
  }

  private getPage(): Promise<WidgetPage> {
    // Without this reset a picture from the last load would keep the new address out, since show()
    // drops an address while a picture stands.
    this.page.set(undefined);
    this.lacksConsent.set(false);
    return this.$serviceMoneyManager.getPage(() => void this.checkConsent());
  }

  /** A picture gives way to another picture only, never to the frame. */
  private show(page: WidgetPage): void {
    if (page.picture || !this.page()?.picture) this.page.set(page);
  }

  private async checkConsent(): Promise<void> {
    const { widget } = this.route;
    if (!NEEDING_CONSENT.includes(widget)) return;
    try {
      if (await this.$serviceMoneyManager.checkConsent()) return;
    } catch {
      // A failed check leaves lacksConsent false, so a tap on this picture opens the contact page
      // and not the consent.
      return this.show(NO_CONNECTION);
    }
    // New connections go straight to the consent, while the other widgets in NEEDING_CONSENT stay
    // here with a picture to tap.
    if (widget === CONNECTIONS) return this.askForConsent();
    this.lacksConsent.set(true);
    this.show({ picture: 'NotConsented' });
  }

  private askForConsent(): void {
    this.$state.go('app.moneymanager_consent', this.route);
  }
}
