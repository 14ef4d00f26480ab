import { Component, inject, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { NuvSpinner } from '@core/directives/nuvSpinner';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { FORM, Problem, editing, required, ticked } from '@core/forms';
import { NuvBar } from '@core/services/appBar';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { NuvTransition } from '@core/services/nuvTransition';
import { refusalOf } from '@core/services/refusal';
import {
  EtransfersAccount,
  EtransfersService,
  InteracProfile,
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

  readonly isLoading = signal(true);
  readonly profile = signal<InteracProfile | undefined>(undefined);
  readonly accounts = signal<readonly EtransfersAccount[] | undefined>(undefined);
  readonly errors = signal<readonly Problem[]>([]);
  readonly isUnanswered = signal(false);
  readonly formData = signal({
    email: '',
    account: null as EtransfersAccount | null,
    acknowledgesEmail: false,
    acknowledgesTransfer: false,
  });
  readonly form = editing(this.formData, {
    email: [required],
    account: [required],
    acknowledgesEmail: [ticked],
    acknowledgesTransfer: [ticked],
  });

  readonly send = oneAtATime(async () => {
    const { account } = this.formData();
    const email = this.formData().email.trim();
    this.isUnanswered.set(false);
    this.errors.set(this.problemsOf(email, account));
    this.form.scrollToProblems();
    if (!account || this.errors().length || this.form.invalid) return;
    try {
      await this.EtransfersService.addAutodepositRegistration(email, account.accountId);
      this.$state.go('app.autoAddEmail.receipt', { email });
    } catch (failure) {
      if (mayHaveActed(failure)) this.isUnanswered.set(true);
      else this.say(refusalOf(failure).errorMessage || this.genericError);
    }
  });

  constructor() {
    backToSettings();
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    void Promise.all([this.loadProfile(), this.loadAccounts()]).then(() => this.isLoading.set(false));
  }

  private async loadProfile(): Promise<void> {
    try {
      const profile = await this.EtransfersService.getInteracProfile();
      this.profile.set(profile);
      const isWanted = this.firstRegistration && this.form.controls.email.pristine;
      if (isWanted) this.formData.update((form) => ({ ...form, email: profile.emailAddress }));
    } catch (failure) {
      this.say(ownMessage(failure) ?? this.genericError);
    }
  }

  private async loadAccounts(): Promise<void> {
    try {
      this.accounts.set((await this.EtransfersService.getCreditableAccounts()).getAccounts());
    } catch {
      this.say(this.genericError);
    }
  }

  private problemsOf(email: string, account: EtransfersAccount | null): Problem[] {
    const wrong = Object.entries({ email: !isEmail(email), account: !account }).filter(([, isWrong]) => isWrong);
    return wrong.map(([field]) => ({
      field,
      message: this.texts.getText(`Autodeposit.ErrorMessage.${field}`) || 'Unknown Error',
    }));
  }

  /** Once, though both loads fail. */
  private say(message: string): void {
    this.errors.update((errors) => [...errors.filter((said) => said.message !== message), { message }]);
  }
}
