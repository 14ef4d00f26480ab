import { Component, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { RichText } from '@core/directives/richText';
import { NuvBar } from '@core/services/appBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { Navigation } from '@navigation/navigation';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { NUV } from '@nuv';
import { answerLines, styledTitle } from '../services/helpTexts';
import { HelpEntry } from '../services/serviceHelp';

/** One question with its answer. */
@Component({
  selector: 'nuv-help-detail',
  templateUrl: '../html/help-detail.html',
  styleUrl: '../html/help-detail.css',
  imports: [NuvBar, RichText],
})
export class HelpDetailController implements ScreenLifecycle {
  private readonly nuvTransition = inject(NuvTransition);
  private readonly navigation = inject(Navigation);

  readonly texts = resolved<Properties>('_TextProperties');
  private readonly title = resolved<string>('title');
  private readonly detail = resolved<HelpEntry['detail'] | null>('detail') ?? {};

  readonly heading = styledTitle(this.title);
  readonly lines = answerLines({ title: this.title, detail: this.detail }, NUV.AppConfig.apiBase);

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    // The address does not hold the question, so a reload loses it.
    if (!this.heading && !this.lines.length) void this.navigation.goBackTo('app.help');
  }
}
