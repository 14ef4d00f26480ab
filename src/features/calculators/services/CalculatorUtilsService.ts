/*
 * Hands the shared money formatter to injecting code, grouped under `formatting`.
 */
import { Injectable } from '@angular/core';
import { formatMoney } from './moneyText';

@Injectable({ providedIn: 'root' })
export class CalculatorUtilsService {
  readonly formatting = { formatMoney };
}
