import { Injectable, signal } from '@angular/core';

export interface AlertContacts {
  readonly emails: readonly unknown[];
  readonly phones: readonly unknown[];
}

/** The alert that the member is adding or editing. The back button asks whether it has anywhere to be sent. */
@Injectable({ providedIn: 'root' })
export class SelectedAlert {
  private readonly held = signal<AlertContacts | undefined>(undefined);

  get contacts(): AlertContacts | undefined {
    return this.held();
  }

  setContacts(contacts: AlertContacts): void {
    this.held.set(contacts);
  }

  reset(): void {
    this.held.set(undefined);
  }
}
