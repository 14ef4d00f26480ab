import { inject } from '@angular/core';
import { onBack } from '@common/onBack';
import { Navigation } from '@navigation/navigation';

/** Makes the list of addresses the way back from the screen being constructed, and gives that move. */
export function backToSettings(): () => void {
  const navigation = inject(Navigation);
  const goBack = (): void => void navigation.goBackTo('app.autodeposit');
  onBack(goBack);
  return goBack;
}
