/*
 * Boots the tap page as an app of its own, with navigation but without states.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { keepFocus } from '@navigation/focus';
import { provideNavigation } from '@navigation/provideNavigation';
import { TapPageRoot } from './NUV-Payments-init';
import { startNuv } from './NUV-start';
import { setRunningApp } from './runningApp';

startNuv();
keepFocus(document.body);

const providers = [provideNavigation(() => [])];
// Until this resolves, `runningApp` answers with an error and `appWithScreen` does nothing.
void bootstrapApplication(TapPageRoot, { providers }).then(({ injector }) => setRunningApp(injector));
