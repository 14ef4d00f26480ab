/*
 * Shows an employer's fields in a form group that the parent owns, with labels and provinces taken
 * from the employer texts.
 */
import { Component, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { FORM } from '@core/forms';
import { EMPLOYMENT_INFO, lendingProperties } from '../services/lendingProperties';

/** An employer's name and address. Its content stands between the two. */
@Component({
  selector: 'lending-employer-fields',
  templateUrl: './html/lending-employer-fields.html',
  styleUrl: './html/lending-fields.css',
  imports: [FORM],
})
export class LendingEmployerFields {
  readonly form = input.required<FormGroup>();

  readonly texts = lendingProperties(`${EMPLOYMENT_INFO}.Employer`);
  /**
   * Reads texts, so it has to stay below it.
   */
  readonly provinces = this.texts.dropdown('Province');
}
