/*
 * Reads the member's alert configuration from the host, keeps one copy of it, and derives the
 * contacts, nicknames, alert entries and figures that the screens show. A read goes through
 * refresh, which stores the answer with createAlerts if it is still current. Changes to alerts,
 * contacts, nicknames and the language go through change, which does not alter the copy but marks
 * it as behind. catchUp then reads again when the mark is set. Accepting the agreement is
 * different: it corrects the copy itself.
 */
import { Injectable, inject, signal } from '@angular/core';
import { answersInOrder } from '@common/answersInOrder';
import { asItCame } from '@common/asItCame';
import { Properties } from '@common/properties';
import { boolean, date, flag, lenient, record, rows, shownText, text } from '@common/shape';
import { memberComputed, memberValue } from '@common/signInPeriod';
import { mayHaveActed } from '@core/services/mayHaveActed';
import { MemberSdkAdapter } from '@core/services/memberSdkAdapter';
import { SdkWrites } from '@core/services/sdkAdapter';
import { UtilService } from '@core/services/utilService';
import { PASSCODE } from '../nuv-AlertsPasscode';
import { AlertEntry, alertEntries, countByStatus } from './alertEntries';
import { Contact, ContactMethods, ContactReference, contactsOf } from './contacts';
import { AccountAlias, AlertConfig, MemberConfig, memberConfig } from './memberConfig';
import { NicknameRow } from './nicknames';

const historyItem = record({ destination: shownText, creationDate: lenient(date), alertText: shownText });
const reminder = record({ message: shownText });
const pushSetting = record({ isSupportedByCU: flag, isEnabledForMemberDevice: flag, deviceToken: lenient(text) });

/**
 * The types are taken from the readers above, so a field added to a reader is in its type too.
 */
export type HistoryItem = ReturnType<typeof historyItem>;
export type Reminder = ReturnType<typeof reminder>;
export type PushSetting = ReturnType<typeof pushSetting>;

export interface AlertToSave {
  /** 0 for a new alert. */
  readonly alertConfigId: AlertConfig['alertConfigId'];
  readonly type: string;
  /**
   * The contacts go back as the records they were made from, not in the form in which the app
   * lists them.
   */
  readonly emails: readonly Contact['record'][];
  readonly phones: readonly Contact['record'][];
  readonly accountAliases: readonly AccountAlias[];
  readonly attributes: Readonly<Record<string, string | number>>;
}

export interface NewPhone {
  readonly number: string;
  readonly carrier: string | number;
}

export interface PushRegistration {
  readonly deviceId: string | undefined;
  readonly deviceType: 'Android' | 'IPhone';
  readonly deviceTokenType: 'GCM' | 'APNS';
  readonly deviceToken: string;
}

/** All that alerts ask of the host, and what their screens share. It is the member's, and goes at sign-out. */
@Injectable({ providedIn: 'root' })
export class ServiceAlert {
  private readonly $sdkAdapter = inject(MemberSdkAdapter);
  private readonly $utilService = inject(UtilService);

  /**
   * The texts may be set before or after the configuration arrives, since alertData is worked out
   * again when either of them changes.
   */
  private readonly labels = signal<Properties | undefined>(undefined);
  /**
   * The one source of the computed values below. createAlerts replaces it whole, and
   * acceptDisclaimer replaces a single flag in it.
   */
  private readonly configuration = memberValue<MemberConfig | undefined>(undefined);
  /**
   * Tells whether an answer may still be kept. ask is called before a read, and changed makes the
   * reads that are under way too old to keep.
   */
  private readonly order = answersInOrder();
  /** The host has changed something since, or may have: an answer got lost. */
  private readonly isBehind = memberValue(false);

  readonly alertsConfig = memberComputed(() => this.configuration()?.alertsConfig);
  readonly brandConfig = memberComputed(() => this.configuration()?.brandConfig);
  readonly alertGroups = memberComputed(() => this.configuration()?.alertGroups ?? []);
  readonly nicknames = memberComputed(() => this.alertsConfig()?.accountAliases ?? []);
  /**
   * Before the first read there are two empty lists here, so contacts is an empty list and not
   * undefined.
   */
  readonly contactMethods = memberComputed((): ContactMethods => this.alertsConfig() ?? { emails: [], phones: [] });
  readonly contacts = memberComputed(() => contactsOf(this.contactMethods()));
  /** Where the credit union's limit is not known, the host has the last word. */
  readonly showAddContactLink = memberComputed(() => {
    // Before the configuration is known the limit is 0, and 0 < 0 hides the link. A configuration
    // without a limit gives Infinity, which shows it. With a limit of 3, the link is there at two
    // contacts and goes at the third.
    const { maxNumContacts = Infinity } = this.brandConfig() ?? { maxNumContacts: 0 };
    return this.contacts().length < maxNumContacts;
  });
  readonly alertData = memberComputed(() => {
    const configuration = this.configuration();
    return configuration ? alertEntries(configuration, this.labels()) : [];
  });
  readonly stats = memberComputed(() => countByStatus(this.alertData()));

