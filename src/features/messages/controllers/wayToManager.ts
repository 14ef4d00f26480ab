import { effect, inject } from '@angular/core';
import { onBack } from '@common/onBack';
import { NavigationHistory } from '@navigation/history';
import { Navigation } from '@navigation/navigation';
import { StateService } from '@uirouter/core';

/** The step from a receipt to the inbox, with no way back to the receipt. Once the host has answered, the back key takes it too. */
export function wayToManager(hasAnswer: () => boolean): () => void {
  const history = inject(NavigationHistory);
  const navigation = inject(Navigation);
  const $state = inject(StateService);

  function backToManager(): void {
    history.nextIsRoot();
    navigation.nextWithoutAnimation();
    $state.go('app.messages.index');
  }

  onBack(backToManager, hasAnswer);
  // The member may leave by the menu instead. A decided transaction cannot be looked up again, so the back key would be stuck.
  effect(() => {
    if (hasAnswer()) history.nextIsRoot();
  });
  return backToManager;
}
