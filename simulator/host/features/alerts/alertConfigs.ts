/*
 * Reads and changes the alerts that a member has set up. Adding and updating both send the request
 * through accepted, which checks it against the catalogue and the member's own contacts and
 * accounts, then builds the alert to store. The alerts live in the member's set-up, which the
 * contact methods share. The memberConfig answer combines that set-up with the limits of the brand
 * and the types on offer.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { Member } from '../../members';
import { Query } from '../../method';
import { nextId } from '../../nextId';
import { AttributeKey, alertGroupsOf, watchable } from './catalogue';
import { CARRIERS, LANGUAGES, offer } from './offer';
import { AlertConfig, MAX_CONTACTS, setUpOf } from './setUp';

export const alertConfigs: HostFeature = {
  methods: {
    memberConfig: {
      get: ({ member, bank }) => ({
        alertsConfig: { ...setUpOf(member), isKVRTUser: member.business },
        brandConfig: {
          maxNumContacts: MAX_CONTACTS,
          phoneCarrierCodes: CARRIERS,
          supportedLanguages: LANGUAGES,
          canSetLanguage: offer.of(bank) === 'full',
          canSetAccountAlias: offer.of(bank) === 'full',
        },
        alertGroups: alertGroupsOf(member),
      }),
    },
    alertConfig: {
      add: ({ member }, query) => {
        const { alertConfigs } = setUpOf(member);
        // A new alert must carry the number 0 as its id; the host gives the real one.
        if (query['alertConfigId'] !== 0) throw refusal(400);
        // A member has at most one alert of a type. Since update refuses a change of type, this
        // check is enough to keep it so.
        if (alertConfigs.some(({ type }) => type === query['type'])) throw refusal(409);
        // accepted runs before push, so a refusal leaves the list as it was.
        alertConfigs.push(accepted(member, query, nextId(alertConfigs.map(({ alertConfigId }) => alertConfigId))));
      },
      update: ({ member }, query) => {
        const { alertConfigs } = setUpOf(member);
        const former = savedAlert(member, query);
        if (former.type !== query['type']) throw refusal(400);
        // The alert keeps its id and its place in the list.
        alertConfigs[alertConfigs.indexOf(former)] = accepted(member, query, former.alertConfigId);
      },
      remove: ({ member }, query) => {
        const { alertConfigs } = setUpOf(member);
        // savedAlert throws 404 for an unknown id before splice runs. Without that, indexOf would
        // give -1 and splice would take away the last alert.
        alertConfigs.splice(alertConfigs.indexOf(savedAlert(member, query)), 1);
      },
    },
  },
  scenarios: { alerts: offer },
};

function savedAlert(member: Member, query: Query): AlertConfig {
  // A missing id becomes NaN, which equals no saved id and so ends in 404.
  const wanted = Number(query['alertConfigId']);
  const saved = setUpOf(member).alertConfigs.find(({ alertConfigId }) => alertConfigId === wanted);
  if (!saved) throw refusal(404);
  return saved;
}

/** The alert that a request describes, unless the host refuses it. */
function accepted(member: Member, query: Query, alertConfigId: number): AlertConfig {
  const { emails, phones, isDisclaimerAccepted } = setUpOf(member);
  if (!isDisclaimerAccepted) throw refusal(403);
  const offered = alertGroupsOf(member).flatMap(({ alertTypeInfos }) => alertTypeInfos);
  const info = offered.find(({ alertType }) => alertType.typeName === query['type']);
  if (!info) throw refusal(400);

  // Narrowed to the categories of the type: a loan given for BALANCE_BELOW is refused, as that
  // type watches chequing and savings.
  const accountAliases = named(query['accountAliases'], watchable(info), 'aliasId');
  const attributes = { ...(query['attributes'] as Query) };
  const isComplete = info.alertTypeAttributeKeys.every((key) => fits(attributes[key.keyName], key));
  // A type that watches accounts needs at least one of them.
  if (!isComplete || (info.allowedAccounts.length && !accountAliases.length)) throw refusal(400);
  return {
    alertConfigId,
    type: info.alertType.typeName,
    emails: named(query['emails'], emails, 'emailId'),
    phones: named(query['phones'], phones, 'phoneId'),
    accountAliases,
    attributes,
  };
}

/** The member's own records that a request lists. One that is not theirs, or has a field unknown here, is refused. */
function named<T extends object>(given: unknown, own: readonly T[], id: keyof T & string): T[] {
  if (!Array.isArray(given)) throw refusal(400);
  return given.map((record: Query) => {
    // The member's own object is returned, not the copy in the request, so that the alert follows
    // later changes to the contact or nickname.
    const found = own.find((one) => one[id] === record[id]);
    if (!found || Object.keys(record).some((field) => !(field in found))) throw refusal(400);
    return found;
  });
}

function fits(value: unknown, { keyName, optionValues, minValue = -Infinity }: AttributeKey): boolean {
  // A missing amount becomes NaN, which fails the comparison even against -Infinity. '500' is read
  // as 500.
  if (keyName === 'AMOUNT_LIMIT') return Number(value) >= minValue;
  // 'CHEQUES,OTHER' is checked as two options, and a single unknown one fails the whole value.
  const chosen = keyName === 'TRANSACTION_TYPE' ? String(value).split(',') : [String(value)];
  return chosen.every((option) => optionValues.includes(option));
}
