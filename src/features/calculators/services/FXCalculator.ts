import { Properties } from '@common/properties';
import { RatesGroup } from './RatesGroup';
import { limitOf } from './calculatorEngine';
import { CalculatorMessage, FieldRecord } from './calculatorRequest';
import { isNumerical } from './numericTests';

export interface FXRequest {
  /** In the member's own currency when selling, in the desired one when buying. */
  amount: FieldRecord;
  /** The member's own currency, by the id of its product. */
  from: FieldRecord<string>;
  /** The desired currency. */
  to: FieldRecord<string>;
  /** The member buys: `amount` is what they want. */
  reverse: boolean;
  errAry?: CalculatorMessage[];
  result?: FXResult;
}

export interface FXResult {
  totalValue: number;
  /** "75.06 USD" */
  total: string;
  /** Units of the result's currency for one unit of the other. */
  rateValue: number;
  /** "to sell 1 CAD = 0.7506 USD" */
  rate: string;
  conversionType: 'toSell' | 'toBuy';
  currencyCode: string;
  originCurrencyCode: string;
}

interface Currency {
  value: string;
  _id: string;
  label: string;
  code: string;
  /** In Canadian dollars; 0 where the credit union does not trade it. */
  buy: number;
  sell: number;
}

/** Converts between two currencies at the published rates. */
export class FXCalculator {
  constructor(
    readonly rateProducts: readonly RatesGroup[],
    readonly textProperties: Properties,
    readonly controlProperties: Properties,
  ) {}

  /** An error marks its input through `hasError` and names no field. */
  validateInput(params: FXRequest): FXRequest {
    const errors: CalculatorMessage[] = (params.errAry = []);
    const refuse = (input: FieldRecord, key: string) => {
      input.hasError = true;
      errors.push({ message: this.textProperties.get(key) });
    };

    const { value: amount } = params.amount;
    if (!isNumerical(amount) || amount <= limitOf(this.controlProperties, 'amountMin.Number'))
      refuse(params.amount, 'amountMinLimit.Error');
    else if (amount >= limitOf(this.controlProperties, 'amountMax.Number'))
      refuse(params.amount, 'amountMaxLimit.Error');
    if (this.getRate(params.from.value)?.sell === 0) refuse(params.from, 'transactionisUnavailable.Error');
    if (this.getRate(params.to.value)?.buy === 0) refuse(params.to, 'transactionisUnavailable.Error');
    return params;
  }

  getRate(rateId: string): Currency | undefined {
    const product = this.rateProducts.flatMap(({ products }) => products).find(({ id }) => id === rateId);
    if (!product) return undefined;
    const { id, name, code, buyRate, sellRate } = product;
    return { value: id, _id: id, label: name, code: code ?? '', buy: buyRate || 0, sell: sellRate || 0 };
  }

  /** For a request that has passed the validation. */
  applyExchangeRate(params: FXRequest): void {
    const [from, to] = [this.getRate(params.from.value), this.getRate(params.to.value)];
    if (!from || !to) return;

    const amount = Number(params.amount.value);
    // Canadian dollars for the member's own currency, and those that the desired one costs.
    const [sell, buy] = from._id === to._id ? [1, 1] : [from.sell, to.buy];
    const [result, origin] = params.reverse ? [from, to] : [to, from];
    const totalValue = params.reverse ? (amount * buy) / sell : (amount * sell) / buy;
    const rateValue = params.reverse ? buy / sell : sell / buy;
    const conversionType = params.reverse ? 'toBuy' : 'toSell';
    const direction = this.textProperties.getText(`${conversionType}.Label`);

    params.result = {
      totalValue,
      total: `${totalValue.toFixed(2)} ${result.code}`,
      rateValue,
      rate: `${direction} 1 ${origin.code} = ${rateValue.toFixed(4)} ${result.code}`,
      conversionType,
      currencyCode: result.code,
      originCurrencyCode: origin.code,
    };
  }
}
