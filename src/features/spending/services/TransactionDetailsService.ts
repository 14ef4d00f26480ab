/*
 * Holds the one transaction that is open, together with a snapshot of its description and category
 * from the moment of opening. Edits are merged into the held copy while the snapshot stays, and
 * saving compares the two to tell the host what has changed. set() has to come before update(),
 * which throws when nothing is open.
 */
import { Injectable, inject } from '@angular/core';
import { memberValue } from '@common/signInPeriod';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { AccountTransaction } from './TransactionService';

type Edits = Partial<Pick<AccountTransaction, 'fullDescription' | 'userDescription' | 'categoryId' | 'categoryName'>>;

export type SelectedTransaction = AccountTransaction & {
  /** As it was when the member opened it, also after a save. */
  readonly originalData: Pick<AccountTransaction, 'fullDescription' | 'categoryId'>;
  /** The member has given it other words than the bank. */
  readonly showOriginalDescription: boolean;
};

/** The transaction that the member has opened. It carries the edits from screen to screen, and to the host. */
@Injectable({ providedIn: 'root' })
export class TransactionDetailsService {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly selected = memberValue<SelectedTransaction | undefined>(undefined);

  readonly get = this.selected.asReadonly();

  set(transaction: AccountTransaction): void {
    const { fullDescription, categoryId, descriptionsText } = transaction;
    // showOriginalDescription is worked out here only; later edits do not recompute it.
    this.selected.set({
      ...transaction,
      originalData: { fullDescription, categoryId },
      showOriginalDescription: fullDescription !== descriptionsText,
    });
  }

  clear(): void {
    this.selected.set(undefined);
  }

  updateTransactionData(edits: Edits): void {
    // With nothing open the value stays undefined, so edits alone never create a selection.
    this.selected.update((selected) => selected && { ...selected, ...edits });
  }

  async update(edits: Edits & { readonly userDescription: string }): Promise<void> {
    // Merged first because the query and isCategoryChanged() read the held selection. The edits
    // stay held even if the host then refuses the write.
    this.updateTransactionData(edits);
    const selected = this.selected();
    if (!selected) throw new Error('No transaction is open.');
    const { accountId, pfmId, transactionId, categoryId, userDescription, originalData } = selected;
    // Both flags compare with the values at opening: opened as "Cafe", a userDescription of
    // "Lunch" is a change and "Cafe" is not. A second save still measures against "Cafe".
    const query = {
      accountId,
      pfmId,
      transactionId,
      categoryChanged: this.isCategoryChanged(),
      categoryId,
      descriptionChanged: userDescription !== originalData.fullDescription,
      userDescription,
    };
    await this.$sdkAdapter.repeatable.callSDKUpdate('transactionList', { query });
  }

  isCategoryChanged(): boolean {
    // With nothing open both sides are undefined, so the answer is false.
    return this.getCategoryId() !== this.selected()?.originalData.categoryId;
  }

  getCategoryId(): number | undefined {
    return this.selected()?.categoryId;
  }

  getDate(): number | undefined {
    return this.selected()?.date;
  }
}
