import { Component, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Option } from '@common/dynamicProperties';
import { FORM } from '@core/forms';
import { AnyForm } from '@core/forms/editing';
import { PERSONAL_INFO, lendingProperties } from '../services/lendingProperties';

/** The kind of a tax identification, and its number. A number belongs to its kind, and goes when that is changed. */
@Component({
  selector: 'lending-tax-id',
  templateUrl: './html/lending-tax-id.html',
  styles: 'fieldset { min-width: 0; }',
  imports: [FORM],
})
export class LendingTaxId {
  readonly form = input.required<FormGroup & AnyForm>();
  readonly typeField = input.required<string>();
  readonly numberField = input.required<string>();
  readonly types = input.required<readonly Option[]>();

  readonly texts = lendingProperties(`${PERSONAL_INFO}.Tax.Residency.Tax.Id`);

  typeChanged(): void {
    this.form().field(this.numberField())?.setValue('');
  }
}
