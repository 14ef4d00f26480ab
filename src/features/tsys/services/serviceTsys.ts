/*
 * Fetches account details and transactions from the host and passes each answer through its
 * reader, so callers get typed records or a rejected promise. Beside that it carries the filter
 * screen's choice to the account page, in one shared value for the whole application. The setters
 * replace single fields of that value and the getters read them, with the empty text meaning that
 * nothing was chosen.
 */
import { Injectable, inject } from '@angular/core';
import { memberValue } from '@common/signInPeriod';
import { HostHttp, onHost } from '@core/services/hostHttp';
import { AccountDetails, TransactionType, Transactions, accountDetails, transactions } from './answers';

const NO_CHOICE = { statementPeriod: '', cardHolder: '', cardHolderName: '', cardNumber: '' };

/** Reads a credit-card account, each request with a new login token, and keeps what was last chosen on the filter screen. */
@Injectable({ providedIn: 'root' })
export class ServiceTsys {
  private readonly http = inject(HostHttp);
  /**
   * Bound to the signed-in member: at sign-out it falls back to NO_CHOICE, so the next member
   * finds no trace of it.
   */
  private readonly choice = memberValue(NO_CHOICE);

  getAccountDetails(accountId: string | null): Promise<AccountDetails> {
    // An answer that does not fit the reader rejects the promise, just as a failed request does.
    return this.http.getJsonOfMember(onHost('/rest/tsys/account_details'), { accountId }).then(accountDetails);
  }

  /** Null stands for all card holders, and for the current period. */
  getTransactions(
    accountId: string | null,
    transactionType: TransactionType,
    cardHolderFilter: string | null,
    statementPeriod: string | null,
  ): Promise<Transactions> {
    const query = { accountId, transactionType, cardHolderFilter, statementPeriod };
    return this.http.getJsonOfMember(onHost('/rest/tsys/transactions'), query).then(transactions);
  }

  getStatementPeriod(): string {
    return this.choice().statementPeriod;
  }

  setStatementPeriod(statementPeriod: string): void {
    // Copies the choice and changes one field, so NO_CHOICE itself is never altered.
    this.choice.update((choice) => ({ ...choice, statementPeriod }));
  }

  getCardHolder(): string {
    return this.choice().cardHolder;
  }

  getCardHolderName(): string {
    return this.choice().cardHolderName;
  }

  /**
   * Id and name change together; leaving out the name empties it, so that no former name stays
   * beside a new id. The card number is untouched and needs its own call to setCardNumber.
   */
  setCardHolder(cardHolder: string, cardHolderName = ''): void {
    this.choice.update((choice) => ({ ...choice, cardHolder, cardHolderName }));
  }

  getCardNumber(): string {
    return this.choice().cardNumber;
  }

  setCardNumber(cardNumber: string): void {
    this.choice.update((choice) => ({ ...choice, cardNumber }));
  }

  /**
   * Drops holder, number and period at once.
   */
  clearChoice(): void {
    this.choice.set(NO_CHOICE);
  }
}
