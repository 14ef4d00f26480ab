import { Properties } from '@common/properties';
import { anything, lenient, list, optional, record, text } from '@common/shape';

const entry = record({ id: text, link: optional(text, ''), enabled: anything });
export type CalculatorEntry = ReturnType<typeof entry>;

/** The calculators on offer. A setting "<id>.<field>" replaces that field of that entry of the shipped list. */
export function calculatorList(shipped: Properties, settings: Properties): CalculatorEntry[] {
  const entries = lenient(list(entry))(shipped.get('CalculatorsList')) ?? [];
  return entries.map((given) => withSettings(given, settings)).filter(isEnabled);
}

function withSettings(given: CalculatorEntry, settings: Properties): CalculatorEntry {
  const changes = Object.entries(settings._data).flatMap(([key, value]): [string, unknown][] => {
    const [id, field] = key.split('.');
    return id === given.id && field ? [[field, value]] : [];
  });
  return lenient(entry)({ ...given, ...Object.fromEntries(changes) }) ?? given;
}

/** The host's settings are texts. */
function isEnabled({ enabled }: CalculatorEntry): boolean {
  return enabled === true || (typeof enabled === 'string' && enabled.toLowerCase() === 'true');
}
