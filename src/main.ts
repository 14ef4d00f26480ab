import { bootstrapApplication } from '@angular/platform-browser';
import { pageLoader } from '@common/busy';
import { useFrenchDates } from '@common/frenchDates';
import { isFrench } from '@common/spoken';
import { Navigation } from '@navigation/navigation';
import { provideNavigation } from '@navigation/provideNavigation';
import { NUV } from '@nuv';
import { devicePrint } from '@platform/device/devicePrint';
import { platformReady } from '@platform/device/ready';
import { loadAppFunctions, onPlatformReady } from './NUV-AppLoad';
import { loadLaunchCalls } from './NUV-Launch';
import { loadListeners } from './NUV-Listeners';
import { loadMapBridge } from './NUV-ZqMap';
import { initNuv } from './NUV-init';
import { features, handedIn } from './nuv';
import { NuvRoot } from './nuvRoot';
import { setRunningApp } from './runningApp';

// What the shell may call is there before the app runs.
initNuv();
loadAppFunctions();
loadListeners();
NUV.applyCSS();
document.documentElement.classList.toggle('ios', NUV.isIos);
loadMapBridge();
loadLaunchCalls();
window.Loader ??= pageLoader;
window.add_deviceprint ??= () => devicePrint();
if (isFrench()) {
  document.documentElement.lang = 'fr-CA';
  useFrenchDates();
}

void bootstrapApplication(NuvRoot, { providers: [provideNavigation(features), handedIn] }).then(({ injector }) => {
  setRunningApp(injector);
  return injector.get(Navigation).fetchAhead();
});
void platformReady().then(onPlatformReady);
