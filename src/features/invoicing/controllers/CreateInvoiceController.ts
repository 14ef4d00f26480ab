/*
 * Lets the member write the working invoice, which is shared with the screens for lines, customers
 * and the preview. The address decides whether that invoice is kept or reset, and whether a draft
 * has to be read from the host. On coming into view, setUp loads what is lacking and gives a new
 * invoice its default number, while logo and business arrive on their own. Saving first checks
 * that the draft is still open, then leaves a message for the dashboard. Previewing first has the
 * host confirm the number.
 */
import { Component, ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { answersInOrder } from '@common/answersInOrder';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { answerOf } from '@common/settled';
import { spoken } from '@common/spoken';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvIcon } from '@core/directives/nuvIcon';
import { NuvListState } from '@core/directives/nuvListState';
import { NuvTryAgain } from '@core/directives/nuvTryAgain';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { FORM, editing, maxLength, problems, rule } from '@core/forms';
import { DateValue, ZqMDatePicker } from '@core/forms/zqMDatePicker';
import { resolved } from '@navigation/resolved';
import { InvoiceDiscount } from '../directives/invoiceDiscount';
import { InvoiceLines } from '../directives/invoiceLines';
import { InvoiceParty } from '../directives/invoiceParty';
import { InvoiceTotals } from '../directives/invoiceTotals';
import { InvoiceDates, allowedDates } from '../rules/invoiceDates';
import { validateInvoiceNumber } from '../rules/validators';
import { StoredInvoice } from '../services/records';
import { RequestToPay } from '../services/requestToPay';
import { InvoicingScreen } from './InvoicingScreen';

/** The editor: the member writes a new invoice or changes a draft. */
@Component({
  selector: 'nuv-create-invoice',
  templateUrl: '../html/create.html',
  styleUrl: '../html/create.css',
  imports: [
    FORM,
    NuvBar,
    NuvIcon,
    NuvListState,
    NuvTryAgain,
    NuvUnanswered,
    ZqMDatePicker,
    ZqMErrorMessage,
    InvoiceDiscount,
    InvoiceLines,
    InvoiceParty,
    InvoiceTotals,
  ],
})
export class CreateInvoiceController extends InvoicingScreen {
  /** 0 for a new invoice, the id of a draft, or null to go on with the working invoice. */
  private readonly invoiceId = resolved<number | null>('invoiceId');
  private readonly requestToPay = inject(RequestToPay);
  private readonly businessOrder = answersInOrder();
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  /**
   * opensAnother runs while the fields are still being filled, so it may use only invoiceId and
   * what the base class has set. This field must stay below invoiceId.
   */
  readonly working = this.opensAnother()
    ? this.$serviceInvoicing.resetInvoiceData()
    : this.$serviceInvoicing.getInvoiceData();
  /** Opened by its address alone, the editor has nothing to go on with. */
  private readonly isNew = this.invoiceId === 0 || (this.invoiceId === null && !this.working.businessInfo());
  /**
   * A stored invoice that is no longer a draft goes to the preview instead of the editor. The 0
   * for null only satisfies the type in setUp, which loads when lacksDraft is true, and it is
   * false for null.
   */
  readonly draft = loadable(() => this.$serviceInvoicing.getInvoiceFromServer(this.invoiceId ?? 0), {
    answered: (stored) => (stored.invoiceStatus === 'DRAFT' ? this.openDraft(stored) : this.showAsSent(stored)),
  });
  /**
   * With 7 in the address and 0 in the working invoice this is true; once the working invoice
   * carries an id it is false. A new invoice, with 0 or null in the address, never lacks a draft.
   */
  readonly lacksDraft = computed(() => !!this.invoiceId && this.working.invoice().invoiceId === 0);
  readonly lacksBusiness = signal(false);
  readonly displayNewBusinessOverlay = signal(false);
  /** An invoice must not go on without the discount that its member means: one that could not be read is asked for again. */
  readonly lacksDiscount = computed(() => Number.isNaN(this.working.discountValue()));
  /**
   * An amount that could not be read switches the discount on too, so that the member gets to see
   * it.
   */
  readonly enableDiscount = signal(this.working.invoice().restInvoiceDiscount.amount !== 0 || this.lacksDiscount());
  readonly spoken = spoken;

