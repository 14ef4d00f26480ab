/*
 * Turns a sideways swipe into a request to switch biometric sign-in on or off. The wanted state
 * goes to the injected BiometricController, and the component keeps none of its own.
 */
import { Component, inject } from '@angular/core';
import { NuvChecked } from '@common/checked';
import { Properties } from '@common/properties';
import { NuvSwipe, SwipeDirection } from '@common/swipe';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { resolved } from '@navigation/resolved';
import { BiometricController } from './BiometricController';

/** The switch for signing in by fingerprint or face. */
@Component({
  selector: 'nuv-biometric-setting',
  templateUrl: '../html/setting.html',
  imports: [NuvBar, NuvChecked, NuvIcon, NuvSwipe],
})
export class BiometricSetting {
  readonly biometric = inject(BiometricController);

  readonly _TextProperties = resolved<Properties>('_TextProperties');

  /**
   * Right passes true to turn and left passes false; any other direction does nothing. The call is
   * not awaited.
   */
  swipe(direction: SwipeDirection): void {
    if (direction === 'right' || direction === 'left') void this.biometric.turn(direction === 'right');
  }
}
