import { NUV } from '@nuv';

/** Whether the shell is that of an Android device. */
export const isAndroid = (): boolean => isShellOf('android');

/** Whether the shell is that of an iPhone or iPad. */
export const isIos = (): boolean => isShellOf('ios');

/** Shells write the name in letters of their own. A browser without a shell has neither platform, whatever it is called. */
function isShellOf(platform: string): boolean {
  return NUV.Device.bridgeEnabled !== false && NUV.Device.platform?.toLowerCase() === platform;
}
