import { Injectable } from '@angular/core';
import { Properties } from './properties';

export interface Option {
  /** `null` is the empty choice. */
  readonly value: string | number | boolean | null;
  readonly label: string;
}

export interface OptionSettings {
  /** The list begins with an empty choice, labelled `nullLabel`. */
  hasNull?: boolean;
  nullLabel?: string;
  /** What stands before and after the entry in the key of its label. */
  propertyKeyBase?: string;
  propertyKeyTail?: string;
}

/** Makes lists of choices out of settings, and fills named tokens in texts. */
@Injectable({ providedIn: 'root' })
export class DynamicProperties {
  /** The choices that a setting such as "Term.Length.Options" = "12,24,36" lists, each with the text of "Term.Length.12.Label". */
  getDynamicProperties(key: string, control: Properties, texts: Properties, settings: OptionSettings = {}): Option[] {
    const hasOwnKeys = settings.propertyKeyBase !== undefined || settings.propertyKeyTail !== undefined;
    const base = hasOwnKeys ? settings.propertyKeyBase : key.replace('.Options', '');
    const tail = hasOwnKeys ? settings.propertyKeyTail : 'Label';
    const listed = String(control.getText(key));
    const entries = listed ? listed.split(',') : [];
    const options = entries.map((entry) => ({
      value: valueOf(entry),
      label: texts.get([base, entry, tail].filter(Boolean).join('.')),
    }));
    return settings.hasNull ? [{ value: null, label: settings.nullLabel ?? '' }, ...options] : options;
  }

  getLabelFromValue(options: readonly Option[] | null | undefined, value: unknown): string {
    return options?.find((option) => option.value === value)?.label ?? '';
  }

  /** Puts a value in the place of "{name}", once for each token. In bold the result is markup, so escape what a person typed. */
  replaceTokens(text: string | null | undefined, tokens: Readonly<Record<string, unknown>>, bold = false): string {
    let filled = text ?? '';
    for (const [name, value] of Object.entries(tokens)) {
      filled = filled.replace(`{${name}}`, () => (bold ? `<b>${String(value)}</b>` : String(value)));
    }
    return filled;
  }
}

function valueOf(entry: string): string | number | boolean {
  if (/^(true|false)$/i.test(entry)) return entry.toLowerCase() === 'true';
  return Number.isNaN(Number(entry)) ? entry : parseInt(entry, 10);
}
