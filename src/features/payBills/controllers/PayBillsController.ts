/*
 * Collects the account, payee, amount and timing of a payment in form data owned by a shared
 * service, so they outlast this screen while the member visits a selection list or the
 * confirmation. Construction either resets that data or merges in a choice brought back by the
 * route, and entering the screen then loads settings, accounts and payees. Labels, problems and
 * the permission to pay are all computed from these signals.
 */
import { Component, computed, inject } from '@angular/core';
import { loadable } from '@common/loadable';
import { dayText } from '@common/localDay';
import { currencyText } from '@common/money';
import { Properties } from '@common/properties';
import { spoken, withFrench } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvListState } from '@core/directives/nuvListState';
import { TABS } from '@core/directives/nuvTabs';
import { Choice, FORM, editing, min, required, rule, whileShown } from '@core/forms';
import { DatePicker } from '@core/services/datePicker';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { NuvTransition } from '@core/services/nuvTransition';
import { NavigationHistory } from '@navigation/history';
import { resolved } from '@navigation/resolved';
import { Screen } from '@navigation/screen';
import { ScreenLifecycle } from '@navigation/state';
import { StateService } from '@uirouter/core';
import { PayBillsDatePicker } from '../directives/payBillsDatePicker';
import { PayBillsModalSelect, SelectType } from '../directives/payBillsModalSelect';
import { BillPayAccount, Payee, distinctMemberships, distinctPayees } from '../services/billRecords';
import { frequencies } from '../services/frequency';
import { PayBillForm, Timing, isPayableAmount } from '../services/payment';
import { SCHEDULED_PAGE } from '../services/scheduledPage';
import { ServiceBillPayment } from '../services/serviceBillPayment';
import { ServicePayBillsFormData } from '../services/servicePayBillsFormData';

const words = withFrench({
  'The amount must be more than $0.': 'Le montant doit être supérieur à 0\u00a0$.',
  'The number must be 1 or more.': 'Le nombre doit être 1 ou plus.',
});

