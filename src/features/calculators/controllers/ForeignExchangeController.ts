import { Component, computed, effect, inject, linkedSignal, signal } from '@angular/core';
import { displayLocale } from '@common/displayLocale';
import { loadable } from '@common/loadable';
import { NuvListState } from '@core/directives/nuvListState';
import { editing } from '@core/forms';
import { INPUTS, RESULTS } from '../directives/pieces';
import { ZqMRatesProductPicker } from '../directives/zqMRatesProductPicker';
import { CalculatorFXService } from '../services/CalculatorFXService';
import { FXRequest } from '../services/FXCalculator';
import { RatesProduct } from '../services/RatesProduct';
import { RatesService } from '../services/RatesService';
import { CalculatorMessage } from '../services/calculatorRequest';
import { filled } from '../services/filled';
import { ratesCover } from '../services/ratesCover';
import { withUniqueIds } from '../services/uniqueIds';
import { Calculator } from './Calculator';

interface ExchangeFormData {
  amount?: number;
  /** The member's own currency. */
  from?: RatesProduct;
  /** The desired currency. */
  to?: RatesProduct;
}

/** By the kind of the conversion. The switch leads to the other one. */
const KEYS = {
  toSell: {
    amount: 'amountYouHave.Label',
    rate: 'toSell.Label',
    question: 'doYouWishBuy.Label',
    switch: 'switchtoBuy.Label',
  },
  toBuy: {
    amount: 'amountYouWant.Label',
    rate: 'toBuy.Label',
    question: 'doYouWishSell.Label',
    switch: 'switchtoSell.Label',
  },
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
  private readonly busy = ratesCover();

  /** Without them the lists of currencies do not open; the next visit asks again. */
  readonly rates = loadable(
    async () => {
      const cadLabel = this.TextProperties.get('canadianDollars.Label');
      return withUniqueIds(await this.busy(this.RatesService.getFXRateGroups(cadLabel)));
    },
    { isIntrusive: true },
  );
  /** Whether the amount is what the member has; else it is what the member wants. */
  readonly selling = signal(true);
  readonly keys = computed(() => (this.selling() ? KEYS.toSell : KEYS.toBuy));

  readonly form = editing(signal<ExchangeFormData>({}), { amount: [filled], from: [filled], to: [filled] });

  /** Of the entries as they stand; missing while one is. */
  private readonly answer = computed(() => {
    const { amount, from, to } = this.form.record();
    return this.form.isValid() && from && to ? this.convert(amount, from, to) : undefined;
  });
  readonly result = computed(() => this.answer()?.result);
  /** What was refused stays said until all is filled in again. */
  readonly refused = linkedSignal<FXRequest | undefined, readonly CalculatorMessage[]>({
    source: this.answer,
    computation: (answer, before) => (answer ? answer.errAry : before?.value) ?? [],
  });
  /** Whatever is refused, it is the amount that is marked. */
  readonly marks = computed(() => (this.answer()?.errAry ?? []).map((error) => ({ ...error, field: 'amount' })));

  constructor() {
    super();
    effect(() => {
      if (this.marks().length) this.CalculatorUIService.resetForm(this.form);
    });
  }

  onEnter(): void {
    void this.rates.load();
  }

  toggle(): void {
    this.selling.update((selling) => !selling);
  }

  withDecimals(value: number, places: number): string {
    return value.toLocaleString(displayLocale(), { minimumFractionDigits: places, maximumFractionDigits: places });
  }

  private convert(amount: number | undefined, from: RatesProduct, to: RatesProduct): FXRequest {
    const groups = this.rates.value() ?? [];
    const calculator = this.CalculatorFXService.createFXCalculator(groups, this.TextProperties, this.ControlProperties);
    const request = calculator.validateInput({
      amount: { value: amount },
      from: { value: from.id },
      to: { value: to.id },
      reverse: !this.selling(),
    });
    if (!request.errAry?.length) calculator.applyExchangeRate(request);
    return request;
  }
}
