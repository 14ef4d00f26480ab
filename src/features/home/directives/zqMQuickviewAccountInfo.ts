/*
 * Derives an account's balance text and the text for when it was read from one account input, so
 * both follow whenever that input changes. The surrounding QuickviewController is injected for the
 * template's use. A refresh is only an output here: the component reloads nothing itself.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { dateText } from '@common/dateText';
import { currencyText } from '@common/money';
import { withFrench } from '@common/spoken';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { QuickviewAccount } from '../services/quickviewData';
import { QuickviewController } from './QuickviewController';

/**
 * Serves both as the English date pattern and as the key of its French counterpart, so both uses
 * must keep the same text.
 */
const WHEN_READ = "'on' d-MMM-yy 'at' hh:mm a";
const format = withFrench({ [WHEN_READ]: "'le' d MMM yyyy 'à' HH:mm" });

/** An account's name and balance, and when the balance was read. */
@Component({
  selector: 'zq-m-quickview-account-info',
  templateUrl: './html/zq-m-quickview-account-info.html',
  imports: [NuvSpinner],
  styleUrl: './html/zq-m-quickview-account-info.css',
})
export class ZqMQuickviewAccountInfo {
  readonly preview = inject(QuickviewController);

  readonly account = input.required<QuickviewAccount>();
  readonly onRefresh = output();

  readonly amount = computed(() => currencyText(this.account().balance.value));
  readonly read = computed(() => dateText(this.account().timestamp, format(WHEN_READ)));
}
