import { Component, computed, inject, input, signal } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { safeAddress } from '@common/openAddress';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { Viewport } from '@core/services/viewport';
import { NUV, VIEW_TYPES } from '@nuv';
import { WidgetPage } from '../services/partnerMember';
import { ServiceMoneyManager } from '../services/serviceMoneyManager';
import { ZqMIframeOnload } from './zqMIframeOnload';

/** The partner's page in a frame, with what the surrounding element puts over it; or the picture that tells why there is none. */
@Component({
  selector: 'nuv-partner-widget',
  templateUrl: '../html/partnerWidget.html',
  styleUrl: '../html/partnerWidget.css',
  imports: [NuvIcon, NuvSpinner, ZqMIframeOnload],
})
export class PartnerWidget {
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly $serviceMoneyManager = inject(ServiceMoneyManager);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly device = inject(Viewport).isTablet() ? 'Tablet.' : '';

  readonly spoken = spoken;

  /** Nothing while it is being asked for. */
  readonly page = input.required<WidgetPage | undefined>();
  /** Name the pictures. */
  readonly texts = input.required<Properties>();
  readonly title = input.required<string>();
  /** What a tap on the picture does in place of opening the host's contact page. */
  readonly leadOn = input<() => void>();

  readonly iframeSrc = computed(() => {
    const address = safeAddress(this.page()?.address);
    return address ? this.sanitizer.bypassSecurityTrustResourceUrl(address) : null;
  });
  readonly image = computed(() => {
    const key = `${this.page()?.picture}.OverlayImage.Src`;
    // The texts that ship with the app name the phone's pictures alone.
    const path = this.texts().getText(this.device + key) || this.texts().get(key);
    return path && NUV.AppConfig.apiBase + path;
  });
  /** The pictures lie on the host, and a host that is away has none to give. */
  readonly missingImage = signal<string | undefined>(undefined);

  tapPicture(): void {
    const leadOn = this.leadOn();
    if (leadOn) leadOn();
    else this.contactUs();
  }

  addRepaintHandlers(frame: HTMLIFrameElement): void {
    if (!NUV.isIPad) return;
    // The document of another host keeps its taps to itself.
    frame.contentDocument
      ?.getElementById('mdWidget')
      ?.addEventListener('click', () => this.$serviceMoneyManager.util.forceHamburgerMenuRepaint());
  }

  private contactUs(): void {
    this.NuvLaunchAdaptor.launchNuvView({
      feature: 'ContactUs',
      path: 'contact',
      featurePathType: VIEW_TYPES.VIEW_SERVER,
      serverPath: '/ContactUs',
      authenticate: false,
    });
  }
}
