/*
 * Tells from four fields of a business whether it is shut out, how its enrolment reads, and which
 * step it may take next. The functions keep no state and judge the same standing separately.
 */
import { BusinessUser } from '../services/records';
import { Texts } from '../services/texts';

type Standing = Pick<BusinessUser, 'inTrial' | 'isCanRegister' | 'isCanDeregister' | 'billingCycleRemainingDays'>;

/** A business that has ended its enrolment keeps its access until the paid month is over. */
export function mustSignUp({ isCanRegister, billingCycleRemainingDays }: Standing): boolean {
  return !!isCanRegister && !billingCycleRemainingDays;
}

export function enrolmentStatus(standing: Standing, texts: Texts): string {
  const { inTrial, isCanRegister, isCanDeregister, billingCycleRemainingDays: days } = standing;
  if (inTrial) return texts.get('accountSettingsTrial');
  // Days left outrank both flags; 0 or a missing number falls through to them.
  if (days) return `${texts.get('accountSettingsRemainingDays')} ${days}`;
  if (isCanRegister) return texts.get('accountSettingsNotRegistered');
  return isCanDeregister ? texts.get('accountSettingsRegistered') : '';
}

export function enrolmentAction(standing: Standing): 'register' | 'deregister' | undefined {
  if (standing.inTrial) return undefined;
  // With both flags set, registering wins, in keeping with the status "Not Registered".
  return standing.isCanDeregister && !standing.isCanRegister ? 'deregister' : 'register';
}
