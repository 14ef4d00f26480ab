import { Directive, inject } from '@angular/core';
import { onBack } from '@common/onBack';
import { Properties } from '@common/properties';
import { HOME } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NavigationHistory } from '@navigation/history';
import { needs } from '@navigation/needs';
import { resolved } from '@navigation/resolved';
import { NUV } from '@nuv';
import { StateService } from '@uirouter/core';
import { VotingService } from '../services/VotingService';
import { votingSettings } from '../services/votingSettings';
import { words } from '../services/words';

/** What the five screens of the election have in common. */
@Directive()
export abstract class VotingScreen {
  protected readonly VotingService = inject(VotingService);
  protected readonly $state = inject(StateService);
  protected readonly history = inject(NavigationHistory);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  readonly texts = resolved<Properties>('_TextProperties');
  readonly words = words;
  readonly answerTexts = { Yes: this.texts.get('answerKey.Y'), No: this.texts.get('answerKey.N') };
  readonly settings = votingSettings(resolved('_ControlProperties'));

  /** Gives up the choices and goes home. */
  goHome(): void {
    this.VotingService.reset();
    this.NuvLaunchAdaptor.launchNuvView({ ...HOME });
  }

  /** On a step that the review has opened, back does this. An open PDF file is closed first, by the back chain. */
  protected customBackBtnFunction(action: () => unknown): void {
    const isEdit = resolved('isEdit') === true;
    onBack(action, () => isEdit && !NUV.PDFView?.isShowing);
  }

  /** Without it the election starts over: after a reload, a failed cast, or a change of member. */
  protected needs(what: () => unknown): void {
    needs(what, () => this.startOver());
  }

  /** Its first step also says whether the election still takes this member's vote. */
  protected startOver(): void {
    this.history.nextIsRoot();
    this.$state.go('app.voting', { isEdit: false }, { location: 'replace' });
  }
}
