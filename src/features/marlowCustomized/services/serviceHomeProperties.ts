import { Injectable, inject } from '@angular/core';
import { Properties } from '@common/properties';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { QuickLinksSettings, QuickLinksStrings, settingsOf, stringsOf } from './quickLinkLists';

/** The texts and settings of this credit union's home screen. */
@Injectable({ providedIn: 'root' })
export class ServiceHomeProperties {
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  /** The two lists of quick links belong together, so both come from the same texts. */
  private quickLinkTexts?: Promise<Properties>;

  /** Asks the host each time. */
  getProperties(): Promise<Properties> {
    return this.PropertiesLoaderService.getProperties('features/marlowCustomized/data/dashboard-text', { feature: 'MarlowCustomDashboard' });
  }

  async getQuickLinksSettings(): Promise<QuickLinksSettings> {
    return settingsOf(await this.loadQuickLinkTexts());
  }

  async getQuickLinksStrings(): Promise<QuickLinksStrings> {
    return stringsOf(await this.loadQuickLinkTexts());
  }

  /** Once for the life of the app; after a failure the next card tries again. */
  private loadQuickLinkTexts(): Promise<Properties> {
    return (this.quickLinkTexts ??= this.getProperties().catch((error: unknown) => {
      this.quickLinkTexts = undefined;
      throw error;
    }));
  }
}
