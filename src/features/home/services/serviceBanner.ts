import { Injectable, inject } from '@angular/core';
import { askAhead } from '@common/askAhead';
import { flag, id, lenient, onlyFirst, record, rows, shownText, text } from '@common/shape';
import { deviceQuery } from '@core/services/deviceQuery';
import { LocalStorage } from '@core/services/localStorage';
import { SdkAdapter } from '@core/services/sdkAdapter';
import { NUV } from '@nuv';
import { localTime } from './localTime';

const banner = record({
  id: lenient(text),
  /** Markup, as a rule one image. */
  src: shownText,
  /** What the host makes of a tap. */
  link: lenient(id),
});
export type Banner = ReturnType<typeof banner>;

const bannerSetup = record({
  marketingBannerConfigurationList: lenient(rows(banner)),
  isMarketingBannerCloseButtonEnabled: flag,
  isMaintenanceBannerEnabled: flag,
  maintenanceMessage: shownText,
  startDate: lenient(text),
  endDate: lenient(text),
  tips: shownText,
});
export type BannerSetup = ReturnType<typeof bannerSetup> & { readonly banners: readonly Banner[] };

const oneText = lenient(onlyFirst(text));
/** Where a banner leads: a launch item as JSON text, or an address. */
const bannerTarget = record({ bannerJson: oneText, url: oneText });
export type BannerTarget = ReturnType<typeof bannerTarget>;

interface Dismissal {
  value: string;
  /** The end of the dismissal. */
  timestamp: string;
}

const DISMISSED_MINUTES = 180;
const MINUTE_MS = 60_000;
/** The name and the ending of a file in an address. */
const FILE = /^(?!data:)([^?#]*)(\.[^./?#]+)(?=[?#]|$)/i;

/** The host's banners for the home screen. */
@Injectable({ providedIn: 'root' })
export class ServiceBanner {
  private readonly $sdkAdapter = inject(SdkAdapter);
  private readonly deviceQuery = deviceQuery();
  private readonly $localStorage = inject(LocalStorage);

  readonly getBannerData = askAhead(async (): Promise<BannerSetup> => {
    const setup = await this.$sdkAdapter.callSDKGet('bannerSetup').then(bannerSetup);
    const banners = (setup.marketingBannerConfigurationList ?? [])
      .filter(({ src }) => src)
      .map((one) => ({ ...one, src: this.prepare(one.src) }));
    return { ...setup, marketingBannerConfigurationList: banners, banners };
  });

  legacyURL(link: Banner['link']): Promise<readonly BannerTarget[]> {
    const query = { node: link, ...this.deviceQuery() };
    return this.$sdkAdapter.callSDKGet('legacyURL', { query }).then(onlyFirst(bannerTarget));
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
    const timestamp = new Date(Date.now() + minutes * MINUTE_MS).toISOString();
    this.$localStorage.setObject(key, { value, timestamp } satisfies Dismissal);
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
  return address.replace(FILE, `$1${suffix}$2`);
}
