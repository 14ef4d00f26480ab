import { Injectable, WritableSignal, signal } from '@angular/core';
import { EstimatorName, EstimatorRecord } from './estimators';

/** What the member has entered in each estimator. It outlasts a change of tab, and ends with the screen. */
@Injectable()
export class EstimatorRecords implements Record<EstimatorName, WritableSignal<EstimatorRecord>> {
  readonly invest = signal<EstimatorRecord>({});
  readonly borrow = signal<EstimatorRecord>({});
  readonly dividends = signal<EstimatorRecord>({});
}
