/*
 * Opens a local form page in the in-app browser, posts the sign-on message from it to the partner,
 * and reports when the visit is over. Three routes lead to `showAccounts`: an address with
 * `SessionEnd`, the closing of the window, and `unlessTold`.
 */
import { Injectable, inject } from '@angular/core';
import { withFrench } from '@common/spoken';
import { isPartnerAddress } from '@core/services/browserWindow';
import { InAppBrowser } from '@core/services/inAppBrowser';
import { SignOn } from './serviceIft';

const words = withFrench({ 'Return to Online Banking': 'Retour aux services en ligne' });

/** The in-app browser, signed on to the partner's site. */
@Injectable({ providedIn: 'root' })
export class PartnerWindow {
  private readonly inAppBrowser = inject(InAppBrowser);

  /** Answers whether the hand-off has started. `showAccounts` is called when it is over, maybe more than once. */
  open({ samlString, acsUrli = '' }: SignOn, showAccounts: () => void): boolean {
    const opened = this.inAppBrowser.open('features/ift/html/iftForm.html', {
      hidden: false,
      location: false,
      hidenavigationbuttons: true,
      closebuttoncaption: words('Return to Online Banking'),
      closebuttoncolor: '#ffffff',
    });
    // Without a message and an accepted partner address nothing is posted, and false lets the
    // caller show its error.
    if (!opened || !samlString || !isPartnerAddress(acsUrli)) return false;

    const post = (): void =>
      void opened.postForm('iftForm', acsUrli, { samlMessage: samlString }).then(() => opened.show());
    // The form can be posted only once its page has loaded.
    opened.on('loadstop', post);
    opened.on('loadstart', (address) => {
      if (!address.includes('SessionEnd')) return;
      opened.close();
      showAccounts();
    });
    void opened.closed.then(showAccounts);
    void opened.unlessTold(showAccounts);
    return true;
  }
}
