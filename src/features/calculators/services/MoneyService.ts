/*
 * Passes the time-value functions and the cent rounding on as fields of an injectable class, which
 * keeps no state and adds no arithmetic of its own.
 */
import { Injectable } from '@angular/core';
import {
  calculateAnnuityPayment,
  calculateFutureValue,
  calculateInflatedValue,
  calculatePresentValue,
  roundCents,
} from './timeValue';

@Injectable({ providedIn: 'root' })
export class MoneyService {
  readonly calculateAnnuityPayment = calculateAnnuityPayment;
  readonly calculateFutureValue = calculateFutureValue;
  readonly calculatePresentValue = calculatePresentValue;
  readonly calculateInflatedValue = calculateInflatedValue;
  readonly roundCents = roundCents;
}
