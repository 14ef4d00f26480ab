/*
 * Puts `NUVLaunch` on the window, through which the shell moves the app to a section. The calls
 * reach the app through `runningApp` or `appWithScreen`, except for the branch finder, which goes
 * by the map bridge in `NUV.ZqMap`.
 */
import { MOBILE_DEBIT } from '@core/launchItem';
import { NUV } from '@nuv';
import { appWithScreen, runningApp } from './runningApp';

/** What the shell calls to open a section of the app. */
export interface NuvLaunch {
  reloadCurrentState(): void;
  runSection(stateName: string): void;
  startFindBranch(): void;
  launchDeposit(brand: string, language: string, json: string): void;
  launchPayment(): void;
}

declare global {
  interface Window {
    NUVLaunch?: NuvLaunch;
  }
}

export function loadLaunchCalls(): void {
  window.NUVLaunch = {
    reloadCurrentState: () => void runningApp(({ navigation }) => navigation.reload()),
    runSection: (stateName) => void appWithScreen(({ navigation }) => navigation.router.stateService.go(stateName)),
    startFindBranch: () => NUV.ZqMap.startFindBranch(),
    launchDeposit: () => undefined,
    launchPayment: () =>
      void appWithScreen(({ launchAdaptor, navigation, paymentMarks }) => {
        if (paymentMarks.$paymentModal?.isShown()) return;
        // Taken before the launch begins: the function it returns is asked later, through
        // `isWanted`, whether the member is still there.
        const hasStayed = navigation.stayTest();
        // The shell may still be leading home.
        const isWanted = (): boolean => hasStayed() || navigation.currentState() === 'app.home';
        // A copy goes out, so that nothing set on the item can change the shared constant.
        void launchAdaptor.proceedToLaunchPayment({ ...MOBILE_DEBIT }, isWanted);
      }),
  };
}
