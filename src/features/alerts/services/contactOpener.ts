import { inject } from '@angular/core';
import { asItIsNow } from '@core/asItIsNow';
import { ContactMoves } from './contactMoves';
import { ContactReference } from './contacts';
import { SelectedAlert } from './selectedAlert';
import { ServiceAlert } from './serviceAlert';

/** For a list of contacts: opens one as it is now. Call it while a screen or a part of one is constructed. */
export function contactOpener(): (listed: ContactReference) => Promise<void> {
  const $serviceAlert = inject(ServiceAlert);
  const $selectedAlert = inject(SelectedAlert);
  const moves = new ContactMoves();

  const newest = asItIsNow(
    async (): Promise<readonly ContactReference[]> => {
      await $serviceAlert.refresh();
      $selectedAlert.dropMissing($serviceAlert.contacts());
      return $serviceAlert.contacts();
    },
    ({ type, id }) => `${type} ${id}`,
  );
  return async (listed) => {
    const contact = await newest(listed);
    if (contact) moves.viewContactInfo(contact);
  };
}
