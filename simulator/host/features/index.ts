/*
 * Gathers the features of the simulated host into one declaration. They are merged first, and the
 * methods that serve texts are then derived from the merged texts and joined to the result.
 */
import { together } from '../feature';
import { textMethods } from '../texts';
import { accounts } from './accounts';
import { alerts } from './alerts';
import { autodeposit } from './autodeposit';
import { biometric } from './biometric';
import { calculators } from './calculators';
import { epost } from './epost';
import { etransfers } from './etransfers';
import { help } from './help';
import { home } from './home';
import { ift } from './ift';
import { interac } from './interac';
import { invoicing } from './invoicing';
import { lending } from './lending';
import { marlowCustomized } from './marlowCustomized';
import { memberReward } from './memberReward';
import { messages } from './messages';
import { moneyManager } from './moneyManager';
import { payBills } from './payBills';
import { payments } from './payments';
import { quibGrow } from './quibGrow';
import { scheduled } from './scheduled';
import { settings } from './settings';
import { signingIn } from './signIn';
import { site } from './site';
import { spending } from './spending';
import { tamSel } from './tamSel';
import { tsys } from './tsys';
import { voting } from './voting';

/**
 * A feature takes part only if it is listed here, as importing it is not enough. The merged value
 * has a name of its own because it is needed twice: as a part of the final declaration, and as the
 * source of the texts for textMethods. A feature left out would thus lose its texts there along
 * with its methods and pages.
 */
const features = together([
  accounts,
  alerts,
  autodeposit,
  biometric,
  calculators,
  epost,
  etransfers,
  help,
  home,
  ift,
  interac,
  invoicing,
  lending,
  marlowCustomized,
  memberReward,
  messages,
  moneyManager,
  payBills,
  payments,
  quibGrow,
  scheduled,
  settings,
  signingIn,
  site,
  spending,
  tamSel,
  tsys,
  voting,
]);

/** Everything that the host knows how to do. */
export const declared = together([features, { methods: textMethods(features.texts) }]);
