import { Properties } from '@common/properties';
import { InputValue } from './calculatorRequest';
import { isNumerical } from './numericTests';

/** What the engines share: the texts and settings of the calculator that is open, handed over by its screen. */
export abstract class CalculatorEngine {
  protected texts = new Properties();
  protected settings = new Properties();

  setTextProperties(props: Properties): void {
    this.texts = props;
  }

  setControlProperties(props: Properties): void {
    this.settings = props;
  }

  protected limit(key: string): number {
    return limitOf(this.settings, key);
  }

  /** Whether the value is a number within the limits under these keys, the limits included. */
  protected isWithin(value: InputValue, minKey: string, maxKey?: string): value is number {
    return isNumerical(value) && !(value < this.limit(minKey)) && !(maxKey !== undefined && value > this.limit(maxKey));
  }
}

/**
 * A limit among the settings, which the host may send as text.
 * One that is absent or no number comes as not-a-number: no comparison with it holds, so that it restricts nothing.
 */
export function limitOf(settings: Properties, key: string): number {
  const text = String(settings.getText(key)).trim();
  return text ? Number(text) : NaN;
}
