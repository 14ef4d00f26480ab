import { Properties } from '@common/properties';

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
}

/**
 * A limit among the settings, which the host may send as text.
 * One that is absent or no number comes as not-a-number: no comparison with it holds, so that it restricts nothing.
 */
export function limitOf(settings: Properties, key: string): number {
  const text = String(settings.get(key) ?? '').trim();
  return text ? Number(text) : NaN;
}
