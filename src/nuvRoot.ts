/*
 * Renders the outermost outlet and starts navigation, with the overlay's end wired to moves that
 * bring no screen.
 */
import { Component, inject } from '@angular/core';
import { ZqMSvgDefs } from '@core/directives/zqMSvgDefs';
import { NuvTransition } from '@core/services/nuvTransition';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';

@Component({ selector: 'nuv-root', template: '<zq-m-svg-defs /><nuv-outlet />', imports: [NuvOutlet, ZqMSvgDefs] })
export class NuvRoot {
  constructor() {
    const navigation = inject(Navigation);
    const nuvTransition = inject(NuvTransition);
    // Otherwise the screen that arrives ends the overlay.
    navigation.noScreenComes.subscribe(() => nuvTransition.transitionEnd());
    // Comes after the subscription, so that a start that brings no screen is heard too.
    navigation.start('/app/home');
  }
}
