/*
 * Puts each standing through all three functions at once, which shows the order of precedence:
 * trial, then remaining days, then the two flags.
 */
import { texts } from '../testing/fixtures';
import { enrolmentAction, enrolmentStatus, mustSignUp } from './enrolment';

describe('an enrolment', () => {
  it.each([
    [{ inTrial: true, isCanDeregister: true, billingCycleRemainingDays: 3 }, 'Trial', undefined, false],
    [{ isCanRegister: true, isCanDeregister: true }, 'Not Registered', 'register', true],
    [{ isCanDeregister: true, billingCycleRemainingDays: 0 }, 'Registered', 'deregister', false],
    [{}, '', 'register', false],
    [{ isCanDeregister: true, billingCycleRemainingDays: 12 }, 'Remaining Days 12', 'deregister', false],
    [{ isCanRegister: true, billingCycleRemainingDays: 12 }, 'Remaining Days 12', 'register', false],
  ])('%j reads "%s"', (standing, status, action, isShutOut) => {
    // Zero days count as none, so the third standing reads "Registered". The last two differ in
    // their flags, and so in the action, but not in the status.
    expect(enrolmentStatus(standing, texts)).toBe(status);
    expect(enrolmentAction(standing)).toBe(action);
    expect(mustSignUp(standing)).toBe(isShutOut);
  });
});
