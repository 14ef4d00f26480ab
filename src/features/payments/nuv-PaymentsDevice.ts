export { type DeviceInfo, deviceFields } from './services/deviceFields';
