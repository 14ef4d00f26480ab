/** One account of the member, with every field that the host gives it. */
export class AccountModel {
  declare accountId?: string;
  declare name: string;
  declare accountNumber?: string;
  /** In the account's own currency. */
  declare balance?: number;
  declare balanceInCAD?: number;
  declare hold?: number;
  declare amountOnHold?: number;
  declare currency?: string;
  declare active?: boolean;
  declare permissions?: Readonly<Record<string, boolean>>;
  declare acctType?: string;
  declare pfmAvailable?: boolean;
  declare loan?: boolean;
  declare bankId?: string;
  /** Names the account in the address of its activity page. */
  declare productIdString?: string;

  constructor(account: AccountModel) {
    Object.assign(this, structuredClone(account));
    this.productIdString ||= this.bankId;
  }
}
