import { Injectable } from '@angular/core';
import { CalculatorOption } from './calculatorRequest';

/** The option lists of the calculators. */
@Injectable({ providedIn: 'root' })
export class CalculatorDataService {
  readonly jsonParseEscapedString = jsonParseEscapedString;

  /** One entry for each year from `start` to `finish`, at least the first. */
  getYearRange(start: number, finish: number): CalculatorOption[] {
    const steps = Math.max(0, Math.floor(finish - start));
    return Array.from({ length: steps + 1 }, (_, step) => ({ label: String(start + step), value: start + step }));
  }
}

/** A list or table among the settings. The host may send its quotes escaped. */
export function jsonParseEscapedString(text: string): unknown {
  return JSON.parse(text.replaceAll('\\"', '"'));
}
