/*
 * Hands the TFSA results template the controller and its texts, and derives nothing itself.
 */
import { Component, inject } from '@angular/core';
import { TFSAController } from '../controllers/TFSAController';
import { RESULTS } from '../directives/pieces';

@Component({ selector: 'nuv-tfsa-results', templateUrl: '../html/tfsa-results.html', imports: [RESULTS] })
export class TfsaResults {
  readonly tfsa = inject(TFSAController);
  readonly texts = this.tfsa.TextProperties;
}
