import { inject } from '@angular/core';
import { whileAlive } from '@common/nuvEvents';
import { TAP_FLOW } from '@core/services/tapFlow';

/** What home does for other features when a member signs in, for as long as it is on view. */
export function doSignInChores(): void {
  const tapFlow = inject(TAP_FLOW, { optional: true });

  whileAlive('NUV:login', () => {
    void tapFlow?.().then((tap) => tap?.keepTokensInStock());
  });
}
