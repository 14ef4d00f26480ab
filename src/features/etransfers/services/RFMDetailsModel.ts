import { date, lenient, number, record, text } from '@common/shape';

const details = record({
  amount: number,
  dueDate: lenient(date),
  invoiceNumber: lenient(text),
  requestorMessage: lenient(text),
  requestorName: lenient(
    record({
      registrationName: lenient(text),
      legalName: lenient(
        record({
          businessName: lenient(record({ companyName: lenient(text) })),
          retailName: lenient(record({ firstName: lenient(text), lastName: lenient(text) })),
        }),
      ),
    }),
  ),
});

/** A request for money that the member has received. Whoever sent it chose all of its texts. */
export class RFMDetailsModel {
  readonly request: ReturnType<typeof details>;

  constructor(answer: unknown) {
    this.request = details(answer);
  }

  /** The legal name: the company's, else the person's. */
  getName(): string {
    const { businessName, retailName } = this.request.requestorName?.legalName ?? {};
    return businessName?.companyName || [retailName?.firstName, retailName?.lastName].filter(Boolean).join(' ');
  }

  getRegistrationName(): string {
    return this.request.requestorName?.registrationName || this.getName();
  }

  /** The legal name stands beside a registered one that differs, so that nobody passes for somebody else. */
  getRequestorName(): string {
    const [registered, legal] = [this.getRegistrationName(), this.getName()];
    if (!legal) return registered;
    return registered.toLowerCase() === legal.toLowerCase() ? legal : `${registered} (${legal})`;
  }
}
