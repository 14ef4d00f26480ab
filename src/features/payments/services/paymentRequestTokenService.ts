/*
 * Finds the activation data for a chosen card, first in what the plugin has stored and otherwise
 * by a request to the host. Both sources pass through a shape, so that they end as the same kind
 * of token. What is stored may turn out unreadable and then counts as absent, while a host's
 * answer that does not fit makes the call fail.
 */
import { Injectable, inject } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { lenient, oneOf, optional, record, text } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { UnseenOutcomes } from '@core/services/unseenOutcomes';
import { Vorn } from '@core/services/vorn';
import { DeviceInfo, deviceFields } from './deviceFields';

/**
 * An absent field reads as '', which the check in `getPaymentToken` takes for missing.
 */
const textOrEmpty = optional(text, '');

/** "SWITCHED": the card is on this device already, and needs no activation. */
const token = record({
  operationStatus: oneOf('SUCCESS', 'SWITCHED'),
  activationCode: textOrEmpty,
  userId: textOrEmpty,
  maskedDpan: textOrEmpty,
});
export type PaymentToken = ReturnType<typeof token>;

const storedDetails = lenient(
  record({ activationCardHash: text, activationCode: text, activationUserId: text, activationMaskedDpan: textOrEmpty }),
);

/** Gets what the plugin needs in order to put a card on this device. */
@Injectable({ providedIn: 'root' })
export class PaymentRequestTokenService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly Vorn = inject(Vorn);
  private readonly unseenOutcomes = inject(UnseenOutcomes);

  /** With `unlinkRequest` the host first drops the activation that has failed, so that what is stored of it is void. */
  async getPaymentToken(selectedCardHash: string, device: DeviceInfo, unlinkRequest: boolean): Promise<PaymentToken> {
    const stored = await this.getVORNActivationDetails();
    if (stored?.activationCardHash === selectedCardHash && !unlinkRequest) {
      const { activationCode, activationUserId: userId, activationMaskedDpan: maskedDpan } = stored;
      return { operationStatus: 'SUCCESS', activationCode, userId, maskedDpan };
    }
    const answer = await this.getPaymentTokenData(selectedCardHash, device, unlinkRequest);
    // 'SWITCHED' passes without a code. 'SUCCESS' with `userId: ''` does not, as the plugin could
    // not activate anybody with it.
    const isUsable = answer.operationStatus === 'SWITCHED' || (answer.activationCode && answer.userId);
    if (!isUsable) throw new Error('The host has given no activation code.');
    return answer;
  }

  private getVORNActivationDetails(): Promise<ReturnType<typeof storedDetails>> {
    // A failed read must not stop the activation, so it leads on to the host.
    const stored = this.Vorn.getVORNActivationDetailsStored().catch(() => undefined);
    return ofMember(stored).then(storedDetails);
  }

  private getPaymentTokenData(selectedCardHash: string, device: DeviceInfo, unlinkRequest: boolean) {
    const mpaId = device['mpaid'];
    // Spreading an empty or undefined `mpaId` adds no key, so the host then gets no such field.
    const query = { selectedCardHash, unlinkRequest, ...deviceFields(device), ...(mpaId && { mpaId }) };
    const activation = this.$sdkAdapter.repeatable.callSDKPost('paymentsActivation', { query });
    return this.unseenOutcomes.follow('phonePayments', activation).then(token);
  }
}
