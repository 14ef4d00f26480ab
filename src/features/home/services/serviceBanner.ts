import { Injectable, inject } from '@angular/core';
import { deviceQuery } from '@core/services/deviceQuery';
import { LocalStorage } from '@core/services/localStorage';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { NUV } from '@nuv';
import { localTime } from './localTime';

export interface Banner {
  readonly id?: string;
  /** Markup, as a rule one image. */
  readonly src: string;
  /** What the host makes of a tap. */
  readonly link?: string;
}

export interface BannerSetup {
  readonly marketingBannerConfigurationList?: readonly Banner[];
  readonly isMarketingBannerCloseButtonEnabled?: boolean;
  readonly isMaintenanceBannerEnabled?: boolean;
  readonly maintenanceMessage?: string;
  readonly startDate?: string;
  readonly endDate?: string;
  readonly tips?: string;
}

/** Where a banner leads: a launch item as JSON text, or an address. */
export interface BannerTarget {
  readonly bannerJson?: readonly (string | null)[];
  readonly url?: readonly (string | null)[];
}

interface Dismissal {
  value: string;
  /** The end of the dismissal. */
  timestamp: string;
}

const DISMISSED_MINUTES = 180;
const MINUTE_MS = 60_000;

/** The host's banners for the home screen. */
@Injectable({ providedIn: 'root' })
export class ServiceBanner {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly deviceQuery = deviceQuery();
  private readonly $localStorage = inject(LocalStorage);

  async getBannerData(): Promise<BannerSetup & { readonly banners: readonly Banner[] }> {
    const setup = await this.$sdkAdapter.callSDKGet<BannerSetup>('bannerSetup');
    const banners = (setup.marketingBannerConfigurationList ?? []).map((banner) => ({
      ...banner,
      src: this.prepare(banner.src || ''),
    }));
    return { ...setup, marketingBannerConfigurationList: banners, banners };
  }

  legacyURL(link: string | undefined): Promise<readonly BannerTarget[]> {
    return this.$sdkAdapter.callSDKGet('legacyURL', { query: { node: link, ...this.deviceQuery() } });
  }

  /** The markup with the pictures that suit the device's fine screen. */
  imageConverter(markup: string): string {
    const { body } = new DOMParser().parseFromString(markup, 'text/html');
    for (const image of body.querySelectorAll('img[src]'))
      image.setAttribute('src', inHighResolution(image.getAttribute('src') ?? ''));
    return body.innerHTML;
  }

  dismissBanner(key: string): void {
    this.setBannerDismiss(key, 'true', DISMISSED_MINUTES);
  }

  setBannerDismiss(key: string, value: string, minutes: number): void {
    this.$localStorage.setObject(key, {
      value,
      timestamp: new Date(Date.now() + minutes * MINUTE_MS).toISOString(),
    } satisfies Dismissal);
  }

  isBannerDismissed(key: string): boolean {
    const { timestamp } = this.$localStorage.getObject<Dismissal>(key);
    return timestamp !== undefined && Date.parse(timestamp) > Date.now();
  }

  /** Whether the maintenance window is open. Its bounds are the device's own time, and belong to it. */
  maintenanceBannerActive(start: string | undefined, end: string | undefined): boolean {
    return localTime(start) <= Date.now() && Date.now() <= localTime(end);
  }

  private prepare(src: string): string {
    const onHost = src.replace(/(\ssrc=")(?=\/(?!\/))/, (attribute) => attribute + NUV.AppConfig.apiBase);
    return onHost.includes('<img') ? this.imageConverter(onHost) : onHost;
  }
}

/** "/img/promo.png" is "/img/promo@2x.png" on a screen with two pixels for one. */
function inHighResolution(address: string): string {
  const suffix = window.devicePixelRatio >= 2.6 ? '@3x' : window.devicePixelRatio >= 2 ? '@2x' : '';
  return address.replace(
    /^(?!data:)([^?#]*)(\.[^./?#]+)(?=[?#]|$)/i,
    (_, name: string, ending: string) => name + suffix + ending,
  );
}
