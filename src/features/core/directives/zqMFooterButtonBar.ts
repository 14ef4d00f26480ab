import { Component, computed, input, output } from '@angular/core';
import { NuvIcon } from './nuvIcon';

export interface FooterItem {
  readonly label: string;
  readonly icon?: string;
  readonly isDisabled?: boolean;
  /** Which of the bar's actions the button runs. */
  readonly click: 'accept()' | 'decline()' | 'showpage()' | 'showpage2()';
}

/** Buttons side by side at the foot of a screen. The last one stands out, or the one that accepts. */
@Component({
  selector: 'zq-m-footer-button-bar',
  templateUrl: './html/zq-m-footer-button-bar.html',
  imports: [NuvIcon],
})
export class ZqMFooterButtonBar {
  readonly prop = input.required<readonly FooterItem[]>();

  readonly accept = output();
  readonly decline = output();
  readonly showpage = output();
  readonly showpage2 = output();

  readonly accepting = computed(() => this.prop().find(({ click }) => click === 'accept()'));

  run({ click }: FooterItem): void {
    const actions = {
      'accept()': this.accept,
      'decline()': this.decline,
      'showpage()': this.showpage,
      'showpage2()': this.showpage2,
    };
    actions[click].emit();
  }

  isMain(item: FooterItem): boolean {
    return item === (this.accepting() ?? this.prop().at(-1));
  }
}
