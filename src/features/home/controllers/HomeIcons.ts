/*
 * Loads the host's icons for one home screen, filters them for display and launches the one that
 * is tapped.
 */
import { computed, inject, signal } from '@angular/core';
import { LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { FeatureList } from '../filters/featureList';
import { bySense } from '../services/bySense';
import { IconService } from '../services/IconService';

/** The icons of one home screen. */
export class HomeIcons {
  private readonly IconService = inject(IconService);
  private readonly featureList = inject(FeatureList);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  /** All that the host has, whoever may see them. */
  readonly offered = signal<readonly LaunchItem[]>([]);
  readonly icons = computed(() => this.featureList.filter(this.offered()), bySense);
  readonly hasFailed = signal(false);

  /**
   * Does not reject: a failure shows only in hasFailed, and the icons offered before stay. The
   * flag is cleared after the new icons have arrived, so it stays up during a retry.
   */
  async loadIconData(): Promise<void> {
    try {
      this.offered.set(await this.IconService.getIcons());
      this.hasFailed.set(false);
    } catch {
      this.hasFailed.set(true);
    }
  }

  onIconClicked(item: LaunchItem): void {
    // A copy is launched, which keeps the item held in the signal unchanged.
    this.NuvLaunchAdaptor.launchNuvView({ ...item });
  }
}
