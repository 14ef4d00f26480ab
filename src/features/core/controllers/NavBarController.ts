import { NgTemplateOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvIcon } from '../directives/nuvIcon';
import { RichText } from '../directives/richText';
import { AppBar } from '../services/appBar';
import { SdkLoginStatusService } from '../services/sdkLoginStatusService';
import { UtilService } from '../services/utilService';

/** The frame's top bar: the title, the way back, and the buttons that the frame puts into it. A screen's own buttons take their place. */
@Component({
  selector: 'header[nuvNavBar]',
  templateUrl: '../html/navBar.html',
  imports: [NgTemplateOutlet, NuvIcon, RichText],
  host: { class: 'bar', '[class.loggedIn]': 'isLoggedIn()', '[class.loggedOut]': '!isLoggedIn()' },
})
export class NavBarController {
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $utilService = inject(UtilService);

  readonly spoken = spoken;
  readonly bar = inject(AppBar);

  isLoggedIn(): boolean {
    return this.$sdkLoginStatusService.isLoggedIn();
  }

  backButtonOverride(event: Event): void {
    this.$utilService.clickBackButton(event);
  }
}
