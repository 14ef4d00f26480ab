import { Component, inject, signal } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { escapeMarkup } from '@common/escapeMarkup';
import { Properties } from '@common/properties';
import { isPartial } from '@common/shape';
import { spoken } from '@common/spoken';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { Problem } from '@core/forms/problem';
import { NuvBar } from '@core/services/appBar';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { NuvTransition } from '@core/services/nuvTransition';
import {
  AutodepositRegistration,
  EtransfersAccount,
  EtransfersService,
  lastingBack,
  settingLauncher,
} from '@features/etransfers/nuv-EtransfersService';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { ZqMAutodepositEmailSelectorController } from '../directives/ZqMAutodepositEmailSelectorController';
import { hostMessage, ownMessage } from '../services/failureMessages';

interface Listed extends AutodepositRegistration {
  readonly isAccountMissing?: boolean;
}

/** The member's registered addresses, to be moved, deleted or added to. */
@Component({
  selector: 'nuv-autodeposit',
  templateUrl: '../html/autodeposit.html',
  styleUrl: '../html/autodeposit.css',
  imports: [NuvBar, NuvIcon, NuvLeftOut, NuvUnanswered, ZqMAutodepositEmailSelectorController, ZqMErrorBox],
})
export class AutodepositController implements ScreenLifecycle {
  private readonly EtransfersService = inject(EtransfersService);
  private readonly $state = inject(StateService);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly busy = busyCover();
  private readonly launch = settingLauncher();

  readonly texts = resolved<Properties>('TextProperties');
  readonly spoken = spoken;
  readonly isFirstLoadDone = signal(false);
  /** Those of the last read that succeeded. */
  readonly registrations = signal<readonly Listed[] | undefined>(undefined);
  readonly accounts = signal<readonly EtransfersAccount[]>([]);
  readonly errors = signal<readonly Problem[]>([]);
  readonly isUnanswered = signal(false);
  readonly deleteMode = signal(false);

  constructor() {
    lastingBack(() => this.launch('Autodeposit.EtransfersFeature'));
    onViewLoaded('AutodepositController - Autodeposit Settings', 'Autodeposit', () => {
      this.errors.set([]);
      this.nuvTransition.transitionEnd();
    });
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    void this.load();
  }

  addEmail(): void {
    this.$state.go('app.autoAddEmail.step1', { firstRegistration: !this.registrations()?.length });
  }

  update(registration: AutodepositRegistration, { accountId }: EtransfersAccount): void {
    void this.change(this.EtransfersService.updateAutodepositRegistration(accountId, registration));
  }

  delete(registration?: AutodepositRegistration): void {
    this.deleteMode.set(false);
    if (registration) void this.change(this.EtransfersService.deleteAutodepositRegistration(registration));
  }

  private async load(): Promise<void> {
    const [registrations, accounts] = await Promise.allSettled([
      this.EtransfersService.getAutodepositRegistrations(),
      this.EtransfersService.getCreditableAccounts(),
    ]);
    const generic = this.texts.get('Autodeposit.ErrorMessage.GenericNetworkError');
    const messages = new Set<string>();

    if (registrations.status === 'rejected') messages.add(ownMessage(registrations.reason) ?? generic);
    if (accounts.status === 'rejected') messages.add(generic);
    messages.forEach((message) => this.say(message));

    if (accounts.status === 'fulfilled') this.accounts.set(accounts.value.getAccounts());
    if (registrations.status === 'fulfilled') this.list(registrations.value);
    this.isFirstLoadDone.set(true);
  }

  /** A change that failed may have been made all the same, so the list is read again either way. */
  private async change(request: Promise<void>): Promise<void> {
    this.errors.set([]);
    this.isUnanswered.set(false);
    await request.catch((failure: unknown) => {
      if (mayHaveActed(failure)) this.isUnanswered.set(true);
      else this.say(hostMessage(failure));
    });
    try {
      this.list(await this.busy(this.EtransfersService.getAutodepositRegistrations()));
    } catch (failure) {
      this.say(ownMessage(failure));
    }
  }

  private list(registrations: readonly AutodepositRegistration[]): void {
    const listed = registrations.map((one): Listed => (this.lacksAccount(one) ? this.withoutAccount(one) : one));
    this.registrations.set(listed);
    for (const { emailAddress } of listed.filter(({ isAccountMissing }) => isAccountMissing)) {
      this.say(this.texts.get('Autodeposit.ErrorMessage.accountNotAvailable', [escapeMarkup(emailAddress)]));
    }
  }

  /** With no accounts to go by, or not all of them, none is called missing. */
  private lacksAccount({ accountId }: AutodepositRegistration): boolean {
    const accounts = this.accounts();
    const isComplete = accounts.length > 0 && !isPartial(accounts);
    return isComplete && !accounts.some((account) => account.accountId === accountId);
  }

  private withoutAccount(registration: AutodepositRegistration): Listed {
    return {
      ...registration,
      isAccountMissing: true,
      accountName: this.texts.get('Autodeposit.AccountName.noAccount'),
      status: registration.status && { message: this.texts.get('Autodeposit.AccountStatus.notActive') },
    };
  }

  private say(message?: string): void {
    if (message) this.errors.update((errors) => [...errors, { message }]);
  }
}
