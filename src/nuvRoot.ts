import { Component, inject } from '@angular/core';
import { ZqMSvgDefs } from '@core/directives/zqMSvgDefs';
import { Navigation } from '@navigation/navigation';
import { NuvOutlet } from '@navigation/nuvOutlet';

@Component({ selector: 'nuv-root', template: '<zq-m-svg-defs /><nuv-outlet />', imports: [NuvOutlet, ZqMSvgDefs] })
export class NuvRoot {
  constructor() {
    inject(Navigation).start('/app/home');
  }
}
