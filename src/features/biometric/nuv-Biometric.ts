import { inject } from '@angular/core';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { NuvState } from '@navigation/state';

/** The screens on which a member switches signing in by fingerprint or face on or off for this device. */
export const biometricStates: readonly NuvState[] = [
  {
    name: 'app.biometric',
    url: '/biometric',
    redirectTo: 'app.biometric.agreement',
    cache: false,
    loadComponent: () => import('./controllers/BiometricController').then((file) => file.BiometricController),
    resolve: {
      _TextProperties: () =>
        inject(PropertiesLoaderService).getProperties('features/biometric/data/biometric-text', {
          feature: 'BiometricLogin',
        }),
    },
  },
  {
    name: 'app.biometric.agreement',
    url: '/agreement',
    cache: false,
    loadComponent: () => import('./controllers/BiometricAgreement').then((file) => file.BiometricAgreement),
  },
  {
    name: 'app.biometric.setting',
    url: '/setting',
    cache: false,
    loadComponent: () => import('./controllers/BiometricSetting').then((file) => file.BiometricSetting),
  },
  {
    name: 'app.biometric.pac',
    url: '/pac',
    cache: false,
    loadComponent: () => import('./controllers/BiometricPac').then((file) => file.BiometricPac),
  },
];
