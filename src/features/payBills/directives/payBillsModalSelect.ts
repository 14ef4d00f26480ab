import { Component, inject, input } from '@angular/core';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { StateService } from '@uirouter/core';

export type SelectType = 'account' | 'payee';

/** A field that leads to the screen of accounts or payees. What is chosen there comes back as the form's parameters. */
@Component({
  selector: 'pay-bills-modal-select',
  template: `<button type="button" class="pick" [disabled]="!data()?.length" (click)="onSelect()">
    <span [class.soft]="!isChosen()" [richText]="placeholder()"></span>
    <nuv-icon name="arrowRight" />
  </button>`,
  styles: '.pick { flex-wrap: nowrap; }',
  imports: [NuvIcon, RichText],
})
export class PayBillsModalSelect {
  private readonly $state = inject(StateService);

  readonly type = input.required<SelectType>();
  readonly data = input.required<readonly unknown[] | undefined>();
  /** Of the screen that lists the data. */
  readonly heading = input.required<string>();
  readonly placeholder = input.required<string>();
  readonly isChosen = input.required<boolean>();

  onSelect(): void {
    this.$state.go('app.payBills.select', { title: this.heading(), data: this.data(), type: this.type() });
  }
}
