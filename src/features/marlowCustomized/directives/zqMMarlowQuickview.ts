/*
 * Takes its behaviour from QuickviewController and adds this card's own template, with two helper
 * functions for it.
 */
import { Component } from '@angular/core';
import { currencyText } from '@common/money';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { Slide, SlideBox } from '@core/directives/slideBox';
import { QuickviewController } from '@features/home/nuv-HomeScreen';

/** The balances that a signed-out device may show, and nothing where it may not. */
@Component({
  selector: 'zq-m-marlow-quickview',
  templateUrl: './html/zq-m-marlow-quickview.html',
  imports: [NuvIcon, NuvLeftOut, NuvSpinner, Slide, SlideBox],
})
export class ZqMMarlowQuickview extends QuickviewController {
  /**
   * A template reaches only the members of its class, so imported functions need a field to be
   * used there.
   */
  readonly spoken = spoken;
  readonly currencyText = currencyText;
}
