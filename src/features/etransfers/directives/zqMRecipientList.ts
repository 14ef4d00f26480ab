import { Component, inject, input } from '@angular/core';
import { escapeMarkup } from '@common/escapeMarkup';
import { PickItems } from '@core/directives/pickList';
import { PICKER } from '@core/forms/nuvPicker';
import { ValueControl } from '@core/forms/valueControl';
import { LaunchItem } from '@core/launchItem';
import { NuvLaunchAdaptor } from '@core/services/NuvLaunchAdaptor';
import { VIEW_TYPES } from '@nuv';
import { ContactModel } from '../services/ContactModel';
import { ContactsByKey } from '../services/ContactsModel';
import { EtransfersService } from '../services/EtransfersService';

const MANAGE_CONTACTS: LaunchItem = {
  feature: 'Interac',
  path: 'etransfer',
  serverPath: '/OnlineBanking/Transfers/InteracTransfers/ManageContacts/',
  featurePathType: VIEW_TYPES.VIEW_SERVER,
  authenticate: true,
};

/** A field for one of the member's Interac contacts. A member who has none is led to the host's page for making one. */
@Component({ selector: 'zq-m-recipient-list', templateUrl: './html/zq-m-recipient-list.html', imports: [PICKER] })
export class ZqMRecipientList extends ValueControl<ContactModel> {
  private readonly EtransfersService = inject(EtransfersService);
  private readonly NuvLaunchAdaptor = inject(NuvLaunchAdaptor);

  readonly groups = input.required<ContactsByKey>();
  readonly heading = input.required<string>();
  readonly placeholder = input<string>();
  readonly cellLabel = input.required<string>();
  readonly emailLabel = input.required<string>();

  /** Tells the template what a row holds. */
  readonly contacts: readonly ContactModel[] = [];
  readonly nameOf = (contact: ContactModel): string => escapeMarkup(contact.getAliasName());

  readonly items = async (): Promise<PickItems<ContactModel> | undefined> => {
    const groups = this.groups().length ? this.groups() : await this.askAgain();
    if (groups.length) return { groups: groups.map(([key, items]) => ({ heading: escapeMarkup(key), items })) };
    this.NuvLaunchAdaptor.launchNuvView({ ...MANAGE_CONTACTS });
    return undefined;
  };

  /** The member may have made a contact on the host's page meanwhile. After a failure the next tap asks once more. */
  private async askAgain(): Promise<ContactsByKey> {
    return (await this.EtransfersService.getContacts()).getContactsByFirstLetter();
  }
}
