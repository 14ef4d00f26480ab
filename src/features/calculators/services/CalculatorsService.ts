/*
 * Offers the shared money text functions and settings through one injectable, adding no logic or
 * state of its own.
 */
import { Injectable } from '@angular/core';
import { convertToMoney, defaultSettings, formatMoney, frenchSettings, isFrench } from './moneyText';

@Injectable({ providedIn: 'root' })
export class CalculatorsService {
  readonly defaultSettings = defaultSettings;
  /**
   * Holds the French settings; the default ones are separate.
   */
  readonly formatMoneySettings = frenchSettings;
  readonly formatMoney = formatMoney;
  readonly convertToMoney = convertToMoney;
  readonly isFrench = isFrench;
}
