import { Injectable, inject } from '@angular/core';
import { screenBackAction } from '@common/onBack';
import { Navigation } from '@navigation/navigation';
import { NUV } from '@nuv';
import { BackChain } from './backChain';
import { PropertiesLoaderService } from './PropertiesLoaderService';
import { compareVersions, generateHash } from './versions';
import { Viewport } from './viewport';

type BackAction = (event?: Event) => void;

/** The back button, and small questions about the device, the window and the app. */
@Injectable({ providedIn: 'root' })
export class UtilService {
  private readonly viewport = inject(Viewport);
  private readonly navigation = inject(Navigation);
  private readonly chain = inject(BackChain);
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private readonly backChain: BackAction = () => void this.chain.run();
  private rootStyle?: CSSStyleDeclaration;

  private backAction = this.backChain;

  readonly generateHash = generateHash;
  readonly compareVersions = compareVersions;

  clickBackButton(event?: Event): void {
    (screenBackAction() ?? this.backAction)(event);
  }

  /** A back action that outlasts its screen, until it is taken back or another one comes. Most screens want `onBack`. */
  overrideBackButton(action: BackAction): void {
    this.backAction = action;
  }

  removeBackButtonOverride(action: BackAction): void {
    if (this.backAction === action) this.resetBackButton();
  }

  resetBackButton(): void {
    this.backAction = this.backChain;
  }

  isTablet(): boolean {
    return this.viewport.isTablet();
  }

  isPhone(): boolean {
    return !this.isTablet();
  }

  isPortrait(): boolean {
    return this.viewport.isPortrait();
  }

  isLandscape(): boolean {
    return !this.isPortrait();
  }

  /** The side menu is as wide as the window's position asks for, and the content takes the rest: so the window is measured anew. */
  updateContentPaneWidth(): void {
    this.viewport.update();
  }

  /** Makes all as high as the highest. */
  setEqualHeight(elements: Iterable<HTMLElement>): void {
    const all = [...elements];
    const highest = Math.max(...all.map(({ offsetHeight }) => offsetHeight));
    all.forEach(({ style }) => (style.height = `${highest}px`));
  }

  /** Says at the top of the screen that it could not be loaded. */
  async ajaxErrorHandler(): Promise<void> {
    const texts = await this.PropertiesLoaderService.getProperties('features/home/data/home-text', {
      feature: 'HomePage',
    });
    for (const area of document.querySelectorAll('.view .content')) {
      const box = Object.assign(document.createElement('div'), { className: 'box errors', role: 'alert' });
      box.innerHTML = '<svg class="nuv-icon" aria-hidden="true"><use href="#alert" /></svg><div></div>';
      box.lastElementChild!.textContent = texts.get('ajaxFailed');
      area.prepend(box);
    }
  }

  getAppVersion(): string | undefined {
    return NUV.AppVersion.versionNumber;
  }

  /** The whole number that the version begins with. */
  getAppVersionMajor(): number | undefined {
    const version = this.getAppVersion();
    return version ? parseInt(version, 10) : undefined;
  }

  getPlatform(): string | undefined {
    return NUV.Device.platform;
  }

  getDeviceID(): string | undefined {
    return NUV.Device.uuid;
  }

  /** The brand's style sheet gives the page's root element its primary colour as the fill of drawings. */
  getPrimaryBrandColor(): string {
    this.rootStyle ??= getComputedStyle(document.documentElement);
    return this.rootStyle.fill;
  }

  getCurrentState(): string {
    return this.navigation.currentState();
  }

  getPreviousState(): string {
    return this.navigation.previousState();
  }
}
