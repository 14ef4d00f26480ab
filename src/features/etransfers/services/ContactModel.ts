/*
 * Describes the shape of a contact in the host's answer and wraps a parsed one with methods for
 * its name and its addresses.
 */
import { escapeMarkup } from '@common/escapeMarkup';
import { formatPhone } from '@common/formatPhone';
import { id, lenient, record, rows, shownText, text } from '@common/shape';

export const contact = record({
  id,
  name: lenient(record({ registrationName: shownText })),
  notificationPreferences: lenient(rows(record({ type: text, destination: text }))),
});

/** Somebody from whom the member may request money. */
export class ContactModel {
  constructor(private readonly given: ReturnType<typeof contact>) {}

  get id(): string | number {
    return this.given.id;
  }

  /**
   * Gives empty text, never undefined, when the contact has no name.
   */
  getAliasName(): string {
    return this.given.name?.registrationName ?? '';
  }

  getEmails(): string[] {
    return this.destinations('EMAIL');
  }

  getSMSes(): string[] {
    return this.destinations('SMS');
  }

  /** Markup: the first address, and below it the first number. */
  getNotificationDisplay(): string {
    // Taking a slice and not the first element leaves an empty list when there is no address, so a
    // contact with only a number gets no stray line break.
    const email = this.getEmails().slice(0, 1).map(escapeMarkup);
    const phone = this.getSMSes().slice(0, 1).map(formatPhone);
    return [...email, ...phone].join('<br>');
  }

  /**
   * Keeps the host's order, which decides the address and number that are displayed.
   */
  private destinations(wanted: 'EMAIL' | 'SMS'): string[] {
    return (this.given.notificationPreferences ?? [])
      .filter(({ type }) => type === wanted)
      .map(({ destination }) => destination);
  }
}
