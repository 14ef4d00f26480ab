import { Component } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { LendingNotice } from '../../directives/lendingNotice';
import { lendingProperties } from '../../services/lendingProperties';

/** The documents are signed; the rest is the credit union's to do. */
@Component({
  selector: 'nuv-lending-complete',
  templateUrl: '../../html/complete/lending-complete.html',
  imports: [LendingNotice, NuvBar],
})
export class LendingCompleteController {
  readonly texts = lendingProperties('Lending.Complete');
}
