/*
 * Shows the list of calculators and opens the one that is picked. The title and entries are built
 * once, when the component is created, from properties the navigation has already resolved.
 * Entering the screen refreshes the viewport and ends the running transition, and a pick hands the
 * entry's link to CalculatorMoves.
 */
import { Component, inject } from '@angular/core';
import { plainText } from '@common/plainText';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { NuvTransition } from '@core/services/nuvTransition';
import { Viewport } from '@core/services/viewport';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { CalculatorEntry, calculatorList } from '../services/calculatorList';
import { CalculatorMoves } from '../services/calculatorMoves';

/** The list from which anyone, signed in or not, picks a calculator. */
@Component({
  selector: 'nuv-calculators',
  templateUrl: '../html/calculators.html',
  imports: [NuvBar, NuvIcon, RichText],
})
export class CalculatorsController implements ScreenLifecycle {
  private readonly viewport = inject(Viewport);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly moves = inject(CalculatorMoves);

  readonly TextProperties = resolved<Properties>('TextProperties');
  readonly title = plainText(this.TextProperties.getText('CalculatorPage.title.Text'));
  readonly calculatorList = calculatorList(resolved('ListProperties'), resolved('ControlProperties'));
  readonly nothingToShow = spoken('There is nothing to show.');

  /**
   * The transition is ended here once the view has loaded, and again in onEnter, so neither place
   * relies on the other having run.
   */
  constructor() {
    onViewLoaded('CalculatorsController - Calculators List', 'Calculators', () => this.nuvTransition.transitionEnd());
  }

  onEnter(): void {
    this.viewport.update();
    this.nuvTransition.transitionEnd();
  }

  /**
   * Only the link of the entry is used; where it leads is left to CalculatorMoves.
   */
  open({ link }: CalculatorEntry): void {
    this.moves.follow(link);
  }
}
