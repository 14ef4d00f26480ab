import { Injectable, inject } from '@angular/core';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { ZQSDK } from '@core/services/zqsdk';
import { Card, cardsOf } from './card';
import { TamselUtility } from './TamselUtility';

export interface CardsResult {
  readonly error: boolean;
  readonly data: readonly Card[];
}

const NOT_AVAILABLE: CardsResult = { error: true, data: [] };

/** The member's debit cards with their locks. */
@Injectable({ providedIn: 'root' })
export class TamselCardsService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly kept = memberValue<readonly Card[]>([]);

  /** Those of the answer that came last, with what was saved since. */
  readonly cards = this.kept.asReadonly();

  constructor() {
    inject(TamselUtility).overrideGetUrl(inject(ZQSDK).api.cardsList);
  }

  /** Asks the host anew each time. */
  async getCards(): Promise<CardsResult> {
    try {
      this.kept.set(await this.$sdkAdapter.callSDKGet('cardsList').then(cardsOf));
      return { error: false, data: this.kept() };
    } catch {
      throw NOT_AVAILABLE;
    }
  }

  /** Puts the card in the place of the last kept one with its number. */
  updateCard(card: Card): void {
    const place = this.kept()
      .map(({ PAN }) => PAN)
      .lastIndexOf(card.PAN);
    this.kept.update((cards) => cards.map((other, index) => (index === place ? card : other)));
  }
}
