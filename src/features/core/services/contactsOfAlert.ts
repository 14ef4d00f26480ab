import { Injectable } from '@angular/core';
import { memberValue } from '@common/signInPeriod';

/** How many contacts the alert under edit can go to. The alerts keep it up to date, and the back button asks it. */
@Injectable({ providedIn: 'root' })
export class ContactsOfAlert {
  readonly count = memberValue(0);
}
