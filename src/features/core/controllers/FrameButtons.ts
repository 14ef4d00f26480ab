import { Component, inject, input, output } from '@angular/core';
import { Properties } from '@common/properties';
import { spoken } from '@common/spoken';
import { NuvIcon } from '../directives/nuvIcon';
import { SdkLoginStatusService } from '../services/sdkLoginStatusService';
import { SideMenu } from '../services/sideMenu';
import { Viewport } from '../services/viewport';

/** The frame's own buttons in the top bar. While the side menu is a drawer, they are in there, and one button opens it. The device may turn at any time. */
@Component({
  selector: 'nuv-frame-buttons',
  templateUrl: '../html/frameButtons.html',
  imports: [NuvIcon],
  host: { style: 'display: contents' },
})
export class FrameButtons {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly viewport = inject(Viewport);

  readonly homeTextProperties = input.required<Properties>();
  readonly menuTapped = output();
  readonly helpTapped = output();
  readonly loginTapped = output();
  readonly logoutTapped = output();

  readonly spoken = spoken;
  readonly menu = inject(SideMenu);

  isPhone(): boolean {
    return !this.viewport.isTablet();
  }

  isLoggedIn(): boolean {
    return this.$sdkLoginStatusService.isLoggedIn();
  }
}
