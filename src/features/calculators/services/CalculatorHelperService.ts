/*
 * Offers three shared functions through injection, as fields that hold the functions themselves.
 */
import { Injectable } from '@angular/core';
import { convertToMoney, isFrench } from './moneyText';
import { isNumerical } from './numericTests';

@Injectable({ providedIn: 'root' })
export class CalculatorHelperService {
  readonly isNumerical = isNumerical;
  readonly isFrench = isFrench;
  readonly convertToMoney = convertToMoney;
}
