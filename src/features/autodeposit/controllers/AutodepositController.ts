/*
 * Shows the registered addresses with their accounts and carries out the changes to them. The
 * registrations and the creditable accounts are loaded separately, and listed joins them by
 * marking a registration whose account is not among the accounts. update and delete both go
 * through change, which waits for the request, notes how it failed, if it did, and reads the
 * registrations again. The messages for the member are gathered in errors from the last refusal,
 * the failed loads and the missing accounts.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { busyCover } from '@common/busyCover';
import { escapeMarkup } from '@common/escapeMarkup';
import { LoadState, loadable } from '@common/loadable';
import { onResume } from '@common/onResume';
import { Properties } from '@common/properties';
import { isPartial } from '@common/shape';
import { spoken } from '@common/spoken';
import { onViewLoaded } from '@common/viewLoaded';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvLeftOut } from '@core/directives/nuvLeftOut';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { Problem } from '@core/forms/problem';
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

/**
 * The mark exists only in what is displayed. A registration with its account in place does not
 * carry it.
 */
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

  readonly accounts = loadable(async () => (await this.EtransfersService.getCreditableAccounts()).getAccounts());
  private readonly registrations = loadable(() => this.EtransfersService.getAutodepositRegistrations());
  /**
   * An empty list counts as loaded, since an empty array is truthy. A failure counts too, or one
   * lost list would hold up the first display for good.
   */
  readonly isFirstLoadDone = computed(() =>
    [this.accounts, this.registrations].every((list) => list.value() || list.failed()),
  );
  /**
   * Worked out from both lists, so a registration that arrives before the accounts is shown plain
   * at first and is marked later if need be.
   */
  readonly listed = computed(() =>
    this.registrations.value()?.map((one): Listed => (this.lacksAccount(one) ? this.withoutAccount(one) : one)),
  );

  /** Why the last change was refused. */
  private readonly refusal = signal<string | undefined>(undefined);
  readonly errors = computed((): Problem[] => {
    const generic = this.texts.get('Autodeposit.ErrorMessage.GenericNetworkError');
    const missing = this.listed()?.filter(({ isAccountMissing }) => isAccountMissing) ?? [];
    // A failed reload is not reported in general terms while an earlier list is still there to
    // show.
    const isLacking = (list: LoadState<unknown>) => list.failed() && !list.value();
    // The set keeps the order and drops repeats: if both lists are lacking, the general message
    // appears once. A message of the host's own about the registrations comes through even when an
    // earlier list is still shown. The address is escaped because it is put into a text that may
    // be read as markup.
    const messages = new Set([
      this.refusal(),
      ownMessage(this.registrations.error()) ?? (isLacking(this.registrations) && generic),
      isLacking(this.accounts) && generic,
      ...missing.map(({ emailAddress }) =>
        this.texts.get('Autodeposit.ErrorMessage.accountNotAvailable', [escapeMarkup(emailAddress)]),
      ),
    ]);
    return [...messages].flatMap((message) => (message ? { message } : []));
  });
  readonly isUnanswered = signal(false);
  readonly deleteMode = signal(false);

  constructor() {
    lastingBack(() => this.launch('Autodeposit.EtransfersFeature'));
    onViewLoaded('AutodepositController - Autodeposit Settings', 'Autodeposit', () => {
      // A refusal belongs to a change made earlier, and is not carried over when the view is
      // loaded again.
      this.refusal.set(undefined);
      this.nuvTransition.transitionEnd();
      this.load();
    });
    // An address is confirmed by a link in an e-mail, which is mostly read on the same device.
    onResume(() => this.load());
  }

  onEnter(): void {
    this.nuvTransition.transitionEnd();
    this.load();
  }

  addEmail(): void {
    // With no address listed, the next screen is told that this is the first registration, and may
    // then fill in the address from the profile.
    this.$state.go('app.autoAddEmail.step1', { firstRegistration: !this.listed()?.length });
  }

  update(registration: AutodepositRegistration, { accountId }: EtransfersAccount): void {
    void this.change(this.EtransfersService.updateAutodepositRegistration(accountId, registration));
  }

  delete(registration?: AutodepositRegistration): void {
    // Delete mode ends whether or not a registration was given, so calling this with none simply
    // leaves the mode.
    this.deleteMode.set(false);
    if (registration) void this.change(this.EtransfersService.deleteAutodepositRegistration(registration));
  }

  private load(): void {
    void this.accounts.load();
    void this.registrations.load();
  }

  /** A change that failed may have been made all the same, so the list is read again either way. */
  private async change(request: Promise<void>): Promise<void> {
    // The notes of the last change are cleared first, so that an old outcome does not stand beside
    // the new one. The request itself is already under way when it is passed in.
    this.refusal.set(undefined);
    this.isUnanswered.set(false);
    // The catch settles the failure here, so the await does not throw and the reading below is
    // reached.
    await request.catch((failure: unknown) => {
      // The two notes exclude each other: a lost answer leaves the outcome open, while a refusal
      // has a reason to show.
      if (mayHaveActed(failure)) this.isUnanswered.set(true);
      else this.refusal.set(hostMessage(failure));
    });
    // Only the registrations are read again, as the change concerns them and not the accounts.
    await this.busy(this.registrations.load());
  }

  /** With no accounts to go by, or not all of them, none is called missing. */
  private lacksAccount({ accountId }: AutodepositRegistration): boolean {
    // Accounts that have not loaded count as an empty list, which is not complete. With accounts 1
    // and 2 fully known, a registration for account 3 lacks its account. If the list is only
    // partial, account 3 may be among the rest and is not marked.
    const accounts = this.accounts.value() ?? [];
    const isComplete = accounts.length > 0 && !isPartial(accounts);
    return isComplete && !accounts.some((account) => account.accountId === accountId);
  }

  private withoutAccount(registration: AutodepositRegistration): Listed {
    // Makes a copy, so the loaded registration stays as it was. A status is replaced only where
    // there was one.
    return {
      ...registration,
      isAccountMissing: true,
      accountName: this.texts.get('Autodeposit.AccountName.noAccount'),
      status: registration.status && { message: this.texts.get('Autodeposit.AccountStatus.notActive') },
    };
  }
}
