import type { PlatformSettings } from '@platform/platformScripts';

/** What a build may change. */
export const buildSettings = {
  /** Goes with every sign-in address. It is for tests: a build for members may replace or empty it. */
  testParams: '&debug=true&X-DeviceId=UAV1-5f0c2a9d7e41b386&X-Version=12.0.1',
  /** The device id of a desktop browser, where no shell gives one. */
  browserDeviceId: 'UAV1-91d3b7c04fa82e65',
};

/** For a real shell and host, on every page. Without any, the app takes what a shell injects, and else its own stand-ins. */
export const platformSettings: PlatformSettings = {
  scripts: { bridge: [], sdk: [], devicePrint: [] },
  scriptHosts: { distribution: '', onlineBanking: '' },
};