  readonly form = editing(this.working.invoice, {
    invoiceNumber: [rule('invoiceNumber', (typed: string) => validateInvoiceNumber(typed, this.texts))],
    invoiceMemo: [maxLength(this.texts.getNumber('maxMemoLength'))],
  });
  readonly problems = problems(
    this.form,
    { invoiceNumber: 'invalidInvoiceNo', invoiceMemo: 'errorMsgMemo' },
    { once: 'changed' },
  );
  readonly selectedCustomerName = computed(() => this.working.invoice().customerName || this.texts.get('addCustomer'));
  /**
   * Sending needs a readable discount, a customer, at least one line and a valid number.
   */
  readonly disableSendEmailButton = computed(() => {
    const { lineItemList, invoiceNumber } = this.working.invoice();
    if (this.lacksDiscount()) return true;
    return !this.working.hasCustomer() || !lineItemList.length || !validateInvoiceNumber(invoiceNumber, this.texts);
  });

  /**
   * With false, the customer list lets the member choose a customer for this invoice.
   */
  readonly getCustomerList = oneAtATime(() => this.moves.openCustomers({ landingPageNav: false }));

  readonly loadBusinessAgain = oneAtATime(() => this.loadBusiness());

  readonly confirmBusinessInformation = oneAtATime(async () => {
    const business = this.working.businessInfo();
    if (!business) return;
    const saving = this.$serviceInvoicing.updateUserBusinessInfo({ ...business });
    if (!(await this.questions.succeedsOrTells('business', saving))) return;
    // Uses the same order that loadBusiness consults before taking over an answer, since a reading
    // begun before this save may still carry the old details.
    this.businessOrder.changed();
    this.displayNewBusinessOverlay.set(false);
  });

  readonly saveDraft = oneAtATime(async () => {
    // Saving writes over what the host has, so the check comes first. The invoice is built only
    // afterwards, from the state after that wait.
    if (!(await this.isStillOpen(this.working))) return;
    const invoice = this.working.constructInvoice();
    const saving = this.$serviceInvoicing.updateInvoice(invoice);
    const answered = await this.questions.answerOrTells('invoice', saving, 'errorDialogHeader');
    // Compared with undefined and not merely tested for falsehood, so an answer of 0 still counts
    // as saved.
    if (answered === undefined) return;
    // A new invoice has id 0 and takes the answered one: 0 with answer 58 gives 58, while draft 12
    // stays 12.
    const invoiceId = invoice.invoiceId || answered;
    this.requestToPay.remember(invoiceId, this.working.requested());
    const message = this.savedMessage(invoiceId);
    // Set before the move, because the dashboard is the screen that shows it and clears it.
    this.$serviceInvoicing.setNotificationMessage({ show: true, status: 'success', message });
    await this.moves.backToDashboard();
  });

  readonly previewInvoice = oneAtATime(async () => {
    const wanted = this.working.invoice().invoiceNumber;
    const confirmed = await this.busy(answerOf(this.$serviceInvoicing.updateInvoiceNumber(wanted)));
    // By now the shell may have opened another invoice.
    if (!confirmed || this.working.invoice().invoiceNumber !== wanted) return;
    // The number the host confirmed replaces the typed one before the preview opens.
    this.working.change({ invoiceNumber: confirmed.invoiceNumber });
    this.moves.open('app.invoicing-previewInvoice');
  });

  constructor() {
    super('CreateInvoiceController - Create Invoice', 'CreateInvoice');
  }

  /** Back from a line, the member finds the invoice where it was left. */
  override onEnter(): void {
    super.onEnter();
    // Comes after super.onEnter, which runs setUp. The position lives on the working invoice,
    // where onLeave put it.
    this.content().nativeElement.scrollTop = this.working.editorScrollTop;
  }

  onLeave(): void {
    this.working.editorScrollTop = this.content().nativeElement.scrollTop;
  }

