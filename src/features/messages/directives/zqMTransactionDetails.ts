/*
 * Puts the type of a transaction as a heading above its rows. The details screen and the receipt
 * both build on it, so a change here shows before and after a decision.
 */
import { Component, computed, input } from '@angular/core';
import { Properties } from '@common/properties';
import { RichText } from '@core/directives/richText';
import { TransactionModel } from '../services/TransactionModel';
import { typeLabel } from '../services/transactionTexts';
import { TransactionRows } from './transactionRows';

/** What kind of transaction it is, how it stands, and all that is known of it. */
@Component({
  selector: 'zq-m-transaction-details',
  template: `@if (label()) {
      <h2><span [richText]="label()"></span></h2>
    }
    <nuv-transaction-rows purpose="details" [transaction]="transaction()" [textProperties]="textProperties()" />`,
  host: { class: 'stack' },
  imports: [RichText, TransactionRows],
})
export class ZqMTransactionDetails {
  readonly transaction = input.required<TransactionModel>();
  readonly textProperties = input.required<Properties>();

  /**
   * When the type has no label this is empty, and the template leaves the heading out altogether.
   */
  readonly label = computed(() => typeLabel(this.transaction(), this.textProperties()));
}
