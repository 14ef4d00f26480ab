import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { busyCover } from '@common/busyCover';
import { displayLocale } from '@common/displayLocale';
import { loadable } from '@common/loadable';
import { NuvListState } from '@core/directives/nuvListState';
import { editing } from '@core/forms';
import { INPUTS, RESULTS } from '../directives/pieces';
import { ZqMRatesProductPicker } from '../directives/zqMRatesProductPicker';
import { CalculatorFXService } from '../services/CalculatorFXService';
import { FXRequest, FXResult } from '../services/FXCalculator';
import { RatesProduct } from '../services/RatesProduct';
import { RatesService } from '../services/RatesService';
import { filled } from '../services/filled';
import { Calculator } from './Calculator';

interface ExchangeFormData {
  amount?: number;
  /** The member's own currency. */
  from?: RatesProduct;
  /** The desired currency. */
  to?: RatesProduct;
}

const SELLING_KEYS = {
  amount: 'amountYouHave.Label',
  rate: 'toBuy.Label',
  question: 'doYouWishSell.Label',
  switch: 'switchtoSell.Label',
};
const BUYING_KEYS = {
  amount: 'amountYouWant.Label',
  rate: 'toSell.Label',
  question: 'doYouWishBuy.Label',
  switch: 'switchtoBuy.Label',
};

/** Converts an amount at the credit union's rates, as the member types. */
@Component({
  selector: 'nuv-foreign-exchange',
  templateUrl: '../html/foreign-exchange.html',
  styles: '.rate { display: inline-block; }',
  imports: [INPUTS, RESULTS, NuvListState, ZqMRatesProductPicker],
})
export class ForeignExchangeController extends Calculator {
  private readonly CalculatorFXService = inject(CalculatorFXService);
  private readonly RatesService = inject(RatesService);
  private readonly busy = busyCover();

  /** Without them the lists of currencies do not open; the next visit asks again. */
  readonly rates = loadable(() => {
    const cadLabel = this.TextProperties.get('canadianDollars.Label');
    return this.busy(this.RatesService.getFXRateGroups(cadLabel));
  });
  /** Whether the amount is what the member has; else it is what the member wants. */
  readonly selling = signal(true);
  readonly keys = computed(() => (this.selling() ? SELLING_KEYS : BUYING_KEYS));

  readonly form = editing(signal<ExchangeFormData>({}), { amount: [filled], from: [filled], to: [filled] });
  readonly result = signal<FXResult | undefined>(undefined);

  constructor() {
    super();
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.calculate());
  }

  onEnter(): void {
    void this.rates.load();
  }

  toggle(): void {
    this.selling.update((selling) => !selling);
    this.calculate();
  }

  withDecimals(value: number, places: number): string {
    return value.toLocaleString(displayLocale(), { minimumFractionDigits: places, maximumFractionDigits: places });
  }

  private calculate(): void {
    this.CalculatorUIService.clearErrors(this.form);
    this.result.set(undefined);
    const { amount, from, to } = this.form.record();
    if (this.form.invalid || !from || !to) return;

    const groups = this.rates.value() ?? [];
    const calculator = this.CalculatorFXService.createFXCalculator(groups, this.TextProperties, this.ControlProperties);
    const request: FXRequest = {
      amount: { value: amount },
      from: { value: from.id },
      to: { value: to.id },
      reverse: !this.selling(),
    };
    const { errAry = [] } = calculator.validateInput(request);
    // Whatever is refused, it is the amount that is marked.
    if (!this.passes(this.form, { errAry: errAry.map((error) => ({ ...error, field: 'amount' })) })) return;

    calculator.applyExchangeRate(request);
    this.result.set(request.result);
  }
}
