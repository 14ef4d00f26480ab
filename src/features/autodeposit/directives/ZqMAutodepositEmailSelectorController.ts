/*
 * Presents one registered address and turns the member's taps into two outputs, a move to another
 * account or a removal. It changes no registration itself but leaves that to whoever listens. Both
 * actions wait for a picker or a dialog, so each reads the registration before the wait and checks
 * that the screen is still there before it emits.
 */
import { Component, TemplateRef, inject, input, output } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { overlays } from '@common/overlays';
import { Properties } from '@common/properties';
import { NuvIcon } from '@core/directives/nuvIcon';
import { PickRowContext } from '@core/directives/pickList';
import { Dialogs } from '@core/services/dialogs';
import { ListPicker } from '@core/services/listPicker';
import {
  AccountRow,
  AutodepositRegistration,
  EtransfersAccount,
  accountGroups,
} from '@features/etransfers/nuv-EtransfersService';

/** One registered address. A tap lets the member move it to another account. */
@Component({
  selector: 'zq-m-autodeposit-email-selector',
  templateUrl: './html/ZqMAutodepositEmailSelector.html',
  styleUrl: './html/ZqMAutodepositEmailSelector.css',
  imports: [AccountRow, NuvIcon],
})
export class ZqMAutodepositEmailSelectorController {
  private readonly listPicker = inject(ListPicker);
  private readonly dialogs = inject(Dialogs);
  private readonly overlays = overlays();

  readonly registration = input.required<AutodepositRegistration>();
  readonly accounts = input.required<readonly EtransfersAccount[]>();
  readonly isDeleting = input.required<boolean>();
  readonly textProperties = input.required<Properties>();

  readonly onUpdate = output<{ registration: AutodepositRegistration; account: EtransfersAccount }>();
  /** Tells of a "No" too, with no registration. */
  readonly onDelete = output<AutodepositRegistration | undefined>();

  readonly onSelect = oneAtATime(async (row: TemplateRef<PickRowContext<EtransfersAccount>>) => {
    // Read once before the wait, so that the account chosen goes with the address tapped even if
    // the input changes meanwhile.
    const registration = this.registration();
    const account = await this.listPicker.pick({
      title: this.text('ToAccount'),
      items: { groups: accountGroups(this.accounts(), this.text('SelectRecipients.Modal.Membership.Label')) },
      chosen: this.accounts().find(({ accountId }) => accountId === registration.accountId),
      row,
      accepts: () => this.ask('Acknowledgement', 'AcknowledgementTitle'),
    });
    // No account means that nothing was picked. An Angular output throws when it emits after its
    // component is destroyed, and the wait may outlast the screen.
    if (account && !this.overlays.isScreenGone()) this.onUpdate.emit({ registration, account });
  });

  readonly onRemove = oneAtATime(async () => {
    const registration = this.registration();
    const isSure = await this.ask('AlertText', 'AlertTitle');
    if (!this.overlays.isScreenGone()) this.onDelete.emit(isSure ? registration : undefined);
  });

  text(name: string): string {
    return this.textProperties().get(`Autodeposit.${name}`);
  }

  private ask(question: string, title: string): Promise<boolean> {
    // "No" comes first, the same order as in the biometric pop-ups, where the second button is the
    // one that agrees.
    const buttons = [this.text('No'), this.text('Yes')];
    return this.dialogs.confirm(this.text(question), this.text(title), buttons);
  }
}
