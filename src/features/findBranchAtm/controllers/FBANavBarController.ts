import { Directive, inject } from '@angular/core';
import { HOME } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';

/** For a bar of the finder's own that leads home. */
@Directive({ selector: '[nuvFbaNavBar]', exportAs: 'fbaNavBar' })
export class FBANavBarController {
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  moveHome(): void {
    this.NuvLaunchAdaptor.launchNuvView({ ...HOME });
  }
}
