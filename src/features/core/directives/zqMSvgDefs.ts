import { Component } from '@angular/core';

/** The pictures that the icons draw. The page holds it once, before everything that shows an icon. */
@Component({ selector: 'zq-m-svg-defs', templateUrl: '../../../svg/icon-defs.svg' })
export class ZqMSvgDefs {}
