import { pageLoader } from '@common/busy';
import { markPageLanguage } from '@common/spoken';
import { NUV } from '@nuv';
import { platformReady } from '@platform/device/ready';
import { loadAppFunctions, onPlatformReady } from './NUV-AppLoad';
import { loadLaunchCalls } from './NUV-Launch';
import { loadListeners } from './NUV-Listeners';
import { loadPaymentCalls } from './NUV-Payments';
import { loadMapBridge } from './NUV-ZqMap';
import { initNuv } from './NUV-init';

/** The start of every page: what the shell may call is there before the app runs. */
export function startNuv(): void {
  initNuv();
  loadAppFunctions();
  loadListeners();
  NUV.applyCSS();
  document.documentElement.classList.toggle('ios', NUV.isIos);
  markPageLanguage();
  loadMapBridge();
  loadLaunchCalls();
  loadPaymentCalls();
  window.Loader ??= pageLoader;
  // First in line, so that whoever else waits for the platform finds the device described.
  void platformReady().then(onPlatformReady);
}
