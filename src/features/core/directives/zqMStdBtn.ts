import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { NuvIcon } from './nuvIcon';
import { NuvSpinner } from './nuvSpinner';

export interface StdButton {
  readonly label: string;
  /** Names the icon. */
  readonly iconClass?: string;
  /** "icon-right" puts the icon behind the label. */
  readonly iconPos?: string;
  readonly isDisabled?: boolean;
  /** What it has started is under way: a wheel turns in place of the icon. */
  readonly isRunning?: boolean;
  /** A route such as "#/app/alerts/alerts_tab_alert" makes it a link. */
  readonly href?: string;
}

/** A full-width button, which sends the form around it, or a link that looks like one. The screen listens to its `click`. */
@Component({
  selector: 'zq-m-std-btn',
  templateUrl: './html/zq-m-std-btn.html',
  imports: [NgTemplateOutlet, NuvIcon, NuvSpinner],
  // A tap on the disabled button must not reach the screen's listener on this element either.
  host: { '[style.pointer-events]': "prop().isDisabled ? 'none' : null" },
})
export class ZqMStdBtn {
  readonly prop = input.required<StdButton>();
}
