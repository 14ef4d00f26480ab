/*
 * Lets the member choose the type of RRIF calculation, stored in the controller's form data;
 * calcType has an empty list of checks.
 */
import { Component, inject } from '@angular/core';
import { NuvStep } from '@core/directives/nuvStep';
import { editing } from '@core/forms';
import { RrifController } from '../controllers/RrifController';
import { INPUTS } from '../directives/pieces';

@Component({ selector: 'nuv-rrif-step1', templateUrl: '../html/rrif-step1.html', imports: [INPUTS, NuvStep] })
export class RrifStep1 {
  readonly rrif = inject(RrifController);
  readonly texts = this.rrif.TextProperties;

  readonly form = editing(this.rrif.formData, { calcType: [] });
}
