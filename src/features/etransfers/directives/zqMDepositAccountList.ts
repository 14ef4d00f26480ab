/*
 * Lets the member pick one account from a grouped list. The accounts enter through data, are
 * grouped into items for the picker, and the picked one goes to the enter method inherited from
 * ValueControl, whose current value is handed back to the picker.
 */
import { Component, computed, input } from '@angular/core';
import { PICKER } from '@core/forms/nuvPicker';
import { ValueControl } from '@core/forms/valueControl';
import { accountGroups } from '../services/accountGroups';
import { EtransfersAccount } from '../services/EtransfersAccountListModel';
import { AccountRow } from './accountRow';

/** A field for one of the member's accounts. */
@Component({
  selector: 'zq-m-deposit-account-list',
  template: `<nuv-picker
    [heading]="heading()"
    [placeholder]="placeholder() || 'Select Account'"
    [items]="items()"
    [labelOf]="nameOf"
    [value]="current()"
    (valueChange)="enter($event)"
  >
    <nuv-account-row *nuvPickRow="let account of items()" [account]="account" />
  </nuv-picker>`,
  imports: [PICKER, AccountRow],
})
export class ZqMDepositAccountList extends ValueControl<EtransfersAccount> {
  readonly data = input.required<readonly EtransfersAccount[] | undefined>();
  readonly heading = input.required<string>();
  readonly placeholder = input<string>();
  /** The word before a membership's number. */
  readonly membership = input.required<string>();

  /**
   * Undefined accounts stay undefined and do not become an empty list, so the picker can tell the
   * two apart.
   */
  readonly items = computed(() => {
    const accounts = this.data();
    return accounts && { groups: accountGroups(accounts, this.membership()) };
  });
  readonly nameOf = ({ description }: EtransfersAccount): string => description;
}
