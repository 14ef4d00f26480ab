import { bootstrapApplication } from '@angular/platform-browser';
import { useFrenchDates } from '@common/frenchDates';
import { isFrench } from '@common/spoken';
import { Navigation } from '@navigation/navigation';
import { provideNavigation } from '@navigation/provideNavigation';
import { devicePrint } from '@platform/device/devicePrint';
import { startNuv } from './NUV-start';
import { features, handedIn } from './nuv';
import { NuvRoot } from './nuvRoot';
import { setRunningApp } from './runningApp';

startNuv();
window.add_deviceprint ??= () => devicePrint();
if (isFrench()) useFrenchDates();

void bootstrapApplication(NuvRoot, { providers: [provideNavigation(features, 'app.home'), handedIn] }).then(
  ({ injector }) => {
    setRunningApp(injector);
    return injector.get(Navigation).fetchAhead();
  },
);
