import { CustomConfig } from '@core/services/CustomConfig';
import { NUV } from '@nuv';
import { MarlowHomeController } from './controllers/MarlowHomeController';

/** Puts the home screen of this credit union in place of the ordinary one. */
export function configureMarlowHome(): void {
  if (NUV.AppConfig.Brand !== 'marlow') return;
  CustomConfig.setCustomHome({
    url: '/home',
    cache: false,
    // The dashboard of a signed-in member has no icons, so the menu is the way to the other features.
    keepsSideMenu: true,
    loadComponent: () => Promise.resolve(MarlowHomeController),
  });
}
