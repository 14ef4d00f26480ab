import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

const _TextProperties = texts('features/biometric/data/biometric-text', 'BiometricLogin');

/** The screens on which a member switches signing in by fingerprint or face on or off for this device. */
export const biometricStates = featureStates(
  { screens: () => import('./screens'), cache: false, afterSignOut: 'app.home', resolve: { _TextProperties } },
  [
    { name: 'app.biometric', url: '/biometric', screen: 'BiometricController', redirectTo: 'app.biometric.agreement' },
    { name: 'app.biometric.agreement', url: '/agreement', screen: 'BiometricAgreement' },
    { name: 'app.biometric.setting', url: '/setting', screen: 'BiometricSetting' },
    { name: 'app.biometric.pac', url: '/pac', screen: 'BiometricPac' },
  ],
);