  updateBusinessInformation(): void {
    // The dashboard sets this flag to true when it opens a screen, so its value tells the two ways
    // in apart.
    this.$serviceInvoicing.landingPageNav.set(false);
    this.moves.open('app.invoicing-updateBusiness');
  }

  updateDate(which: keyof InvoiceDates, picked: DateValue): void {
    // Both dates go through allowedDates together with today, so a change to one is judged along
    // with the other.
    this.working.invoiceDate.update((dates) => allowedDates({ ...dates, [which]: new Date(picked) }, new Date()));
  }

  addLineItem(): void {
    // The line has to be prepared before the move, since the next screen reads its index as it is
    // created.
    this.working.resetLineItemInfo();
    this.moves.open('app.invoicing-addLineItem');
  }

  editLineItem(index: number): void {
    this.working.editLineItem(index);
    this.moves.open('app.invoicing-addLineItem');
  }

  protected override setUp(): void {
    // What has gone out is final. The back button leads here after an e-mail that failed.
    if (!this.working.isDraft()) return void this.moves.backToDashboard();
    this.displayNewBusinessOverlay.set(false);
    // A loaded draft marks its number in openDraft. A new invoice waits for its default number, so
    // that the field is not marked while still unfilled; any other is marked at once.
    if (this.lacksDraft()) void this.draft.load();
    else if (this.isNew) void this.giveDefaultNumber().then(() => this.showNumberProblem());
    else this.showNumberProblem();
    void this.loadLogo();
    void this.loadBusiness();
  }

  private showNumberProblem(): void {
    this.form.controls.invoiceNumber.markAsDirty();
  }

  /** By its address: the invoice that was being written is another. */
  private opensAnother(): boolean {
    const { invoiceId, invoiceStatus } = this.$serviceInvoicing.getInvoiceData().invoice();
    // If the working draft is 12, an address with 0 or 15 opens another, while 12 or null goes on
    // with it.
    return invoiceStatus === 'DRAFT' && this.invoiceId !== null && this.invoiceId !== invoiceId;
  }

  private openDraft(draft: StoredInvoice): void {
    this.working.open(draft);
    this.enableDiscount.set(!!draft.restInvoiceDiscount);
    this.showNumberProblem();
  }

  private async giveDefaultNumber(): Promise<void> {
    const { invoiceId, invoiceNumber } = this.working.invoice();
    // A number already there, or a stored invoice, is left alone, so returning from another screen
    // does not renumber it.
    if (invoiceNumber || invoiceId) return;
    // Business id 0 is the new business for which the overlay is shown; its first invoice gets 1
    // without asking the host. This looks at what was known before this visit's own reading.
    if (this.working.businessInfo()?.businessId === 0) return this.working.proposeNumber('1');
    const next = await answerOf(this.$serviceInvoicing.updateInvoiceNumber(null));
    if (next) this.working.proposeNumber(next.invoiceNumber);
  }

  private async loadLogo(): Promise<void> {
    if (this.working.logo()) return;
    const logo = await answerOf(this.$serviceInvoicing.getInvoiceLogo());
    if (logo) this.working.logo.set(logo.imageData);
  }

  private async loadBusiness(): Promise<void> {
    const isNewest = this.businessOrder.ask();
    const business = await answerOf(this.$serviceInvoicing.getBusinessInfo());
    // A failed reading counts as a lack only if no business is known from earlier.
    this.lacksBusiness.set(!business && !this.working.businessInfo());
    // An answer overtaken by a later request is dropped, so it cannot replace newer details.
    if (!business || !isNewest()) return;
    this.working.businessInfo.set(business);
    // Only a new invoice is offered the default memo; a draft has its own.
    if (this.isNew) this.working.proposeMemo(business.defaultMemo ?? '');
    this.displayNewBusinessOverlay.set(business.businessId === 0);
  }

  private savedMessage(invoiceId: number): string {
    // An id of 0 is left out of the message.
    const draft = `${this.texts.get('invoiceDraftLabel')} ${invoiceId || ''}`;
    return `${this.texts.get('successMessageInvoiceChanged')} ${draft} ${this.texts.get('hasBeenSaved')}`;
  }
}
