import { Component } from '@angular/core';
import { NuvChecked } from '@common/checked';
import { NuvSwipe } from '@common/swipe';
import { ValueControl } from './valueControl';

/** A row with its content as the label and a switch, to be tapped or swiped. It stands in `.rows`. */
@Component({
  selector: 'zq-m-toggle',
  template: `<label class="row">
    <span class="grow"><ng-content /></span>
    <input
      #box
      type="checkbox"
      role="switch"
      [nuvChecked]="!!current()"
      [disabled]="disabled()"
      (change)="turn(box.checked)"
      (nuvSwipe)="turn($event === 'right')"
    />
  </label>`,
  imports: [NuvChecked, NuvSwipe],
})
export class ZqMToggle extends ValueControl<boolean> {
  turn(on: boolean): void {
    if (this.disabled() || on === !!this.current()) return;
    this.enter(on);
    this.leave();
  }
}
