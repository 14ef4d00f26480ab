export { BiometricAgreement } from './controllers/BiometricAgreement';
export { BiometricController } from './controllers/BiometricController';
export { BiometricPac } from './controllers/BiometricPac';
export { BiometricSetting } from './controllers/BiometricSetting';
