import { Component } from '@angular/core';
import { NuvBar } from '@core/directives/nuvBar';
import { BindingKind, lostAnswerText } from '@core/services/lostAnswers';
import { resolved } from '@navigation/resolved';
import { LendingNotice } from '../directives/lendingNotice';
import { lendingMoves } from '../services/lendingMoves';
import { lendingProperties } from '../services/lendingProperties';

/** Where a failed request ends. Its texts are the host's, which may be the very thing that is away. */
@Component({
  selector: 'nuv-lending-error',
  templateUrl: '../html/lending-error.html',
  imports: [LendingNotice, NuvBar],
})
export class LendingErrorController {
  /** The step of which the answer was lost. */
  readonly lost = resolved<BindingKind | null>('lost');

  readonly texts = lendingProperties('Lending.Error.Page');
  readonly usualTitle = lendingProperties('Lending.Start').get('Title');
  readonly lostAnswerText = lostAnswerText;

  constructor() {
    if (!this.lost) lendingMoves().askAgainWhenShown();
  }
}
