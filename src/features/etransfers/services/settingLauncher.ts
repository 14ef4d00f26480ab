import { inject } from '@angular/core';
import { Properties } from '@common/properties';
import { LaunchItem, launchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { resolved } from '@navigation/resolved';
import { StateService } from '@uirouter/core';

/** Launches the item that one of the screen's settings holds as JSON. Without a readable one the member goes home. */
export function settingLauncher(): (key: string) => void {
  const control = resolved<Properties>('ControlProperties');
  const launchAdaptor = inject(NuvLaunchAdaptor);
  const $state = inject(StateService);

  return (key) => {
    const item = itemIn(control.get(key));
    if (item) launchAdaptor.launchNuvView(item);
    else $state.go('app.home');
  };
}

function itemIn(setting: string): LaunchItem | undefined {
  try {
    return launchItem(JSON.parse(setting));
  } catch {
    return undefined;
  }
}
