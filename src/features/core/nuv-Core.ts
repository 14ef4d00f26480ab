import { inject } from '@angular/core';
import { MOVERS, leadNowhere, mover } from '@navigation/movesOf';
import { NuvState } from '@navigation/state';
import { AppPhoneController, AppTabletController } from './controllers/AppController';
import { ApplePayService } from './services/applePayService';
import { NuvLaunchAdaptor } from './services/NuvLaunchAdaptor';
import { Webvjump } from './services/webvjump';
import { sharedArguments, texts } from './resolveTexts';

const TABLET = '(min-width: 768px)';

/** A screen that has been left opens no destination either. */
export const launches = {
  provide: MOVERS,
  useValue: [
    mover(NuvLaunchAdaptor, { launchNuvView: leadNowhere, goToServerSettings: leadNowhere }),
    mover(Webvjump, { follow: leadNowhere }),
  ],
};

/** The frame in which every screen appears. Phone or tablet is chosen once, for the life of the page. */
export function frameState(): NuvState {
  const isTablet = window.matchMedia(TABLET).matches;
  return {
    name: 'app',
    url: '/app',
    abstract: true,
    loadComponent: () => Promise.resolve(isTablet ? AppTabletController : AppPhoneController),
    resolve: {
      _GlobalProperties: sharedArguments,
      _HamburgerTextProperties: texts('features/home/data/hamburger-label-properties'),
      _HomeTextProperties: texts('features/home/data/home-text', 'HomePage'),
      _ApplePaySettings: () => inject(ApplePayService).applePaySettings(),
    },
  };
}
