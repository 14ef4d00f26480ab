import { Component } from '@angular/core';
import { NuvBar } from '@core/services/appBar';
import { LendingNotice } from '../directives/lendingNotice';
import { lendingProperties } from '../service/lendingProperties';

/** Where a failed request ends. Its texts are the host's, which may be the very thing that is away. */
@Component({
  selector: 'nuv-lending-error',
  templateUrl: '../html/lending-error.html',
  imports: [LendingNotice, NuvBar],
})
export class LendingErrorController {
  readonly texts = lendingProperties('Lending.Error.Page');
}
