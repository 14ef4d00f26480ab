import { Properties } from '@common/properties';
import { withColon } from '@common/spoken';
import { resolved } from '@navigation/resolved';

/** The invoicing texts, and the limits and patterns that stand among them. A missing text is empty. */
export class Texts {
  constructor(private readonly properties: Properties) {}

  get(key: string): string {
    return this.properties.getText(key);
  }

  withColon(key: string): string {
    return withColon(this.get(key));
  }

  getNumber(key: string): number {
    return this.properties.getNumber(key);
  }
}

/** The texts of the screen that is being built, for it or a widget within it. */
export function invoicingTexts(): Texts {
  return new Texts(resolved<Properties>('TextProperties'));
}
