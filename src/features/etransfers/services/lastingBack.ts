import { DestroyRef, inject } from '@angular/core';
import { UtilService } from '@core/services/utilService';
import { Navigation } from '@navigation/navigation';

/** A back action that also holds on help, opened from the screen being constructed. Elsewhere back leads to that screen. */
export function lastingBack(action: () => void): void {
  const $utilService = inject(UtilService);
  const navigation = inject(Navigation);
  const own = (): void => action();
  const end = (): void => $utilService.removeBackButtonOverride(own);

  $utilService.overrideBackButton(own);
  inject(DestroyRef).onDestroy(() => {
    if (navigation.currentState() !== 'app.help') end();
    else navigation.router.transitionService.onSuccess({}, end, { invokeLimit: 1 });
  });
}
