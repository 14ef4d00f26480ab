/*
 * Loads the settings and strings of the links, hands both to the transformer and shows the list
 * that the transformer keeps as a signal. After rendering, the strip is measured to learn whether
 * there is anything to scroll. The arrows and the scroll position both write scrolledLeft, and a
 * tap on a link becomes a launch of the host's page.
 */
import { Component, DestroyRef, ElementRef, afterRenderEffect, inject, signal, viewChild } from '@angular/core';
import { spoken } from '@common/spoken';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { Viewport } from '@core/services/viewport';
import { QuickLink, serverPathOf } from '../services/quickLinkLists';
import { QuickLinksTransformer } from '../services/quickLinksTransformer';
import { ServiceHomeProperties } from '../services/serviceHomeProperties';
import { words } from '../words';

const ARROW_STEP = 200;
/**
 * Positions are read at most once in this time, however many calls to updateScroll come in.
 */
const SCROLL_UPDATE_MS = 300;

/** A strip of shortcuts to pages of the host. */
@Component({
  selector: 'zq-m-marlow-quick-links',
  templateUrl: './html/zq-m-marlow-quick-links.html',
  imports: [NuvIcon, RichText],
})
export class QuickLinksComponent {
  private readonly $serviceHomeProperties = inject(ServiceHomeProperties);
  private readonly quickLinksTransformer = inject(QuickLinksTransformer);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly viewport = inject(Viewport);
  /**
   * Required, so reading it before the view exists throws. That is why it is read in the render
   * effect and in handlers, not directly in the constructor.
   */
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  private updating?: ReturnType<typeof setTimeout>;

  readonly spoken = spoken;
  readonly words = words;
  readonly quickLinks = this.quickLinksTransformer.quickLinks;
  readonly scrolledLeft = signal(true);
  /** All links are on view, so there is nothing to scroll. */
  readonly fits = signal(false);

  constructor() {
    void this.load();
    afterRenderEffect(() => {
      // The links and the orientation are read only to make the effect depend on them. The widths
      // below are plain DOM values and would not make it run again.
      this.quickLinks();
      this.viewport.isPortrait();
      const { scrollWidth, clientWidth } = this.strip().nativeElement;
      this.fits.set(scrollWidth <= clientWidth);
    });
    // A timer that outlived the component would still read the strip.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.updating));
  }

  quickLinksArrowScroll(direction: 'left' | 'right'): void {
    this.strip().nativeElement.scrollBy({ left: direction === 'left' ? -ARROW_STEP : ARROW_STEP, behavior: 'smooth' });
    // Set at once, while the smooth scrolling is still under way. The next updateScroll replaces
    // it with the real position.
    this.scrolledLeft.set(direction === 'left');
  }

  updateScroll(): void {
    // A pending timer is kept, not restarted, so the position is the one at the end of the wait.
    this.updating ??= setTimeout(() => {
      this.updating = undefined;
      this.scrolledLeft.set(this.strip().nativeElement.scrollLeft <= 0);
    }, SCROLL_UPDATE_MS);
  }

  /** Opens the link's page; nothing as long as its address is not known. */
  getQuickLink({ pageUrl, featureType }: QuickLink): void {
    const serverPath = serverPathOf(pageUrl ?? '');
    if (serverPath === undefined) return;
    // The title comes from the last link with this address, not from the link that was passed in.
    const feature = this.quickLinks().findLast((link) => link.pageUrl === pageUrl)?.title;
    this.NuvLaunchAdaptor.launchNuvView({
      feature,
      authenticate: true,
      featurePathType: Number(featureType),
      serverPath,
    });
  }

  private async load(): Promise<void> {
    try {
      // Both answers are needed: if either request fails, the transformer is not called.
      const settings = await this.$serviceHomeProperties.getQuickLinksSettings();
      const strings = await this.$serviceHomeProperties.getQuickLinksStrings();
      this.quickLinksTransformer.getTransformedQuickLinks(settings, strings);
    } catch {
      // Without lists the strip stays empty.
    }
  }
}
