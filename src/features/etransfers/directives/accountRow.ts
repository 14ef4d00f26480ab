/*
 * Draws one account as a title with its balance below. The visible title is hidden from screen
 * readers, which get the description followed by the spoken word for "account" instead, so a
 * change to one text does not reach the other.
 */
import { Component, input } from '@angular/core';
import { currencyText } from '@common/money';
import { spoken } from '@common/spoken';
import { RichText } from '@core/directives/richText';
import { EtransfersAccount } from '../services/EtransfersAccountListModel';

/** An account in a list to pick from. */
@Component({
  selector: 'nuv-account-row',
  template: `<span
      class="title"
      aria-hidden="true"
      [richText]="account().listFormatted || account().description"
    ></span>
    <span class="sr" [richText]="account().description + ' ' + word"></span>
    <span class="soft small">{{ currencyText(account().balance) }}</span>`,
  styles: ':host { display: grid; }',
  imports: [RichText],
})
export class AccountRow {
  readonly account = input.required<EtransfersAccount>();

  readonly word = spoken('account');
  readonly currencyText = currencyText;
}
