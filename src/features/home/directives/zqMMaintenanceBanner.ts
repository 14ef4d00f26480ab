/*
 * Shows the host's maintenance message as markup with the pictures taken out, or a standard
 * sentence when nothing is left. Once it has first rendered, it closes the popups that are open on
 * the page.
 */
import { Component, SecurityContext, afterNextRender, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { NuvIcon } from '@core/directives/nuvIcon';
import { RichText } from '@core/directives/richText';

/** The host's word on maintenance under way, without pictures. */
@Component({
  selector: 'zq-m-maintenance-banner',
  template:
    '<div class="box warnings" role="status"><nuv-icon name="alert" /><div><span [richText]="text()"></span></div></div>',
  imports: [NuvIcon, RichText],
})
export class ZqMMaintenanceBanner {
  private readonly sanitizer = inject(DomSanitizer);

  readonly message = input.required<string>();
  /**
   * A message that held just a picture is empty after cleaning and so also gets the standard
   * sentence.
   */
  readonly text = computed(() => this.cleaned() || 'The system is currently undergoing maintenance.');

  constructor() {
    // A question that was open before the maintenance began is of no use now.
    afterNextRender(closePopups);
  }

  /**
   * Sanitizes first, then parses the result in a document of its own, where images can be removed
   * without touching the page.
   */
  private cleaned(): string {
    try {
      const markup = this.sanitizer.sanitize(SecurityContext.HTML, this.message()) ?? '';
      const { body } = new DOMParser().parseFromString(markup, 'text/html');
      body.querySelectorAll('img').forEach((image) => image.remove());
      return body.innerHTML;
    } catch {
      // Empty, so that a message that cannot be read still leads to the standard sentence.
      return '';
    }
  }
}

/**
 * Matches dialogs that are open and have the `popup` class. Other dialogs stay open.
 */
function closePopups(): void {
  document.querySelectorAll<HTMLDialogElement>('dialog.popup[open]').forEach((popup) => popup.close());
}
