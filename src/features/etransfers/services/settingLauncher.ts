import { Properties } from '@common/properties';
import { json, lenient } from '@common/shape';
import { launchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { appWide } from '@navigation/movesOf';
import { resolved } from '@navigation/resolved';
import { StateService } from '@uirouter/core';

const readableItem = lenient(json(launchItem));

/** Launches the item that one of the screen's settings holds as JSON. Without a readable one the member goes home. */
export function settingLauncher(): (key: string) => void {
  const control = resolved<Properties>('ControlProperties');
  // Back on help asks for it, too, when the screen has been left.
  const launchAdaptor = appWide(NuvLaunchAdaptor);
  const $state = appWide(StateService);

  return (key) => {
    const item = readableItem(control.get(key));
    if (item) launchAdaptor.launchNuvView(item);
    else $state.go('app.home');
  };
}
