import { Injectable, inject } from '@angular/core';
import { Navigation } from '@navigation/navigation';
import { NUV } from '@nuv';
import { BackChain } from './backChain';
import { compareVersions, generateHash } from './versions';
import { Viewport } from './viewport';

type BackAction = (event?: Event) => void;

/** The back button, and small questions about the device, the window and the app. */
@Injectable({ providedIn: 'root' })
export class UtilService {
  private readonly viewport = inject(Viewport);
  private readonly navigation = inject(Navigation);
  private readonly chain = inject(BackChain);
  private readonly backChain: BackAction = () => this.chain.run();
  private rootStyle?: CSSStyleDeclaration;

  private backAction = this.backChain;

  readonly generateHash = generateHash;
  readonly compareVersions = compareVersions;

  clickBackButton(event?: Event): void {
    this.backAction(event);
  }

  /** A screen's own back action, until the screen takes it back or another one comes. */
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
