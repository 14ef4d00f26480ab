import { DestroyRef, inject } from '@angular/core';
import { UtilService } from '@core/services/utilService';
import { Navigation } from '@navigation/navigation';

/**
 * A back action that also holds on the screen entered next, such as help, unless that one has its own. It holds neither
 * on home nor further on: nothing there would ever end it. Call it while a screen is constructed.
 */
export function lastingBack(action: () => void): void {
  const $utilService = inject(UtilService);
  const navigation = inject(Navigation);
  const own = (): void => action();
  const end = (): void => $utilService.removeBackButtonOverride(own);

  $utilService.overrideBackButton(own);
  inject(DestroyRef).onDestroy(() => {
    if (navigation.currentState() === 'app.home') end();
    else navigation.router.transitionService.onSuccess({}, end, { invokeLimit: 1 });
  });
}
