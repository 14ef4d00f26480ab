import { Signal, inject, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { ServiceHomeProperties } from './services/serviceHomeProperties';

/** The dashboard's texts for a card; none until they arrive. */
export function dashboardTexts(): Signal<Properties> {
  const texts = signal(new Properties());
  // Without texts the card stands without words.
  inject(ServiceHomeProperties).getProperties().then(texts.set, () => undefined);
  return texts.asReadonly();
}
