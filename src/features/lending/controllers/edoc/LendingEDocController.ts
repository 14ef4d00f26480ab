/*
 * Polls until the loan documents are ready, fetches the address of the signing page and opens it
 * in the in-app browser. The signal state steers the screen: it starts as loading and ends as
 * success or as one of three failures. Signing itself happens outside the app, so finishIfSigned
 * asks the host about it and moves on once the answer is yes.
 */
import { Component, inject, signal } from '@angular/core';
import { linkTarget } from '@core/directives/linkTarget';
import { NuvBar } from '@core/directives/nuvBar';
import { InAppBrowser } from '@core/services/inAppBrowser';
import { Screen } from '@navigation/screen';
import dayjs from 'dayjs';
import { LendingFooter } from '../../directives/lendingFooter';
import { LendingNotice } from '../../directives/lendingNotice';
import { LendingWait } from '../../directives/lendingWait';
import { lendingMoves } from '../../services/lendingMoves';
import { lendingProperties } from '../../services/lendingProperties';
import { ServiceLending } from '../../services/serviceLending';
import { pollStatus } from '../../services/statusPolling';

/** The member waits for the loan documents and signs them on a partner's page, in the in-app browser. */
@Component({
  selector: 'nuv-lending-edoc',
  templateUrl: '../../html/edoc/lending-edoc.html',
  imports: [LendingFooter, LendingNotice, LendingWait, NuvBar],
})
export class LendingEDocController {
  private readonly $serviceLending = inject(ServiceLending);
  private readonly inAppBrowser = inject(InAppBrowser);
  private readonly screen = inject(Screen);
  private readonly moves = lendingMoves();
  private readonly eDocURL = signal('');

  readonly texts = lendingProperties('Lending.EDoc');
  readonly state = signal<'loading' | 'success' | 'failed' | 'timeout' | 'expired'>('loading');

  constructor() {
    // The statuses lead to the fetch or to failed. A fetch that throws is treated like documents
    // that could not be made.
    pollStatus(lendingProperties('Lending.ESign'), {
      statuses: {
        'e-documents-ready': () => this.getEDocument().catch(() => this.goToDocumentFailed()),
        'e-documents-failed': () => this.goToDocumentFailed(),
      },
      timeout: () => this.state.set('timeout'),
    });
    // The condition is read when it is needed, not now, and leaves out loading and success.
    this.moves.askAgainWhenShown(() => ['failed', 'timeout', 'expired'].includes(this.state()));
  }

  async openEDoc(): Promise<void> {
    const browser = this.inAppBrowser.open(this.eDocURL(), { location: false });
    // The message of an expired package fits: the documents could not be reached.
    if (!browser) return this.state.set('expired');
    // The check gives true once this screen is no longer shown, without asking the host. A failed
    // request counts as not signed, so it doesn't end the wait.
    void browser.unlessTold(() => !this.screen.isShown() || this.finishIfSigned().catch(() => false));
    await browser.closed;
    // The member may sign and close the page between two checks, so the host is asked once more.
    // Here a failure is not swallowed.
    await this.moves.orError(this.finishIfSigned());
  }

  private async getEDocument(): Promise<void> {
    const { eDocURL = '', expiryDate } = await this.$serviceLending.getESignDocument();
    const page = linkTarget(eDocURL);
    const isPage = page.opens === 'browser' || page.opens === 'host';
    // The null matters: dayjs reads undefined as the present moment but null as an invalid date,
    // which is after nothing. A package without an expiry date therefore counts as expired.
    const canBeSigned = isPage && dayjs(expiryDate ?? null).isAfter(dayjs());
    if (canBeSigned) this.eDocURL.set(page.address);
    this.state.set(canBeSigned ? 'success' : 'expired');
  }

  private goToDocumentFailed(): void {
    this.state.set('failed');
  }

  private async finishIfSigned(): Promise<boolean> {
    const { eDocSigned } = await this.$serviceLending.checkESignDocument();
    if (eDocSigned) await this.moves.go('app.lending.complete');
    return eDocSigned;
  }
}
