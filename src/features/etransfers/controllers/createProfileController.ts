/*
 * Registers an Interac profile for a member who is in the middle of paying a request. On entry it
 * waits for the login and then loads proposed values into the fields that are still untouched.
 * Saving checks the form, sends the profile and ends in one of three states: created holds the
 * profile, errors holds a refusal, or isUnanswered marks a lost answer. The flow it injects
 * belongs to the payment, and its request is loaded again before the member returns to it.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { formatPhone } from '@common/formatPhone';
import { loadable } from '@common/loadable';
import { onBack } from '@common/onBack';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { LockToggle } from '@core/directives/lockToggle';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvDialog } from '@core/directives/nuvDialog';
import { NuvIcon } from '@core/directives/nuvIcon';
import { REVIEW } from '@core/directives/nuvReview';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { RichText } from '@core/directives/richText';
import { ZqMaxLength } from '@core/directives/zqMaxLength';
import { ZqMErrorBox } from '@core/directives/zqMErrorBox';
import { FORM, complaints, editing, required, when } from '@core/forms';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { refusalOf } from '@core/services/refusal';
import { SdkLoginStatusService } from '@core/services/sdkLoginStatusService';
import { resolved } from '@navigation/resolved';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { EtransfersService, NewProfile } from '../services/EtransfersService';
import { ProfileForm, profileFaults } from '../services/profileRules';
import { FulfillMoneyRequestController } from './FulfillMoneyRequestController';

const NOT_SIGNED_IN = 401;

/** A member whom Interac does not know yet makes a profile, and goes back to the request. */
@Component({
  selector: 'nuv-create-profile',
  templateUrl: '../html/create-etransfer-profile.html',
  styles: ':host ::ng-deep .interac { font-style: italic; }',
  imports: [FORM, REVIEW, LockToggle, NuvBar, NuvDialog, NuvIcon, NuvUnanswered, RichText, ZqMaxLength, ZqMErrorBox],
})
export class CreateProfileController implements ScreenLifecycle {
  private readonly flow = inject(FulfillMoneyRequestController);
  private readonly EtransfersService = inject(EtransfersService);
  private readonly $sdkLoginStatusService = inject(SdkLoginStatusService);
  private readonly $state = inject(StateService);

  readonly texts = resolved<Properties>('TextProperties');
  readonly formatPhone = formatPhone;
  readonly formData = signal<ProfileForm>({ contactName: '', emailAddress: '', mobilePhoneNumber: '' });
  /**
   * While locked is true the phone number is required and the profile is sent with
   * notificationIndicator "2"; otherwise with "0".
   */
  readonly notificationLocked = signal({ locked: false });
  readonly errors = complaints(this.formData);
  /** The answer to the profile was lost. */
  readonly isUnanswered = signal(false);
  /**
   * Stays undefined until the host has accepted the profile; goBack empties it again.
   */
  readonly created = signal<NewProfile | undefined>(undefined);

  readonly form = editing(this.formData, {
    contactName: [required],
    emailAddress: [required],
    mobilePhoneNumber: [when(() => this.notificationLocked().locked, required)],
  });
  /** Without the host's proposal the member fills the fields in. */
  private readonly prefill = loadable(() => this.EtransfersService.getPrepopProfile(), {
    // The answer may arrive after the member has begun to type, so only a pristine field is
    // filled. The phone number is not part of the proposal.
    answered: (known) => {
      for (const field of ['contactName', 'emailAddress'] as const) {
        if (this.form.controls[field].pristine) this.formData.update((form) => ({ ...form, [field]: known[field] }));
      }
    },
  });
  /**
   * Needs a changed field, a valid form and no save under way. It reads createProfile, which is
   * declared further down; that works because a computed runs only when it is first read.
   */
  readonly canSave = computed(() => {
    const isChanged = Object.keys(this.form.controls).some((name) => this.form.field(name)?.dirty);
    return isChanged && this.form.isValid() && !this.createProfile.running();
  });

  readonly createProfile = oneAtATime(async () => {
    const byPhone = this.notificationLocked().locked;
    // The lock is read once above, so the check and the indicator sent to the host agree even if
    // it is toggled meanwhile.
    const faults = profileFaults(this.formData(), byPhone);
    // With no faults this sets an empty list, which also clears the refusal of an earlier attempt.
    this.errors.set(faults.map(({ field, fault }) => ({ field, message: this.errorText(fault) })));
    this.form.scrollToProblems();
    if (faults.length) return;

    this.isUnanswered.set(false);
    const profile: NewProfile = { ...this.formData(), notificationIndicator: byPhone ? '2' : '0' };
    try {
      await this.EtransfersService.registerProfile(profile);
      this.created.set(profile);
    } catch (error) {
      // A refusal that surely changed nothing is shown as an error. Any other failure may have
      // left a profile behind, so it is marked as unanswered and not as failed.
      if (!mayHaveActed(error)) return this.errors.set([{ message: this.refusalText(error) }]);
      this.isUnanswered.set(true);
      // If it was made, the way back leads to the request.
      void this.flow.reloadTransactionData();
    }
  });

  constructor() {
    if (!this.flow.requestReferenceNumber) this.errors.set([{ message: this.errorText('missingRequestId') }]);
    onBack(
      () => this.$state.go('app.home'),
      () => this.created() !== undefined,
    );
  }

  onEnter(): void {
    // The proposal is asked for only once the login has completed.
    void this.$sdkLoginStatusService.waitForLogin().then(() => this.prefill.load());
  }

  goBack(): void {
    this.created.set(undefined);
    // Not awaited: the first step is opened while the request is still loading.
    void this.flow.reloadTransactionData();
    this.flow.toStep1();
  }

  /**
   * Only the first code is shown: with the codes 12 and 34 the text ends in "( Code:12 )". Without
   * codes the general text stands alone.
   */
  private refusalText(error: unknown): string {
    const { status, errorCodes } = refusalOf(error);
    if (status === NOT_SIGNED_IN) return this.errorText('notLoggedIn');
    const code = errorCodes.length ? `( Code:${errorCodes[0]} )` : '';
    return this.errorText('generalServerError') + code;
  }

  private errorText(name: string): string {
    // A name without a text of its own falls back to the unknownError text.
    return (
      this.texts.getText(`CreateProfile.ErrorMessage.${name}`) ||
      this.texts.get('CreateProfile.ErrorMessage.unknownError')
    );
  }
}
