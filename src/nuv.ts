import { frameState } from '@core/nuv-Core';
import { statesToCome } from '@core/notYet';
import { biometricStates } from '@features/biometric/nuv-Biometric';
import { helpStates } from '@features/help/nuv-Help';
import { homeStates, sideMenu } from '@features/home/nuv-Home';
import { loginStates } from '@features/login/nuv-Login';
import { moneyManagerStates } from '@features/moneyManager/nuv-MoneyManager';
import { tapFlow } from '@features/payments-tap/nuv-Payments-Tap';
import { settingsStates } from '@features/settings/nuv-Settings';
import { NuvState } from '@navigation/state';
import { configureBrand } from './brandSlot';

/** The states of all features. A brand's own build has its say before home is defined. */
export function features(): readonly NuvState[] {
  configureBrand();
  return [
    frameState(),
    ...homeStates(),
    ...settingsStates(),
    ...loginStates(),
    ...biometricStates,
    ...helpStates(),
    ...moneyManagerStates(),
    ...statesToCome(),
  ];
}

/** What features hand to the frame and to the launch of their destinations. */
export const handedIn = [sideMenu, tapFlow];
