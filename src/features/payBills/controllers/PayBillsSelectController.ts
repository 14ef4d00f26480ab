/*
 * Shows either account groups or payees, depending on the type in the route, and returns the
 * chosen entry to the payment form with that same type. The lists arrive as a route parameter, so
 * nothing is loaded here. Without a type the constructor sends the member to the form.
 */
import { Component, inject } from '@angular/core';
import { currencyText } from '@common/money';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RichText } from '@core/directives/richText';
import { NavigationHistory } from '@navigation/history';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { SelectType } from '../directives/payBillsModalSelect';
import { AccountGroup, BillPayAccount, Payee } from '../services/billRecords';

/** The accounts or the payees to choose from, as the form hands them over. */
@Component({
  selector: 'nuv-pay-bills-select',
  templateUrl: '../html/pay-bills-select.html',
  imports: [NuvBar, NuvLeftOut, RichText],
})
export class PayBillsSelectController implements ScreenLifecycle {
  private readonly $state = inject(StateService);
  private readonly history = inject(NavigationHistory);
  private readonly type = resolved<SelectType | null>('type');

  readonly title = resolved<string | null>('title') ?? '';
  /**
   * Both lists come from the one data parameter, and the type tells which it holds. The other list
   * stays empty, so the template can go through both.
   */
  readonly groups = this.type === 'account' ? resolved<AccountGroup[]>('data') : [];
  readonly payees = this.type === 'payee' ? resolved<Payee[]>('data') : [];
  readonly currencyText = currencyText;
  readonly spoken = spoken;

  constructor() {
    needs(() => this.type, 'app.payBills.index');
  }

  onEnter(): void {
    // Who goes back without a choice finds the form as it was.
    this.history.changeBackParams('app.payBills.index', { data: null, type: this.type });
  }

  choose(data: BillPayAccount | Payee): void {
    // The type must go back with the entry, because the form uses it to decide whether the entry
    // becomes its account or its payee.
    this.$state.go('app.payBills.index', { data, type: this.type });
  }
}
