import { frameState } from '@core/nuv-Core';
import { NuvState } from '@navigation/state';
import { configureBrand } from './brandSlot';

/** The states of all features. A brand's own build has its say before home is defined. */
export function features(): readonly NuvState[] {
  configureBrand();
  return [frameState()];
}