  /** Absent until the host has been heard, which is not the same as empty. */
  readonly historyItems = memberValue<readonly HistoryItem[] | undefined>(undefined);
  readonly urgentRemindersData = memberValue<readonly Reminder[] | undefined>(undefined);
  readonly financialRemindersData = memberValue<readonly Reminder[] | undefined>(undefined);

  readonly selectedNickname = memberValue<NicknameRow | undefined>(undefined);

  setLabels(texts: Properties): void {
    this.labels.set(texts);
  }

  createAlerts(configuration: MemberConfig): void {
    this.configuration.set(configuration);
    // What is kept now holds the earlier changes, so catchUp has nothing to do until the next one.
    this.isBehind.set(false);
  }

  /** Reads the configuration again, and keeps it unless a newer one or a change has come first. After a failure the former one stays. */
  async refresh(): Promise<MemberConfig> {
    // Has to be asked before the request goes out, or a change made while the host is answering
    // would go unnoticed.
    const isNewest = this.order.ask();
    const configuration = await this.getData();
    // Suppose read A starts, then read B, and B answers first. B is kept, and A is passed over
    // when it arrives, though A's caller still gets it as the result. If a change came in between,
    // isBehind stays true and the next catchUp reads again.
    if (isNewest()) this.createAlerts(configuration);
    return configuration;
  }

  /** Comes before whatever is added, so that a second try adds nothing twice. */
  async catchUp(): Promise<void> {
    if (this.isBehind()) await this.refresh();
  }

  getAlertByTypeName(typeName: string): AlertEntry | undefined {
    // Where entries share a type name, the last one in alertData is taken. Without a match the
    // result is undefined.
    return this.alertData().findLast(({ alertTypeName }) => alertTypeName === typeName);
  }

  /** First the empty choice, then the credit union's carriers that have a name. */
  getPhoneCarriers(texts: Properties): { name: string; value: NewPhone['carrier'] }[] {
    const none = { name: texts.getText('AddContact.ContactMethod.Carrier.Item.Select.Label'), value: '' };
    const codes = this.brandConfig()?.phoneCarrierCodes ?? [];
    const carriers = codes.map((value) => ({ name: texts.getText(`Global.carrier.${value}`), value }));
    // A carrier whose text is empty is left out, so codes 113 and 999 with an empty text for 999
    // give the empty choice and 113. Before the configuration is read, the empty choice stands
    // alone.
    return [none, ...carriers.filter(({ name }) => name)];
  }

  /**
   * Reads and converts, but keeps nothing. To have the answer kept, call refresh.
   */
  getData(): Promise<MemberConfig> {
    return this.$sdkAdapter.callSDKGet('memberConfig').then(memberConfig);
  }

  /**
   * Hands the rows to the caller and leaves historyItems as it is. The two reminder reads below
   * treat their own values the same way.
   */
  getHistoryData(): Promise<HistoryItem[]> {
    return this.$sdkAdapter.callSDKGet('history').then(rows(historyItem));
  }

  getUrgentReminders(): Promise<Reminder[]> {
    return this.$sdkAdapter.callSDKGet('urgentMessages').then(rows(reminder));
  }

  getFinancialReminders(): Promise<Reminder[]> {
    return this.$sdkAdapter.callSDKGet('financialReminders').then(rows(reminder));
  }

  /**
   * A repeated post could add a second alert. If the answer to the first got lost, change has
   * marked the configuration as behind, and catchUp can fetch what the host really has before the
   * next try.
   */
  addAlert(alert: AlertToSave): Promise<unknown> {
    return this.change((sdk) => sdk.callSDKPost('alertConfig', { query: asItCame(alert) }));
  }

  updateAlert(alert: AlertToSave): Promise<unknown> {
    return this.change((sdk) => sdk.callSDKUpdate('alertConfig', { query: asItCame(alert) }));
  }

  deleteAlert({ alertConfigId }: Pick<AlertToSave, 'alertConfigId'>): Promise<unknown> {
    return this.change((sdk) => sdk.callSDKDelete('alertConfig', { query: { alertConfigId } }));
  }

  addContactEmail(query: { email: string }): Promise<unknown> {
    return this.change((sdk) => sdk.callSDKPost('email', { query }));
  }

  addContactPhone(phone: NewPhone, passcode?: string): Promise<unknown> {
    // Without a passcode the field is left out of the query altogether. An empty string is not
    // undefined and would be sent.
    const query = passcode === undefined ? phone : { ...phone, [PASSCODE.field]: passcode };
    return this.change((sdk) => sdk.callSDKPost('phone', { query }));
  }

  deleteContact(contact: ContactReference): Promise<unknown> {
    const method = contact.type === 'Email' ? 'email' : 'phone';
    return this.change((sdk) => sdk.callSDKDelete(method, { query: idOf(contact) }));
  }

