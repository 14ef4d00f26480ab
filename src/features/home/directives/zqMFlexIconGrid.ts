/*
 * Lays the icons out in pages and puts a count on the message icons. An effect turns the icons,
 * rows and columns into pages and, when some are already on view, swaps them after a short pause
 * during which `loadingSlides` is true. Apart from that, a grid made while the member is signed in
 * asks the host once for two numbers and keeps their sum by feature name, where the template's
 * helpers look it up.
 */
import { Component, computed, effect, inject, input, output, signal, untracked } from '@angular/core';
import { NuvDots } from '@common/dots';
import { Properties } from '@common/properties';
import { lenient, number, record } from '@common/shape';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { RichText } from '@core/directives/richText';
import { Slide, SlideBox } from '@core/directives/slideBox';
import { LaunchItem } from '@core/launchItem';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { gridPages } from '../services/gridPages';

const REBUILD_MS = 100;

/**
 * Host answers are read leniently: a number sent as text, such as "2", still counts.
 */
const unread = record({ unreadMessagesCount: lenient(number) });
const toApprove = record({ myTxApprovalCount: lenient(number) });

/** Icons in pages of rows and columns, some with a count of what is new behind them. */
@Component({
  selector: 'zq-m-flex-icon-grid',
  templateUrl: './html/zq-m-flex-icon-grid.html',
  styleUrl: './html/zq-m-flex-icon-grid.css',
  imports: [NuvDots, NuvIcon, NuvLeftOut, RichText, Slide, SlideBox],
  host: { '[style.--rows]': 'rows()', '[class.few]': 'columns() <= 3' },
})
export class ZqMFlexIconGrid {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);

  readonly textProperties = input.required<Properties>();
  readonly icons = input<readonly LaunchItem[]>();
  readonly rows = input.required<number>();
  readonly columns = input.required<number>();
  readonly onIconClicked = output<LaunchItem>();

  /** The width of one icon. */
  readonly iconFlexStyle = computed(() => `${100 / this.columns()}%`);
  readonly slides = signal<LaunchItem[][][]>([]);
  readonly loadingSlides = signal(false);
  readonly page = signal(0);
  /**
   * Keyed by feature name. Features without an entry have no indicator.
   */
  private readonly counts = signal<Readonly<Record<string, number>>>({});

  constructor() {
    effect((onCleanup) => {
      // Read for the dependency alone: new texts rebuild the slides as new icons do.
      this.textProperties();
      const pages = gridPages(this.icons() ?? [], this.rows(), this.columns());
      // Back to the first page, since the old page number may not exist among the new pages.
      const show = (): void => {
        this.slides.set(pages);
        this.page.set(0);
        this.loadingSlides.set(false);
      };
      // The first icons have none to fade out.
      if (!untracked(this.slides).length) return show();
      // `slides` is read untracked above, as this effect also sets it and would otherwise run
      // again after its own change.
      this.loadingSlides.set(true);
      const rebuild = setTimeout(show, REBUILD_MS);
      // A further change within the pause cancels this swap, so just the latest pages are shown.
      onCleanup(() => clearTimeout(rebuild));
    });
    // Checked once. A later sign-in does not load the counts into a grid that already exists.
    if (this.$sdkLoginStatusService.isLoggedIn()) void this.loadMessageCount();
  }

  /**
   * Zero and a missing count both give undefined, so the caller has one case for "nothing new".
   */
  getIndicatorCount(feature: string | undefined): number | undefined {
    const count = this.counts()[feature ?? ''];
    return count > 0 ? count : undefined;
  }

  /**
   * The configured text comes first. An empty one gives way to the label that the item brings.
   */
  getIconLabel(item: LaunchItem): string | undefined {
    return this.textProperties().getText(item.feature ?? '') || item.iconLabel;
  }

  /** Unread messages, and a business's transactions that wait for the member's approval. */
  private async loadMessageCount(): Promise<void> {
    try {
      // Both requests run side by side, and if either fails neither number is used. A number that
      // is missing from an answer counts as 0.
      const [{ unreadMessagesCount = 0 }, { myTxApprovalCount = 0 }] = await Promise.all([
        this.$sdkAdapter.callSDKGet('unreadMessagesCount').then(unread),
        this.$sdkAdapter.callSDKGet('mobileMessages').then(toApprove),
      ]);
      const count = unreadMessagesCount + myTxApprovalCount;
      // Two features show the same sum: 2 unread and 3 to approve give 5 on either icon.
      this.counts.set({ MessageSummary: count, MessageSummary2: count });
    } catch {
      // The counts stay as they were.
    }
  }
}
