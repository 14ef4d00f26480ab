import { bootstrapApplication } from '@angular/platform-browser';
import { followDeviceLanguage } from '@common/displayLocale';
import { useFrenchDates } from '@common/frenchDates';
import { scrollByKeyboard } from '@common/scrollByKeyboard';
import { speaksFrench } from '@common/spoken';
import { Navigation } from '@navigation/navigation';
import { provideNavigation } from '@navigation/provideNavigation';
import { devicePrint } from '@platform/device/devicePrint';
import { showRouter } from './NUV-Router';
import { startNuv } from './NUV-start';
import { features, handedIn } from './nuv';
import { NuvRoot } from './nuvRoot';
import { setRunningApp } from './runningApp';

startNuv();
window.add_deviceprint ??= () => devicePrint();
followDeviceLanguage();
if (speaksFrench()) useFrenchDates();
scrollByKeyboard(document.body);

void bootstrapApplication(NuvRoot, { providers: [provideNavigation(features, 'app.home'), handedIn] }).then(
  ({ injector }) => {
    setRunningApp(injector);
    const navigation = injector.get(Navigation);
    showRouter(navigation);
    return navigation.fetchAhead();
  },
);
