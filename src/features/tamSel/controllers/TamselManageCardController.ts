import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { loadable } from '@common/loadable';
import { oneAtATime } from '@common/oneAtATime';
import { Properties } from '@common/properties';
import { tellItHasGone } from '@core/asItIsNow';
import { LockToggle } from '@core/directives/lockToggle';
import { NuvBar } from '@core/directives/nuvBar';
import { NuvUnanswered } from '@core/directives/nuvUnanswered';
import { RichText } from '@core/directives/richText';
import { ZqMaxLength } from '@core/directives/zqMaxLength';
import { FORM, editing } from '@core/forms';
import { Dialogs } from '@core/services/dialogs';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { Navigation } from '@navigation/navigation';
import { resolved } from '@navigation/resolved';
import { StateService } from '@uirouter/core';
import { NoRestrictedChars } from '../directives/noRestrictedChars';
import { TamselError, TamselFault } from '../directives/tamselError';
import { MaskPan } from '../filters/maskPan';
import { PanShorthand } from '../filters/panShorthand';
import { Card, CardSettings, LOCK_TYPES, Lock, LockType, differs, locksInForce, locksOf } from '../services/card';
import { loadingOverlay } from '../services/loadingOverlay';
import { TamselCardJsonService } from '../services/TamselCardJsonService';
import { TamselCardsService } from '../services/TamselCardsService';
import { TamselLockService } from '../services/TamselLockService';

const SWITCHES: Readonly<Record<LockType, { readonly id: string; readonly label: string }>> = {
  CRD: { id: 'globalLock', label: 'CardLock.Label' },
  ATM: { id: 'atmLock', label: 'BlockATM.Label' },
  POS: { id: 'posLock', label: 'BlockPOS.Label' },
  INT: { id: 'intLock', label: 'BlockINT.Label' },
};
/** What has become of a save that did not succeed; of one it is not known. */
type SaveFault = TamselFault | 'Unanswered';

const NO_SETTINGS: CardSettings = { nickname: '', locks: locksOf([]) };

/** The member renames one card, locks it as a whole, or blocks some of its uses. */
@Component({
  selector: 'nuv-tamsel-manage-card',
  templateUrl: '../html/manage-card.html',
  styleUrl: '../html/manage-card.css',
  // An entry is cleaned before it is measured: the two attributes act in this order.
  imports: [
    FORM,
    NoRestrictedChars,
    ZqMaxLength,
    LockToggle,
    NuvBar,
    NuvUnanswered,
    RichText,
    TamselError,
    MaskPan,
    PanShorthand,
  ],
})
export class TamselManageCardController {
  private readonly cardsService = inject(TamselCardsService);
  private readonly cardJsonService = inject(TamselCardJsonService);
  private readonly lockService = inject(TamselLockService);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly $state = inject(StateService);

  private readonly cardId = parseInt(resolved<string>('cardId'), 10);
  /** The address names a card by its place in the list from which the member has come, and that may have changed since. */
  private PAN = this.cardsService.cards().find(({ id }) => id === this.cardId)?.PAN;
  readonly texts = resolved<Properties>('_TextProperties');
  private readonly covered = loadingOverlay(this.texts);

  readonly opened = loadable(() => this.readCard(), {
    answered: (card) => card ?? this.leave(),
    mayChangeElsewhere: () => true,
  });
  /** The card as the host has it, also after a save that has failed. */
  readonly loaded = computed(() => this.asKept(this.opened.value()), { equal: haveSameSettings });
  /** The member edits a copy, so that no list shows what was never saved. */
  readonly settings = linkedSignal<CardSettings>(() => this.loaded() ?? NO_SETTINGS);
  readonly form = editing(this.settings, { nickname: [] });
  readonly fault = signal<SaveFault | undefined>(undefined);

  readonly lockTypes = LOCK_TYPES;
  readonly switches = SWITCHES;
  readonly isChanged = computed(() => {
    const loaded = this.loaded();
    return loaded !== undefined && differs(this.settings(), loaded);
  });

  readonly save = oneAtATime(async () => {
    const loaded = this.loaded();
    if (!loaded || !this.isChanged() || this.confirmCardLock.running()) return;
    this.fault.set(undefined);
    const card = { ...loaded, ...this.settings() };
    const fault = await this.send(this.cardJsonService.assembleCardJson(card, loaded));
    if (fault) return this.fail(fault);
    this.cardsService.updateCard(card);
    this.$state.go('app.tamsel');
  });

  private readonly confirmCardLock = oneAtATime(async (locked: boolean) => {
    const question = locked ? 'LockCard' : 'UnlockCard';
    const buttons = [this.texts.get('Cancel.Label'), this.texts.get('Confirm.Label')];
    const isSure = await this.dialogs.confirm(
      this.texts.get(`${question}.Message`),
      this.texts.get(`${question}.Title`),
      buttons,
    );
    if (!isSure) this.setLock('CRD', !locked);
  });

  constructor() {
    void this.opened.load();
  }

  /** The blocks of a locked card keep their values, but cannot be changed. */
  hasSwitch(type: LockType): boolean {
    return type === 'CRD' || !this.settings().locks.CRD.locked;
  }

  /** The member has turned a switch. While the question about the card lock is open, it springs back. */
  turn(type: LockType, { locked }: Lock): void {
    if (this.confirmCardLock.running()) return this.setLock(type, !locked);
    this.setLock(type, locked);
    // A card that is unlocked and has no blocks holds no surprise.
    if (type === 'CRD' && locksInForce(this.settings().locks).length) void this.confirmCardLock(locked);
  }

  private setLock(type: LockType, locked: boolean): void {
    this.settings.update((settings) => ({ ...settings, locks: { ...settings.locks, [type]: { locked } } }));
  }

  private async readCard(): Promise<Card | undefined> {
    const { data } = await this.cardsService.getCards();
    const card = data.find(({ id, PAN }) => (this.PAN ? PAN === this.PAN : id === this.cardId));
    this.PAN ??= card?.PAN;
    return card;
  }

  private async leave(): Promise<void> {
    await tellItHasGone(this.dialogs);
    await this.navigation.goBackTo('app.tamsel');
  }

  /** By its number, since a later list may have another order. */
  private asKept(card: Card | undefined): Card | undefined {
    const kept = this.cardsService.cards().filter(({ PAN }) => PAN === card?.PAN);
    return kept.find(({ id }) => id === card?.id) ?? kept.at(0) ?? card;
  }

  private async send(changes: string): Promise<SaveFault | undefined> {
    try {
      const results = await this.lockService.saveChanges(changes, this.texts.get('Loading.Label'));
      return results.some(({ resultStatus }) => resultStatus === 'fail') ? 'LockFailure' : undefined;
    } catch (failure) {
      return mayHaveActed(failure) ? 'Unanswered' : 'SaveChangesFailure';
    }
  }

  /** The host may have made some changes, or all and lost its answer. A card that it has unlocked must not show as locked. */
  private async fail(fault: SaveFault): Promise<void> {
    this.settings.set(this.loaded() ?? NO_SETTINGS);
    this.fault.set(fault);
    this.form.scrollToProblems();
    // Without an answer, the cards stay as they were last read.
    await this.covered(this.cardsService.getCards().catch(() => undefined));
  }
}

/** A read that brings nothing new leaves the member's edits alone. */
function haveSameSettings(one: Card | undefined, other: Card | undefined): boolean {
  return one && other ? !differs(one, other) : one === other;
}
