/*
 * Frames a calculator's screen with the texts that its state has resolved. A screen passes in its
 * messages and, where the usual title does not fit, another text key; the title follows when that
 * key changes.
 */
import { Component, computed, input } from '@angular/core';
import { plainText } from '@common/plainText';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { RichText } from '@core/directives/richText';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { resolved } from '@navigation/resolved';
import { CalculatorMessage } from '../services/calculatorRequest';
import { ZqMWarningBox } from './zqMWarningBox';

/** Every screen of a calculator: its title, what the engine has to say, its own content, and the disclaimer. */
@Component({
  selector: 'nuv-calculator-page',
  templateUrl: './html/calculator-page.html',
  styles: 'aside { margin-top: var(--s2); } h2 { font: var(--label); margin-bottom: var(--s1); }',
  host: { class: 'content' },
  imports: [NuvBar, RichText, ZqMErrorBox, ZqMWarningBox],
})
export class CalculatorPage {
  readonly texts = resolved<Properties>('TextProperties');

  readonly titleKey = input('mobileTitle.Text');
  /**
   * Errors and warnings are empty unless given, so a screen that has none can leave them out.
   */
  readonly errors = input<readonly CalculatorMessage[]>([]);
  readonly warnings = input<readonly CalculatorMessage[]>([]);

  /**
   * Reduced to plain text, since the texts may carry markup.
   */
  readonly title = computed(() => plainText(this.texts.getText(this.titleKey())));
}
