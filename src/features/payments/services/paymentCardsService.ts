import { Injectable, inject } from '@angular/core';
import { ofMember } from '@common/ofMember';
import { record, rows } from '@common/shape';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { Vorn } from '@core/services/vorn';
import { Card, card } from './cardChoice';

const cardsList = record({ cards_list: rows(card) });

/** The member's debit cards at the host. */
@Injectable({ providedIn: 'root' })
export class PaymentCardsService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly Vorn = inject(Vorn);

  async paymentsCardsList(mpaId: string): Promise<Card[]> {
    const { cards_list } = await this.$sdkAdapter.callSDKGet('paymentsCardsList', { query: { mpaId } }).then(cardsList);
    return cards_list;
  }

  /** Tells the host that the card is now active on this device. */
  async updateDpanStatus(): Promise<void> {
    try {
      const mpaId = await ofMember(this.Vorn.getMpaId());
      await this.$sdkAdapter.repeatable.callSDKPost('updateDpanStatus', {
        query: { mpaId, vornPluginStatus: 'ACTIVE' },
      });
    } catch {
      // The card pays all the same, and the set-up goes on.
    }
  }
}