/** The member says from where, to whom, how much and when. */
@Component({
  selector: 'nuv-pay-bills',
  templateUrl: '../html/pay-bills.html',
  imports: [FORM, TABS, NuvBar, NuvListState, PayBillsDatePicker, PayBillsModalSelect],
})
export class PayBillsController implements ScreenLifecycle {
  private readonly $serviceBillPayment = inject(ServiceBillPayment);
  private readonly $servicePayBillsFormData = inject(ServicePayBillsFormData);
  private readonly $state = inject(StateService);
  private readonly history = inject(NavigationHistory);
  private readonly datePicker = inject(DatePicker);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);
  private readonly nuvTransition = inject(NuvTransition);
  private readonly screen = inject(Screen);

  readonly texts = resolved<Properties>('TextProperties');
  readonly frequencies = { adverb: frequencies('adverb'), noun: frequencies('noun') };
  /**
   * Only the amount is kept: "$0.00" becomes "0.00", and the trim removes the space left over when
   * the sign stands apart from the number.
   */
  readonly zero = computed(() => currencyText(0).replace('$', '').trim());

  readonly settings = loadable(() => this.$serviceBillPayment.getConfigData());
  readonly accounts = loadable(() => this.$serviceBillPayment.getAccounts());
  /**
   * Once a list arrives, renewPayee matches the chosen payee against it.
   */
  readonly payees = loadable(() => this.loadPayees(), {
    answered: (payees) => this.renewPayee(payees),
  });

  /**
   * The service's accessor itself is kept, not its present value, so every read of data() sees the
   * latest form. The timing below works the same way.
   */
  readonly data = this.$servicePayBillsFormData.getFormData;
  readonly timing = this.$servicePayBillsFormData.getFrequencyTypeOptions;
  /**
   * The form gets no copy of its own. Reads come from the service's data and writes go through
   * change, so what is typed is already stored when the member leaves the screen.
   */
  readonly form = editing(
    Object.assign(() => this.data(), { set: (data: PayBillForm) => this.change(data) }),
    {
      fromAccount: [required],
      payee: [required],
      amount: [rule('pattern', isPayableAmount)],
      entryDate: [required],
      frequency: [whileShown(required, min(1))],
      frequencyType: [whileShown(required)],
      expiryDate: [whileShown(required)],
    },
  );
  readonly problems = computed(() => {
    const problems = [
      { field: 'amount', message: words('The amount must be more than $0.') },
      { field: 'frequency', message: words('The number must be 1 or more.') },
    ];
    // A field is reported only after it was touched, so a fresh form opens without messages. An
    // amount of 0 that the member has entered and left is reported.
    return problems.filter(({ field }) => this.form.field(field)?.touched && this.form.field(field)?.invalid);
  });
  /**
   * Loading the payees includes the settings and the accounts, so a payee list also stands for
   * those two having loaded.
   */
  readonly canPay = computed(() => !!this.payees.value() && this.form.isValid());

  readonly accountLabel = computed(() => {
    if (this.accounts.value()?.length === 0) return spoken('No accounts');
    const account = this.data().fromAccount;
    return (account && (account.description || account.number)) ?? this.texts.get('selectAccount.label');
  });
  readonly payeeLabel = computed(() => {
    const hasNone = this.payees.value()?.length === 0;
    const { payee } = this.data();
    const chosen = payee && (payee.description || payee.vendorAccountNumber);
    return chosen ?? this.texts.get(hasNone ? 'noPayee.text' : 'selectPayee.label');
  });
  readonly timings = computed((): Choice<Timing>[] => {
    // Before the settings arrive both flags are undefined, so recurring payments aren't offered
    // and "now" shows its plain label.
    const { showsDateForNow, offersRecurring } = this.settings.value() ?? {};
    // There is a single entry date, and it belongs to the timing in use. With "later" chosen, that
    // option shows the date while "now" falls back to its text.
    const dateFor = (timing: Timing): string => (this.timing() === timing ? this.data().entryDate : '');
    const once: Choice<Timing>[] = [
      { value: 'now', label: (showsDateForNow && dateFor('now')) || this.texts.get('now.label') },
      { value: 'later', label: dateFor('later') || this.texts.get('later.label') },
    ];
    return offersRecurring ? [...once, { value: 'recurring', label: this.texts.get('recurring.label') }] : once;
  });

  constructor() {
    // This has to come first, because resetting the form may change the timing that the next line
    // reads.
    this.takeChoice(resolved('type'), resolved('data'));
    // The date for "now" is set again at each visit, so a form left open past midnight doesn't
    // keep yesterday's day. A date picked for "later" is left alone.
    if (this.timing() === 'now') void this.setEntryDate('now');
  }

  onEnter(): void {
    this.history.clear();
    this.nuvTransition.transitionEnd();
    // One call is enough, since loading the payees loads the settings and the accounts first.
    void this.payees.load();
  }

  async setEntryDate(timing: Timing): Promise<void> {
    this.$servicePayBillsFormData.setFrequencyTypeOptions(timing);
    // "Now" takes today's date at once and "recurring" empties the field. For "later" the previous
    // date stays until another one is picked.
    if (timing !== 'later') return this.change({ entryDate: timing === 'now' ? dayText(new Date()) : '' });

    const picked = await this.datePicker.pick(this.settings.value()?.minDate ?? new Date());
    // The picker may stay open while the member leaves the screen or picks another timing. Its
    // answer is then dropped, so it can't overwrite the date that belongs to the new timing.
    const isStillAsked = this.screen.isShown() && this.timing() === 'later';
    if (picked && isStillAsked) this.change({ entryDate: dayText(picked) });
  }

  payBillBtnClick(): void {
    if (this.canPay()) this.$state.go('app.payBills.confirm');
  }

  goToSchedule(): void {
    this.NuvLaunchAdaptor.launchNuvView({ ...SCHEDULED_PAGE });
  }

  private change(changes: Partial<PayBillForm>): void {
    this.$servicePayBillsFormData.setFormData(changes);
  }

  /** From one of the lists the form goes on, with or without a choice; else it starts afresh. */
  private takeChoice(type: SelectType | null, chosen: BillPayAccount | Payee | null): void {
    if (!type) this.$servicePayBillsFormData.resetForm();
    else if (chosen) this.change({ [type === 'account' ? 'fromAccount' : 'payee']: chosen });
  }

  /** The form is of use only with its settings, its accounts, and the payees of every membership. */
  private async loadPayees(): Promise<Payee[]> {
    // The accounts must be there before the payees can be requested, because they name the
    // memberships. Failures of these two loads are looked up in the loadables below.
    await Promise.all([this.settings.load(), this.accounts.load()]);
    const groups = this.accounts.value();
    // Throwing makes the payees fail too, with the accounts' error ahead of the settings'. An
    // empty account list passes this check: it leads to no requests and so to an empty list of
    // payees.
    if (!groups || this.settings.failed()) throw this.accounts.error() ?? this.settings.error();
    const lists = distinctMemberships(groups).map((membership) => this.$serviceBillPayment.getPayees(membership));
    // The lists are fetched together, and a single failed request fails them all, so a partial
    // list is never shown as complete.
    return distinctPayees(await Promise.all(lists));
  }

  /** The chosen payee may have been changed or deleted since. */
  private renewPayee(payees: readonly Payee[]): void {
    const chosen = this.data().payee;
    // The chosen payee is swapped for its newly loaded version with the same id. If it is gone, or
    // none was chosen, the field becomes null and the member has to choose.
    this.change({ payee: payees.find(({ id }) => id === chosen?.id) ?? null });
  }
}
