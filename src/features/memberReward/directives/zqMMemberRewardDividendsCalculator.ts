/*
 * Runs the shared estimator form on the 'dividends' record, and fills in the share from two
 * balances on the host's earn page. The form is usable at once; the share arrives later, if at
 * all. The result's label is a sentence built around the share.
 */
import { Component, inject } from '@angular/core';
import { NuvFigure } from '@core/directives/nuvFigure';
import { FORM } from '@core/forms';
import { validEntry, withBalances } from '../services/estimators';
import { MemberRewardService } from '../services/memberRewardService';
import { amountNamed } from '../services/rewardPage';
import { Estimator } from './estimator';
import { FormErrors } from './formerrors';

/** The dividends on the member's share, which starts as the host has it. */
@Component({
  selector: 'zq-m-member-reward-dividends-calculator',
  templateUrl: './html/Estimator.html',
  imports: [FORM, FormErrors, NuvFigure],
})
export class ZqMMemberRewardDividendsCalculator extends Estimator {
  private readonly $memberRewardService = inject(MemberRewardService);

  constructor() {
    super('dividends');
    // Without the host's figures the member types the share.
    this.loadShare().catch(() => undefined);
  }

  override resultLabel(): string {
    const [shareField] = this.fields;
    const { result, resultOf } = this.data();
    // Once there is a result, the label names the sum it was made from, so editing the share does
    // not alter the sentence. Before that it follows the typed share, if valid.
    const share = result ? resultOf : validEntry(this.data(), shareField);
    const [before, after] = ['part1', 'part2'].map((part) => this.texts.get(`calculator.dividendsLabel.${part}`));
    return [before, this.dollars(share && Number(share)), after].join(' ');
  }

  private async loadShare(): Promise<void> {
    const { fields } = await this.$memberRewardService.getEarn();
    const amountOf = (key: string, usualName: string) => amountNamed(this.texts.getText(key) || usualName, fields);
    const balance = amountOf('calculator.balance.field.text', 'Member Rewards balance');
    const availableBalance = amountOf('calculator.availableBalance.field.text', 'Member Rewards available balance');
    // The update works on the record as it is now, so a share typed during the request is kept.
    // Otherwise 1500.10 less 1200.05 gives 300.05.
    this.data.update((record) => withBalances(record, { balance, availableBalance }));
  }
}
