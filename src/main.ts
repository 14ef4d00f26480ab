/*
 * Starts the app: `NUV`, language, dates and focus are set up first, then `NuvRoot` is
 * bootstrapped. Its injector is then handed to the code outside Angular, and the remaining screens
 * are fetched ahead.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { displayLocale, followDeviceLanguage } from '@common/displayLocale';
import { useDeviceDates } from '@common/frenchDates';
import { scrollByKeyboard } from '@common/scrollByKeyboard';
import { markPageLanguage } from '@common/spoken';
import { keepFocus } from '@navigation/focus';
import { Navigation } from '@navigation/navigation';
import { provideNavigation } from '@navigation/provideNavigation';
import { devicePrint } from '@platform/device/devicePrint';
import { showRouter } from './NUV-Router';
import { startNuv } from './NUV-start';
import { features, handedIn } from './nuv';
import { NuvRoot } from './nuvRoot';
import { setRunningApp } from './runningApp';

startNuv();
// A function that the host has already put there stays.
window.add_deviceprint ??= () => devicePrint();
followDeviceLanguage();
useDeviceDates();
scrollByKeyboard(document.body);
keepFocus(document.body);

void bootstrapApplication(NuvRoot, { providers: [provideNavigation(features, 'app.home'), handedIn] }).then(
  ({ injector }) => {
    setRunningApp(injector);
    const navigation = injector.get(Navigation);
    showRouter(navigation);
    // Registered after the start, because changing the language needs the running `Navigation`.
    window.addEventListener('languagechange', () => changeLanguage(navigation));
    return navigation.fetchAhead();
  },
);

/** On Android the page lives on when the member chooses another language for the device. */
function changeLanguage(navigation: Navigation): void {
  // Has to be read before the next call, which may change it.
  const before = displayLocale();
  followDeviceLanguage();
  // The device's language can change without changing the one displayed; then the screens stay as
  // they are.
  if (displayLocale() === before) return;
  useDeviceDates();
  markPageLanguage();
  // Comes last, so that the screens are built anew with the new language and dates in place.
  void navigation.reload();
}
