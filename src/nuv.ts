/*
 * Collects the states of the features into the one list that navigation registers, with the
 * frame's state at its head. `features` first lets the brand configure itself and then spreads
 * each feature's list, some of which are functions that run at that moment. What features offer
 * beside their states leaves through `handedIn`, which is filled when the module loads and so does
 * not wait for `features`.
 */
import { frameState, launches } from '@core/nuv-Core';
import { alertsStates } from '@features/alerts/nuv-Alerts';
import { autodepositStates } from '@features/autodeposit/nuv-Autodeposit';
import { biometricStates } from '@features/biometric/nuv-Biometric';
import { calculatorsStates } from '@features/calculators/nuv-Calculators';
import { epostStates } from '@features/epost/nuv-Epost';
import { etransfersStates } from '@features/etransfers/nuv-Etransfers';
import { findBranchAtmStates } from '@features/findBranchAtm/nuv-FindBranchAtm';
import { helpStates } from '@features/help/nuv-Help';
import { homeStates, previewUpkeep, sideMenu } from '@features/home/nuv-Home';
import { iftStates } from '@features/ift/nuv-ift';
import { invoicingStates } from '@features/invoicing/nuv-Invoicing';
import { lendingStates } from '@features/lending/nuv-Lending';
import { loginStates } from '@features/login/nuv-Login';
import { memberRewardStates } from '@features/memberReward/nuv-MemberReward';
import { messagesStates } from '@features/messages/nuv-Messages';
import { moneyManagerStates } from '@features/moneyManager/nuv-MoneyManager';
import { payBillsStates } from '@features/payBills/nuv-PayBills';
import { tapFlow } from '@features/payments-tap/nuv-Payments-Tap';
import { paymentsStates } from '@features/payments/nuv-Payments';
import { quibGrowStates } from '@features/quibGrow/nuv-QuibGrow';
import { settingsStates } from '@features/settings/nuv-Settings';
import { forgetSpendingSelection, spendingStates } from '@features/spending/nuv-Spending';
import { tamselStates } from '@features/tamSel/nuv-Tamsel';
import { tsysStates } from '@features/tsys/nuv-Tsys';
import { votingStates } from '@features/voting/nuv-Voting';
import { NuvState } from '@navigation/state';
import { configureBrand } from './brandSlot';

/** The states of all features. A brand's own build has its say before home is defined. */
export function features(): readonly NuvState[] {
  // Has to come before the array: the frame, home, settings, login, payments and invoicing are
  // functions called after it, so what they return can follow the brand. The other lists are taken
  // as their modules exported them. A state whose definition depends on the brand therefore
  // belongs in a function that is called here.
  configureBrand();
  return [
    frameState(),
    ...homeStates(),
    ...settingsStates(),
    ...loginStates(),
    ...biometricStates,
    ...helpStates,
    ...moneyManagerStates,
    ...payBillsStates,
    ...etransfersStates,
    ...autodepositStates,
    ...iftStates,
    ...alertsStates,
    ...messagesStates,
    ...epostStates,
    ...paymentsStates(),
    ...tamselStates,
    ...tsysStates,
    ...spendingStates,
    ...calculatorsStates,
    ...invoicingStates(),
    ...lendingStates,
    ...quibGrowStates,
    ...votingStates,
    ...memberRewardStates,
    ...findBranchAtmStates,
  ];
}

/** What features hand to start-up, to the frame and to the launch of their destinations. */
export const handedIn = [launches, sideMenu, previewUpkeep, tapFlow, forgetSpendingSelection];