  /** `enabled` is the state that is wanted. */
  enableOrDisableContact(contact: ContactReference): Promise<unknown> {
    // Puts the method's name together from the wanted state and the type: a phone with enabled
    // false gives "disablePhone". The values of type are therefore part of the host's method names
    // and cannot be renamed alone.
    const method = `${contact.enabled ? 'enable' : 'disable'}${contact.type}`;
    return this.change((sdk) => sdk.callSDKUpdate(method, { query: idOf(contact) }));
  }

  /**
   * A question changes nothing in the configuration, so it goes to the adapter directly and not
   * through change.
   */
  checkPasscode(number: string): Promise<{ isPasscodeRequired: boolean }> {
    const answer = record({ isPasscodeRequired: boolean });
    return this.$sdkAdapter.callSDKGet('isPasscodeRequired', { query: { number } }).then(answer);
  }

  /** The host texts a passcode to the phone. The app never learns it. */
  getPasscode(query: NewPhone): Promise<unknown> {
    return this.$sdkAdapter.callSDKGet('passcode', { query });
  }

  updateNickname(query: { aliasId: AccountAlias['aliasId']; alias: string }): Promise<unknown> {
    return this.change((sdk) => sdk.callSDKUpdate('accountAlias', { query }));
  }

  updateLanguage(query: { lang: string }): Promise<unknown> {
    return this.change((sdk) => sdk.callSDKUpdate('language', { query }));
  }

  /** Markup. */
  async getAgreementText(): Promise<string> {
    const agreement = record({ alertsAgreement: shownText });
    return agreement(await this.$sdkAdapter.callSDKGet('alertsAgreement')).alertsAgreement;
  }

  /** The kept configuration follows at once, or the screen that waits would send the member to the agreement again. */
  async acceptDisclaimer(): Promise<void> {
    // The flag below is set only once the host has answered. If this call fails, the error goes to
    // the caller and the kept configuration still says what it said before.
    await this.$sdkAdapter.repeatable.callSDKUpdate('acceptDisclaimer');
    // A read that began before the acceptance could still answer that the agreement is not
    // accepted. This keeps such an answer from overwriting the flag set below.
    this.order.changed();
    // Before the first read there is nothing to correct, and the value stays undefined. Otherwise
    // new objects are made on both levels, so that the computed values notice the change.
    this.configuration.update(
      (kept) => kept && { ...kept, alertsConfig: { ...kept.alertsConfig, isDisclaimerAccepted: true } },
    );
  }

  getPushNotificationSetting(): Promise<PushSetting> {
    return this.$sdkAdapter.callSDKGet('pushNotificationSettings', { query: this.thisDevice() }).then(pushSetting);
  }

  /**
   * The push settings are not part of the kept configuration, so writing or deleting them does not
   * mark it as behind.
   */
  postPushNotificationSetting(query: PushRegistration): Promise<unknown> {
    return this.$sdkAdapter.repeatable.callSDKPost('pushNotificationSettings', { query });
  }

  deletePushNotificationSetting(): Promise<unknown> {
    return this.$sdkAdapter.repeatable.callSDKDelete('pushNotificationSettings', { query: this.thisDevice() });
  }

  /** Whether alerts reach this device as push notices. */
  async isPushOn(): Promise<boolean> {
    // Both flags are needed: the credit union has to offer push notices and this device has to
    // have them on. A failed read rejects and does not count as off.
    const { isSupportedByCU, isEnabledForMemberDevice } = await this.getPushNotificationSetting();
    return isSupportedByCU && isEnabledForMemberDevice;
  }

  /** What is kept lacks the change until the next read, and so does an answer that is under way. */
  private async change(send: (sdk: SdkWrites) => Promise<unknown>): Promise<unknown> {
    // Two steps that belong together: changed rules out the reads under way, which may have been
    // answered before the change, and isBehind makes the next catchUp read anew.
    const fallBehind = (): void => {
      this.order.changed();
      this.isBehind.set(true);
    };
    try {
      const answer = await send(this.$sdkAdapter.repeatable);
      // Runs only after the host has answered, so a read that started while the change was being
      // sent is ruled out as well.
      fallBehind();
      return answer;
    } catch (failure) {
      // A plain refusal changed nothing, so the kept configuration still holds. A lost answer
      // leaves that open and is treated like a change.
      if (mayHaveActed(failure)) fallBehind();
      // The failure is passed on in both cases, since the caller has to tell the member.
      throw failure;
    }
  }

  private thisDevice(): Pick<PushRegistration, 'deviceId'> {
    return { deviceId: this.$utilService.getDeviceID() };
  }
}

/**
 * An address and a phone can have the same id, such as 3, so the key has to say which of the two
 * is meant.
 */
function idOf({ type, id }: ContactReference): { emailId: number } | { phoneId: number } {
  return type === 'Email' ? { emailId: id } : { phoneId: id };
}
