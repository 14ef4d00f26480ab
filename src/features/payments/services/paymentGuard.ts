import { Injectable, inject } from '@angular/core';
import { asRead } from '@common/asRead';
import { ofMember } from '@common/ofMember';
import { isPartial } from '@common/shape';
import { signInTest } from '@common/signInPeriod';
import { LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { refusalOf } from '@core/services/refusal';
import { Vorn, VornProtection } from '@core/services/vorn';
import { Navigation } from '@navigation/navigation';
import { VIEW_TYPES } from '@nuv';
import { StateService } from '@uirouter/core';
import { PROVE_PAC, PasscodeRight, SET_PASSCODE } from './passcodeRight';
import { PaymentCardsService } from './paymentCardsService';
import { PaymentPasscodeResetService } from './paymentPasscodeResetService';
import { CALL_FAILED, NOT_ON_ACCOUNT, PaymentServiceProvisionErrorCodes } from './paymentServiceProvisionErrorCodes';

export const CHANGE_CARD = 'app.payment.payment_settings_changecard';
const NOT_SET_UP_FOR_MEMBER = 'app.payment.payment_settings_error';
const NOT_AVAILABLE = 'app.payment.payment_common_errors';

const PASSCODE_RESET: LaunchItem = {
  feature: 'MobileDebit',
  featurePathType: VIEW_TYPES.VIEW_MOBILEDEBIT,
  label: 'Passcode Reset',
};

export type Change = 'passcode' | 'newPasscode' | 'saferOption' | 'option' | 'card';

/** The card that the member has chosen for the phone. */
export interface ChosenCard {
  readonly cardHash: string;
  /** Its last activation has failed. */
  readonly unlinkRequest: boolean;
}

type Move = () => unknown;

/**
 * Whoever holds the phone may be anybody, and the app may take a session for alive that has timed out. So whatever loosens
 * what guards the phone's payments passes here, by whichever way the member has come. Each change has a proof of its own.
 * Where that is the host's to judge, it also has to confirm at that moment that a member is signed in:
 *
 * | change        | proof                                                                                   | host |
 * |---------------|-----------------------------------------------------------------------------------------|------|
 * | `passcode`    | the present passcode, which the plugin judges                                           |      |
 * | `newPasscode` | the PAC, or a sign-in asked for in its place; and the phone pays with the member's card | yes  |
 * | `saferOption` | none, since it loosens nothing                                                          |      |
 * | `option`      | the phone pays with the member's card; none at the end of a first set-up                | yes  |
 * | `card`        | the PAC, where the phone has a passcode                                                 | yes  |
 */
@Injectable({ providedIn: 'root' })
export class PaymentGuard {
  private readonly Vorn = inject(Vorn);
  private readonly protection: VornProtection = inject(VornProtection);
  private readonly paymentPasscodeResetService = inject(PaymentPasscodeResetService);
  private readonly paymentCardsService = inject(PaymentCardsService);
  private readonly passcodeRight = inject(PasscodeRight);
  private readonly errorCodes = inject(PaymentServiceProvisionErrorCodes);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly $state = inject(StateService);
  private readonly navigation = inject(Navigation);

  /** Gives the operations that make the change. Where something is missing it gives nothing, and leads to where that is to be had. */
  async unlock(
    change: Change,
    { card, leadOn }: { card?: ChosenCard; leadOn?: (move: Move) => void } = {},
  ): Promise<VornProtection | undefined> {
    const from = this.$state.current.name ?? '';
    const hasStayed = this.navigation.stayTest();
    if (!(await this.needsHost(change))) return this.protection;
    leadOn ??= (move) => hasStayed() && move();
    const isSameSignIn = signInTest();
    try {
      if ((await this.paymentPasscodeResetService.loginStatus()).authenticated) {
        const wayToProof = await this.wayToProof(change, card);
        if (!wayToProof) return this.protection;
        leadOn(wayToProof);
      } else {
        // The screen closes with the sign-in, whose end this may be.
        leadOn(() => undefined);
        if (hasStayed()) this.signInFor(from);
      }
    } catch {
      // Whoever has signed in since has asked for nothing.
      if (isSameSignIn()) leadOn(() => this.showFailure());
    }
    return undefined;
  }

  /** The passcode is forgotten: the member proves who they are with the PAC, or by signing in. */
  async resetPasscode(): Promise<void> {
    const hasStayed = this.navigation.stayTest();
    // Without an answer the screen stays, and the member may ask again.
    const status = await this.paymentPasscodeResetService.loginStatus().catch(() => undefined);
    if (!status || !hasStayed()) return;
    if (!status.authenticated) this.signInFor(SET_PASSCODE);
    else
      this.NuvLaunchAdaptor.proceedToLaunchPage({
        ...PASSCODE_RESET,
        path: this.pathOf(PROVE_PAC),
        authenticate: false,
      });
  }

  /** The host's sign-in page, which leads on to the state. */
  signInFor(state: string): void {
    if (state === SET_PASSCODE) this.passcodeRight.giveWithNextSignIn();
    // The app itself may still take the member for signed in, and would skip the host's page.
    this.NuvLaunchAdaptor.signInFor({ ...PASSCODE_RESET, path: this.pathOf(state), authenticate: true });
  }

  private async needsHost(change: Change): Promise<boolean> {
    if (change === 'option') return ofMember(this.Vorn.getIsPaymentOptionsSetPref()).catch(() => true);
    return change === 'newPasscode' || change === 'card';
  }

  private async wayToProof(change: Change, card?: ChosenCard): Promise<Move | undefined> {
    if (change === 'card') return (await this.needsPac()) ? () => this.$state.go(PROVE_PAC, { card }) : undefined;
    if (change === 'newPasscode' && !this.passcodeRight.isHeld()) return () => this.$state.go(PROVE_PAC);
    const asked = this.paysWithMembersCard();
    // The options are merely covered meanwhile, so this is no time for the long wait that a member may have for the list.
    const paysWithOwn = await (change === 'option' ? asRead(asked) : asked);
    return paysWithOwn ? undefined : () => this.$state.go(NOT_SET_UP_FOR_MEMBER);
  }

  private async needsPac(): Promise<boolean> {
    return !this.passcodeRight.isProven() && (await ofMember(this.Vorn.getIsPasscodeSetPref()).catch(() => true));
  }

  private async paysWithMembersCard(): Promise<boolean> {
    const [cardHash, mpaId] = await ofMember(Promise.all([this.Vorn.getDefaultCardHash(), this.Vorn.getMpaId()]));
    const cards = await this.paymentCardsService.paymentsCardsList(mpaId ?? '').catch((error: unknown) => {
      if (refusalOf(error).status === NOT_ON_ACCOUNT) return [];
      throw error;
    });
    const isListed = cards.some(({ cardHashCode }) => cardHashCode === cardHash);
    if (!isListed && isPartial(cards)) throw new Error('The card may be one that could not be read.');
    return isListed;
  }

  private showFailure(): void {
    this.errorCodes.setErrorCode(CALL_FAILED);
    this.$state.go(NOT_AVAILABLE);
  }

  /** As a launch names it. */
  private pathOf(state: string): string {
    return this.$state.href(state).replace('#/app/', '');
  }
}
