/*
 * Keeps what the calculator screen shares: its texts, the estimator that is chosen and the popup.
 * The three calculators are directives of their own. EstimatorRecords is provided by this
 * component, so each opening of the screen gets its own instance, which the calculators inside can
 * share and which goes when the screen does.
 */
import { Component, signal } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { TABS } from '@core/directives/nuvTabs';
import { richPopup } from '@core/services/richPopup';
import { ZqMMemberRewardBorrowCalculator } from '../directives/zqMMemberRewardBorrowCalculator';
import { ZqMMemberRewardDividendsCalculator } from '../directives/zqMMemberRewardDividendsCalculator';
import { ZqMMemberRewardInvestCalculator } from '../directives/zqMMemberRewardInvestCalculator';
import { EstimatorRecords } from '../services/EstimatorRecords';
import { EstimatorName } from '../services/estimators';
import { rewardTexts } from '../services/rewardTexts';

/** The member estimates a year's rewards on an investment, on a loan, or on their share. */
@Component({
  selector: 'nuv-member-reward-calculator',
  templateUrl: '../html/Calculator.html',
  providers: [EstimatorRecords],
  imports: [
    NuvBar,
    TABS,
    ZqMMemberRewardBorrowCalculator,
    ZqMMemberRewardDividendsCalculator,
    ZqMMemberRewardInvestCalculator,
  ],
})
export class MemberRewardCalculatorController {
  readonly texts = rewardTexts();
  /**
   * The screen opens on the investment; the type also allows that none is chosen.
   */
  readonly chosen = signal<EstimatorName | undefined>('invest');

  readonly showPopup = richPopup();
}
