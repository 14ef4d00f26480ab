import { NUV } from '@nuv';

/** Whether the shell is that of an Android device. A browser without a shell has neither platform. */
export const isAndroid = (): boolean => NUV.Device.platform === 'Android';

/** Whether the shell is that of an iPhone or iPad. */
export const isIos = (): boolean => NUV.Device.platform === 'iOS';
