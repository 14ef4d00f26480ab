import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { spoken, withFrench } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { BrowserWindow, isPartnerAddress } from '@core/services/browserWindow';
import { InAppBrowser } from '@core/services/inAppBrowser';
import { NuvTransition } from '@core/services/nuvTransition';
import { refusalOf } from '@core/services/refusal';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { Viewport } from '@core/services/viewport';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { ServiceQuibGrow } from '../services/serviceQuibGrow';

const FORM_PAGE = 'features/quibGrow/html/growForm.html';

const words = withFrench({
  Done: 'Terminé',
  'Please log in to open an account.': 'Veuillez vous connecter pour ouvrir un compte.',
});

/** Tells of opening an account, and takes the member to the partner's site, signed in. */
@Component({
  selector: 'nuv-quib-grow',
  templateUrl: '../html/landingpage.html',
  styles: '.picture { height: 8.25rem; }',
  imports: [NuvBar, NuvIcon, NuvSpinner],
})
export class QuibGrowController implements ScreenLifecycle {
  private readonly $serviceQuibGrow = inject(ServiceQuibGrow);
  private readonly viewport = inject(Viewport);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly inAppBrowser = inject(InAppBrowser);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly screen = inject(Screen);

  readonly texts = resolved<Properties>('_TextProperties');
  readonly loadingText = spoken('Loading');
  readonly points = [
    { picture: 'umbrella', key: 'Introduction.Points.1' },
    { picture: 'card', key: 'Introduction.Points.2' },
    { picture: 'chart', key: 'Introduction.Points.3' },
  ];
  /** When the check fails, the member counts as any other. */
  readonly profile = loadable(() => this.$serviceQuibGrow.checkKVRTUser());
  private readonly error = signal('');
  readonly message = computed(() =>
    this.$sdkLoginStatusService.isLoggedIn() ? this.error() : words('Please log in to open an account.'),
  );

  readonly sendForm = oneAtATime(async () => {
    try {
      const { assertion } = await this.$serviceQuibGrow.getSamlAuthToken();
      if (this.screen.isShown()) this.handOver(assertion);
    } catch (failure) {
      this.showError(refusalOf(failure).status);
    }
  });

  onEnter(): void {
    this.viewport.update();
    void this.profile.load();
    this.nuvTransition.transitionEnd();
  }

  private handOver(assertion: string | undefined): void {
    const endpoint = this.texts.get('Quib.URL');
    if (!assertion || !isPartnerAddress(endpoint)) return this.showError();
    const browser = this.inAppBrowser.open(FORM_PAGE, {
      hidden: true,
      location: true,
      closebuttoncaption: words('Done'),
      closebuttoncolor: '#ffffff',
    });
    if (!browser) return this.showError();
    this.error.set('');

    let isPosted = false;
    browser.on('loadstop', (address) => {
      // The partner's pages are reported too, and the assertion must not go into a form of theirs.
      if (isPosted || (address && !address.endsWith(FORM_PAGE))) return;
      isPosted = true;
      void this.post(browser, endpoint, assertion);
    });
  }

  private async post(browser: BrowserWindow, endpoint: string, SAMLResponse: string): Promise<void> {
    // The window would outlive a screen that the member has left meanwhile.
    const isSent = this.screen.isShown() && (await browser.postForm('myFormId', endpoint, { SAMLResponse }));
    if (isSent) return browser.show();
    browser.close();
    this.showError();
  }

  private showError(status = 0): void {
    const ofStatus = status && this.texts.get(`error.${status}`);
    this.error.set(ofStatus || this.texts.get('error.default'));
  }
}
