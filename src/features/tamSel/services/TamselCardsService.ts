import { Injectable, inject } from '@angular/core';
import { answersInOrder } from '@common/answersInOrder';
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
  private readonly order = answersInOrder();
  private readonly kept = memberValue<readonly Card[]>([]);
  private readonly saved = memberValue(false);

  /** Those of the latest read that was answered, with what was saved since. */
  readonly cards = this.kept.asReadonly();

  constructor() {
    inject(TamselUtility).overrideGetUrl(inject(ZQSDK).api.cardsList);
  }

  /** Asks the host anew each time. */
  async getCards(): Promise<CardsResult> {
    const isNewest = this.order.ask();
    try {
      const cards = await this.$sdkAdapter.callSDKGet('cardsList').then(cardsOf);
      if (isNewest()) this.kept.set(cards);
      return { error: false, data: cards };
    } catch {
      throw NOT_AVAILABLE;
    }
  }

  /** Whether a card has just been saved. It is told once. */
  takeSaved(): boolean {
    const isSaved = this.saved();
    this.saved.set(false);
    return isSaved;
  }

  /** Puts the card in the place of the last kept one with its number. */
  updateCard(card: Card): void {
    this.saved.set(true);
    this.order.changed();
    const place = this.kept().findLastIndex(({ PAN }) => PAN === card.PAN);
    this.kept.update((cards) => cards.map((one, index) => (index === place ? card : one)));
  }
}
