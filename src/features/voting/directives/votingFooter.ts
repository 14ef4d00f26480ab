import { Component, input, output } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvStep } from '@core/directives/nuvStep';
import { resolved } from '@navigation/resolved';
import { words } from '../services/words';

/** How far the member has come, and the way on. Next can always be tapped; the step decides what follows. */
@Component({
  selector: 'footer[nuvVotingFooter]',
  template: `<div>
      @if (of(); as count) {
        <nuv-step [step]="step()" [of]="count"
          >{{ texts.get('Step.text') }} {{ step() }} {{ words('of') }} {{ count }}</nuv-step
        >
      }
      <div class="small soft" role="status">{{ hint() }}</div>
    </div>
    <button type="button" class="main" [attr.aria-disabled]="!isReady()" (click)="next.emit()">
      {{ texts.get('Next.button.text') }} <nuv-icon name="arrowRight" />
    </button>`,
  styles: ':host { align-items: center; column-gap: var(--s5); }',
  host: { class: 'footer' },
  imports: [NuvIcon, NuvStep],
})
export class VotingFooter {
  readonly texts = resolved<Properties>('_TextProperties');
  readonly words = words;

  readonly step = input.required<number>();
  /** Undefined while the ballot is not known. */
  readonly of = input.required<number | undefined>();
  readonly isReady = input.required<boolean>();
  /** What Next depends on. */
  readonly hint = input<string>();

  readonly next = output();
}
