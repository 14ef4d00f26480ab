import { inject } from '@angular/core';
import { Properties } from '@common/properties';
import { ErrorMessageModel } from '@core/directives/errorMessageModel';
import { NuvBarLeft } from '@core/directives/nuvBar';
import { ZqMPErrorMessage } from '@core/directives/zqMPErrorMessage';
import { NavigationHistory } from '@navigation/history';
import { resolved } from '@navigation/resolved';
import { StateService } from '@uirouter/core';
import { Logo } from '../directives/paymentLogo';
import { PAYMENT_PAGE } from './PaymentScreen';

/** What the template `payment-errors` uses. */
export const ERROR_PAGE = [PAYMENT_PAGE, NuvBarLeft, ZqMPErrorMessage] as const;

export interface ErrorAction {
  /** The key of the button's text. */
  readonly label: string;
  readonly run: () => unknown;
}

/** A screen that says what has gone wrong, and offers a way on. */
export abstract class PaymentErrorScreen {
  private readonly $state = inject(StateService);
  protected readonly history = inject(NavigationHistory);

  readonly texts = resolved<Properties>('_TextProperties');
  abstract readonly logo: Logo;
  abstract readonly error: ErrorMessageModel;
  /** Markup below the box. */
  readonly paragraph: string = '';
  /** The first one is the main one. */
  abstract readonly actions: readonly ErrorAction[];
  readonly hasBackButton: boolean = true;

  protected errorOf(titleKey: string, ...detailKeys: string[]): ErrorMessageModel {
    return { title: this.texts.get(titleKey), details: detailKeys.map((key) => this.texts.get(key)) };
  }

  protected goHome(label: string): ErrorAction {
    return { label, run: () => this.openAsRoot('app.home') };
  }

  protected openAsRoot(state: string, params = {}): void {
    this.history.nextIsRoot();
    this.$state.go(state, params);
  }
}
