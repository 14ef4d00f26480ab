import { Injectable, inject } from '@angular/core';
import { withFrench } from '@common/spoken';
import { Form, Problem } from '@core/forms';
import { ListPicker } from '@core/services/listPicker';
import { RatesGroup } from './RatesGroup';
import { RatesProduct } from './RatesProduct';
import { productGroups } from './productGroups';

/** What a calculator needs of a step's form, whatever its fields are. */
export type CalculatorForm = Pick<
  Form<object, never>,
  'isValid' | 'field' | 'errorMarks' | 'warningMarks' | 'markAsPristine' | 'markAsUntouched' | 'scrollToProblems'
>;

/** A field's name, or a record whose message is also said at its field. */
type Marked = string | Problem;

/** The error list takes its place before the screen moves up to it. */
const SCROLL_DELAY_MS = 200;

const words = withFrench({ 'Select Mortgage Product': 'Sélectionner un produit hypothécaire' });

/** Shows on a form what an engine has found. A mark shows until the member changes its field. */
@Injectable({ providedIn: 'root' })
export class CalculatorUIService {
  private readonly listPicker = inject(ListPicker);

  setError(form: CalculatorForm, fields: readonly Marked[]): void {
    form.errorMarks.add(fields);
  }

  setWarning(form: CalculatorForm, fields: readonly Marked[]): void {
    form.warningMarks.add(fields);
  }

  clearErrors(form: CalculatorForm): void {
    form.errorMarks.clear();
  }

  /** Every field counts as unchanged again, so that its mark shows, and the error list comes into view. */
  resetForm(form: CalculatorForm): void {
    form.markAsPristine();
    setTimeout(() => form.scrollToProblems(), SCROLL_DELAY_MS);
  }

  /** Lists only the products that are expressly meant for the calculators. */
  selectMortgageProduct(rateGroups: readonly RatesGroup[]): Promise<RatesProduct | undefined> {
    const items = productGroups(rateGroups, ({ includeInCalculators }) => includeInCalculators === true);
    return this.listPicker.pick({ title: words('Select Mortgage Product'), items });
  }
}
