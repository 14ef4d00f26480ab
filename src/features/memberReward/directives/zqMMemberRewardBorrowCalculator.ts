/*
 * Runs the shared estimator form on the 'borrow' record: a sum in whole dollars and two rates,
 * with label and calculation inherited unchanged from Estimator.
 */
import { Component } from '@angular/core';
import { NuvFigure } from '@core/directives/nuvFigure';
import { FORM } from '@core/forms';
import { Estimator } from './estimator';
import { FormErrors } from './formerrors';

/** The rewards on a loan or mortgage. */
@Component({
  selector: 'zq-m-member-reward-borrow-calculator',
  templateUrl: './html/Estimator.html',
  imports: [FORM, FormErrors, NuvFigure],
})
export class ZqMMemberRewardBorrowCalculator extends Estimator {
  constructor() {
    super('borrow');
  }
}
