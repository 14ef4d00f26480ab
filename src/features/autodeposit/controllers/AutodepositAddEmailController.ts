/*
 * Runs the form on which an address is registered for autodeposit. On entry it loads the member's
 * profile, which may fill in the address, and the accounts to choose from. send checks the form,
 * registers the address and moves on to the receipt. Failed loads and refused input come together
 * in errors, while an answer that got lost is shown through isUnanswered, because the address may
 * be registered by then.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { FORM, Problem, complaints, editing, required, ticked } from '@core/forms';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { NuvTransition } from '@core/services/nuvTransition';
import { refusalOf } from '@core/services/refusal';
import {
  EtransfersAccount,
  EtransfersService,
  ZqMDepositAccountList,
} from '@features/etransfers/nuv-EtransfersService';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { backToSettings } from '../services/backToSettings';
import { isEmail } from '../services/emailForm';
import { ownMessage } from '../services/failureMessages';

/** The member registers an address, and names the account for what is sent to it. */
@Component({
  selector: 'nuv-autodeposit-add-email',
  templateUrl: '../html/add-email-step1.html',
  imports: [FORM, NuvBar, NuvSpinner, NuvUnanswered, ZqMDepositAccountList, ZqMErrorBox],
})
export class AutodepositAddEmailController implements ScreenLifecycle {
  private readonly EtransfersService = inject(EtransfersService);
  private readonly $state = inject(StateService);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly firstRegistration = resolved<boolean | null>('firstRegistration');

  readonly texts = resolved<Properties>('TextProperties');
  private readonly genericError = this.texts.get('Autodeposit.ErrorMessage.GenericNetworkError');

  readonly profile = loadable(() => this.EtransfersService.getInteracProfile(), {
    answered: ({ emailAddress }) => {
      // The profile's address is a suggestion for the first registration. The answer may arrive
      // after the member has begun to type, and a field that has been touched is not overwritten.
      const isWanted = this.firstRegistration && this.form.controls.email.pristine;
      if (isWanted) this.formData.update((form) => ({ ...form, email: emailAddress }));
    },
  });
  readonly accounts = loadable(async () => (await this.EtransfersService.getCreditableAccounts()).getAccounts());
  readonly isUnanswered = signal(false);
  readonly formData = signal({
    email: '',
    account: null as EtransfersAccount | null,
    acknowledgesEmail: false,
    acknowledgesTransfer: false,
  });
  private readonly complaints = complaints(this.formData);
  readonly errors = computed((): readonly Problem[] => {
    // Both loads can fail with the same general message, and the set then shows it once. A load
    // that has not failed puts false in the set, which is filtered out below.
    const reasons = new Set([
      this.profile.failed() && (ownMessage(this.profile.error()) ?? this.genericError),
      this.accounts.failed() && this.genericError,
    ]);
    const ofLoads = [...reasons].flatMap((message) => (message ? { message } : []));
    return [...ofLoads, ...this.complaints()];
  });
  readonly form = editing(this.formData, {
    email: [required],
    account: [required],
    acknowledgesEmail: [ticked],
    acknowledgesTransfer: [ticked],
  });

  readonly send = oneAtATime(async () => {
    const { account } = this.formData();
    // The trimmed address is the one that is checked, registered and passed to the receipt. The
    // form keeps what was typed.
    const email = this.formData().email.trim();
    // The notice from an earlier try goes before the new one starts.
    this.isUnanswered.set(false);
    this.complaints.set(this.problemsOf(email, account));
    // Comes after the complaints are set, so that there is something to scroll to, and before the
    // return that ends a refused try.
    this.form.scrollToProblems();
    // problemsOf looks at the address and the account only. The two boxes to be ticked are covered
    // by form.invalid. The test of account also assures the compiler that it is not null below.
    if (!account || this.complaints().length || this.form.invalid) return;
    try {
      await this.EtransfersService.addAutodepositRegistration(email, account.accountId);
      this.$state.go('app.autoAddEmail.receipt', { email });
    } catch (failure) {
      // After a lost answer the address may be registered, so no refusal is shown. Otherwise the
      // host's own message is used, or the general one where that is empty.
      if (mayHaveActed(failure)) this.isUnanswered.set(true);
      else this.complaints.set([{ message: refusalOf(failure).errorMessage || this.genericError }]);
    }
  });

  constructor() {
    backToSettings();
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    // The two loads run side by side and are not waited for. Their failures show up in errors.
    void this.profile.load();
    void this.accounts.load();
  }

  private problemsOf(email: string, account: EtransfersAccount | null): Problem[] {
    // Keeps the names of the fields that are wrong: a bad address with an account chosen leaves
    // just "email". The name serves both to place the complaint and to find its text, as in
    // "Autodeposit.ErrorMessage.email", so the keys here must match both.
    const wrong = Object.entries({ email: !isEmail(email), account: !account }).filter(([, isWrong]) => isWrong);
    return wrong.map(([field]) => ({
      field,
      message: this.texts.getText(`Autodeposit.ErrorMessage.${field}`) || 'Unknown Error',
    }));
  }
}
