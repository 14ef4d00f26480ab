/*
 * Takes the nickname row chosen on the list, lets the member change its title, and sends the
 * result to the service. A save passes three gates in order: a change since the last try, the
 * local validation, then the server. A refusal at either of the last two ends as one message on
 * the field. Success goes back to the list with a flag for its message.
 */
import { Component, computed, signal } from '@angular/core';
import { oneAtATime } from '@common/oneAtATime';
import { plainText } from '@common/plainText';
import { NuvBar } from '@core/directives/nuvBar';
import { REVIEW } from '@core/directives/nuvReview';
import { ZqMErrorMessage } from '@core/directives/zqMErrorMessage';
import { ZqMStdBtn } from '@core/directives/zqMStdBtn';
import { FORM, complaints, editing } from '@core/forms';
import { needs } from '@navigation/needs';
import { NicknameRow, nicknameRow } from '../services/nicknames';
import { NicknameFault, validateNickname } from '../services/validation';
import { AlertsScreen } from './AlertsScreen';

const LIST = 'app.alerts_view_nicknames';
/**
 * The record type makes the compiler ask for a text key for each fault that the validation can
 * name.
 */
const FAULTS: Record<NicknameFault, string> = {
  required: 'EditNickName.Error.Required',
  invalid: 'EditNickName.Error.Invalid',
  all: 'EditNickName.Error.All.Text',
  duplicated: 'EditNickName.Error.Unique.Text',
};

/** The member gives one account another short name. */
@Component({
  selector: 'nuv-alerts-edit-nickname',
  templateUrl: '../html/alerts-edit-nickname.html',
  imports: [FORM, NuvBar, REVIEW, ZqMErrorMessage, ZqMStdBtn],
})
export class AlertsEditNicknameController extends AlertsScreen {
  readonly plainText = plainText;
  readonly chosen = this.$serviceAlert.selectedNickname();

  /**
   * Fields are set before the constructor body reaches its check, so a missing row has to give an
   * empty text here instead of throwing.
   */
  private readonly entry = signal({ nickname: this.chosen?.title ?? '' });
  /** The entry at opening, or at the last Save. Any change of the field makes another one. */
  private readonly lastTried = signal(this.entry());

  readonly form = editing(this.entry, { nickname: [] });
  /**
   * Compares references, not letters: typing a letter and deleting it again still counts as a
   * change.
   */
  readonly canSave = computed(() => this.entry() !== this.lastTried());
  readonly problems = complaints<{ field: 'nickname'; message: string }>(this.entry);

  readonly saveNickname = oneAtATime(async (chosen: NicknameRow) => {
    if (!this.canSave()) return;
    // Set before the validation, so an entry that was refused or failed cannot be sent again until
    // the field changes.
    this.lastTried.set(this.entry());
    this.problems.set([]);
    // " my car " becomes "MY CAR", and that form is both validated and sent.
    const alias = this.entry().nickname.trim().toUpperCase();
    const check = validateNickname(alias, chosen.title, this.$serviceAlert.nicknames().map(nicknameRow));
    if (!check.valid) return this.objectTo(FAULTS[check.errorType]);
    try {
      await this.$serviceAlert.updateNickname({ aliasId: chosen.id, alias });
      await this.$serviceAlert.refresh();
      this.$state.go(LIST, { showMsg: true });
    } catch {
      this.objectTo('EditNickName.Error.Server.Text');
    }
  });

  constructor() {
    super();
    needs(() => this.chosen, LIST);
  }

  private objectTo(key: string): void {
    this.problems.set([{ field: 'nickname', message: this.text(key) }]);
  }
}
