import { inject } from '@angular/core';
import { DynamicProperties, Option } from '@common/dynamicProperties';
import { Properties } from '@common/properties';
import { resolved } from '@navigation/resolved';

/** The beginnings of the keys of the wizard's steps. */
export const LOAN_INFO = 'Lending.Application.Form.Loan.Info';
export const PERSONAL_INFO = 'Lending.Application.Form.Personal.Info';
export const ADDRESS_INFO = 'Lending.Application.Form.Address.Info';
export const EMPLOYMENT_INFO = 'Lending.Application.Form.Employment.Info';
export const EMAIL = 'Lending.Application.Form.Email';
export const SUMMARY = 'Lending.Application.Form.Summary';

/** The texts and settings whose keys begin with `base`, by the rest of the key. Call it while a screen is constructed. */
export function lendingProperties(base = 'Lending'): LendingProperties {
  return new LendingProperties(base);
}

export class LendingProperties {
  private readonly $dynamicProperties = inject(DynamicProperties);
  private readonly TextProperties = resolved<Properties>('_TextProperties');
  private readonly ControlProperties = resolved<Properties>('_ControlProperties');

  constructor(private readonly base: string) {}

  get(key: string): string {
    return this.TextProperties.get(this.keyOf(key));
  }

  /** For a key that a credit union may well leave out. */
  getText(key: string): string {
    return this.TextProperties.getText(this.keyOf(key));
  }

  /** The text with its "{tokens}" filled. */
  filled(key: string, tokens: Readonly<Record<string, unknown>>, { bold = false } = {}): string {
    return this.$dynamicProperties.replaceTokens(this.get(key), tokens, bold);
  }

  isOn(key: string): boolean {
    return this.setting(key).toLowerCase() === 'true';
  }

  number(key: string, fallback: number): number {
    const value = parseFloat(this.setting(key));
    return Number.isFinite(value) ? value : fallback;
  }

  list(key: string): string[] {
    return this.setting(key).split(',').filter(Boolean);
  }

  /** The choices that the setting "<name>.Options" lists. */
  options(name: string): Option[] {
    const key = this.keyOf(`${name}.Options`);
    return this.$dynamicProperties.getDynamicProperties(key, this.ControlProperties, this.TextProperties);
  }

  /** The same for a drop-down list, which begins with the empty choice. */
  dropdown(name: string, emptyLabel = this.get(`${name}.default.Label`)): Option[] {
    return [{ value: null, label: emptyLabel }, ...this.options(name)];
  }

  labelOf(name: string, value: unknown): string {
    return this.$dynamicProperties.getLabelFromValue(this.options(name), value);
  }

  private setting(key: string): string {
    return String(this.ControlProperties.getText(this.keyOf(key)));
  }

  private keyOf(key: string): string {
    return `${this.base}.${key}`;
  }
}
