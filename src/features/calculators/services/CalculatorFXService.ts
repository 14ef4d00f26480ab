/*
 * Builds an `FXCalculator` from the rate groups, texts and settings of the caller, and keeps
 * nothing, so calls don't affect one another.
 */
import { Injectable } from '@angular/core';
import { Properties } from '@common/properties';
import { FXCalculator } from './FXCalculator';
import { RatesGroup } from './RatesGroup';

@Injectable({ providedIn: 'root' })
export class CalculatorFXService {
  createFXCalculator(
    rateProducts: RatesGroup[],
    TextProperties: Properties,
    ControlProperties: Properties,
  ): FXCalculator {
    return new FXCalculator(rateProducts, TextProperties, ControlProperties);
  }
}
