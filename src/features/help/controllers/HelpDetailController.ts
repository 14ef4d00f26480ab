/*
 * Shows the answer to one help question, taken from the title and detail that the state carries as
 * parameters. Both are read once while the fields are set up, turned into a heading and lines by
 * helpTexts, and stay fixed while the screen lives.
 */
import { Component, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { NuvTransition } from '@core/services/nuvTransition';
import { needs } from '@navigation/needs';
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

  readonly texts = resolved<Properties>('_TextProperties');
  private readonly title = resolved<string>('title');
  /**
   * The state's default for detail is null. The empty record lets answerLines return no lines,
   * where Object.entries would throw on null.
   */
  private readonly detail = resolved<HelpEntry['detail'] | null>('detail') ?? {};

  readonly heading = styledTitle(this.title);
  readonly lines = answerLines({ title: this.title, detail: this.detail }, NUV.AppConfig.apiBase);

  constructor() {
    // The address does not hold the question.
    needs(() => this.heading || this.lines.length, 'app.help');
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
  }
}
