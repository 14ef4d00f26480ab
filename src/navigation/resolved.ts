import { inject } from '@angular/core';
import { Screen } from './screen';

/**
 * A parameter or resolved value of the screen's state, or of a state above it. Unlike an input it can be read while
 * the screen, or a widget within it, is constructed:
 *
 *     readonly texts = resolved<Properties>('TextProperties');
 */
export function resolved<T>(name: string): T {
  const { values, state } = inject(Screen);
  if (!(name in values)) throw new Error(`Neither ${state.name} nor a state above it has "${name}".`);
  return values[name] as T;
}
