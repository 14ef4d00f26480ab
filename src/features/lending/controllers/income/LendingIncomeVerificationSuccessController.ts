import { Component } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { LendingNotice } from '../../directives/lendingNotice';
import { lendingProperties } from '../../services/lendingProperties';

/** The proof of income has arrived and is being looked at. */
@Component({
  selector: 'nuv-lending-income-verification-success',
  templateUrl: '../../html/income/lending-income-verification-success.html',
  imports: [LendingNotice, NuvBar],
})
export class LendingIncomeVerificationSuccessController {
  readonly texts = lendingProperties('Lending.Income');
}
