/*
 * Shows the markup in full on a tablet, and elsewhere cut short with a button that reveals the
 * rest.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { RichText } from '@core/directives/richText';
import { ZqRelativeUrl } from '@core/filters/zqRelativeUrl';
import { Viewport } from '@core/services/viewport';

/** The credit union's words above the resolutions. A phone shows their beginning until the member asks for more. */
@Component({
  selector: 'nuv-resolution-header',
  template: `<div [class.cut]="isCut()" [richText]="content() | zqRelativeUrl"></div>
    @if (isCut()) {
      <button type="button" class="link" (click)="showMore.set(true)">{{ moreLabel() }}</button>
    }`,
  styleUrl: '../html/resolutionHeader.css',
  host: { class: 'card' },
  imports: [RichText, ZqRelativeUrl],
})
export class ResolutionHeader {
  private readonly viewport = inject(Viewport);

  readonly content = input.required<string>();
  readonly moreLabel = input.required<string>();

  /**
   * Goes from false to true and not back, so the text stays open for as long as this component
   * lives.
   */
  readonly showMore = signal(false);
  /**
   * Follows the viewport: text that was not opened is cut again when the screen stops counting as
   * a tablet.
   */
  readonly isCut = computed(() => !this.showMore() && !this.viewport.isTablet());
}
