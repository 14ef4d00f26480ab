import { Injectable, inject } from '@angular/core';
import { Modal, modalOpener } from '@common/modalOpener';
import { whileAlive } from '@common/nuvEvents';
import { Navigation } from '@navigation/navigation';
import { ListToPick, PickList } from '../directives/pickList';

/** Lets the member pick one item of a list that opens over the screen. The list goes with that screen, and at sign-out. */
@Injectable({ providedIn: 'root' })
export class ListPicker {
  private readonly openModal = modalOpener();
  private list?: Modal<unknown>;

  constructor() {
    inject(Navigation).router.transitionService.onSuccess({}, () => this.list?.close());
    whileAlive('NUV:logout', () => this.list?.close());
  }

  /** The very item that was tapped, or nothing when the list closed without a choice. */
  pick<T>(choice: ListToPick<T>): Promise<T | undefined> {
    this.list?.close();
    const list = this.openModal(PickList<T>, { choice });
    this.list = list;
    return list.answer.finally(() => this.forget(list));
  }

  /** A closed list would hold on to what was chosen, and to the screen below. */
  private forget(list: Modal<unknown>): void {
    if (this.list === list) this.list = undefined;
  }
}
