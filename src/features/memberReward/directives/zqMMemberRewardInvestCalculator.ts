/*
 * Runs the shared estimator form on the 'invest' record. The second rate is taken of the first
 * one's yield: 10000 at 4.4 and 4.4 percent gives 19.36.
 */
import { Component } from '@angular/core';
import { NuvFigure } from '@core/directives/nuvFigure';
import { FORM } from '@core/forms';
import { Estimator } from './estimator';
import { FormErrors } from './formerrors';

/** The rewards on an investment. */
@Component({
  selector: 'zq-m-member-reward-invest-calculator',
  templateUrl: './html/Estimator.html',
  imports: [FORM, FormErrors, NuvFigure],
})
export class ZqMMemberRewardInvestCalculator extends Estimator {
  constructor() {
    super('invest');
  }
}
