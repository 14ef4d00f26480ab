import { Component, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvTransition } from '@core/services/nuvTransition';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';

/** The form of a sign-in, for show: it keeps and sends nothing. Members sign in on the host's own page. */
@Component({ selector: 'nuv-login', templateUrl: '../html/login.html', imports: [NuvBar] })
export class LoginController implements ScreenLifecycle {
  private readonly nuvTransition = inject(NuvTransition);

  readonly _TextProperties = resolved<Properties>('_TextProperties');

  onEnter(): void {
    this.nuvTransition.transitionEnd();
  }
}
