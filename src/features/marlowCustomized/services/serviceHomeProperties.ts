import { Injectable, inject, signal } from '@angular/core';
import { Properties } from '@common/properties';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';
import { QuickLinksSettings, QuickLinksStrings, settingsOf, stringsOf } from './quickLinkLists';

const FILE = 'features/marlowCustomized/data/dashboard-text';

/** The texts and settings of this credit union's home screen. */
@Injectable({ providedIn: 'root' })
export class ServiceHomeProperties {
  private readonly PropertiesLoaderService = inject(PropertiesLoaderService);
  private readonly texts = signal(new Properties());
  /** The two lists of quick links belong together, so both come from the same texts. */
  private quickLinkTexts?: Promise<Properties>;

  /** As they came last, for what is on view; none before the first answer. */
  readonly latest = this.texts.asReadonly();

  /** Asks the host each time. */
  async getProperties(): Promise<Properties> {
    const properties = await this.PropertiesLoaderService.getProperties(FILE, { feature: 'MarlowCustomDashboard' });
    this.texts.set(properties);
    return properties;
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
