/*
 * Handles the settings around alerts: the agreement, the language, the nicknames of accounts and
 * the devices for push notices. Language, nicknames and registering a device first pass through
 * changeable, which refuses them unless the offer is full. Nicknames, language and the accepted
 * disclaimer go into the member's shared set-up, while push tokens are kept apart, by device.
 */
import { refusal } from '../../answer';
import { brands } from '../../brands';
import { HostFeature } from '../../feature';
import { kept } from '../../kept';
import { Member } from '../../members';
import { Query } from '../../method';
import { Visit } from '../../visit';
import { LANGUAGES, offer } from './offer';
import { SetUp, setUpOf } from './setUp';

const TOKEN_TYPES = new Map<unknown, string>([
  ['Android', 'GCM'],
  ['IPhone', 'APNS'],
]);

/** The push token of each of the member's devices. */
const tokensOf = kept<Member, Map<unknown, string>>(() => new Map());

export const preferences: HostFeature = {
  methods: {
    alertsAgreement: { get: (visit) => ({ alertsAgreement: agreement(visit) }) },
    acceptDisclaimer: {
      update: ({ member }) => {
        // Until this is set, adding a contact and adding or updating an alert are refused with
        // 403.
        setUpOf(member).isDisclaimerAccepted = true;
      },
    },
    language: { update: setLanguage },
    accountAlias: { update: setNickname },
    pushNotificationSettings: {
      // Reading is not refused under the plain offer; the client learns from isSupportedByCU that
      // push notices are missing. deviceToken is undefined for a device that is not registered.
      get: ({ member, bank }, { deviceId }) => ({
        isSupportedByCU: offer.of(bank) === 'full',
        isEnabledForMemberDevice: tokensOf(member).has(deviceId),
        deviceToken: tokensOf(member).get(deviceId),
      }),
      add: registerDevice,
      // void drops the boolean that delete returns, so the method answers nothing. Removing an
      // unknown device is no error.
      remove: ({ member }, { deviceId }) => void tokensOf(member).delete(deviceId),
    },
  },
};

/** Refuses where the credit union does not offer these settings. */
function changeable({ member, bank }: Visit): SetUp {
  // Runs before the caller changes anything, and returns the live set-up, so callers write
  // straight to it.
  if (offer.of(bank) !== 'full') throw refusal(403);
  return setUpOf(member);
}

function setLanguage(visit: Visit, { lang }: Query): void {
  const setUp = changeable(visit);
  if (!LANGUAGES.includes(String(lang))) throw refusal(400);
  setUp.lang = String(lang);
}

function setNickname(visit: Visit, query: Query): void {
  const { accountAliases } = changeable(visit);
  const alias = String(query['alias']);
  // The comparison is strict and aliasId is a number, so the request must send a number too.
  const account = accountAliases.find(({ aliasId }) => aliasId === query['aliasId']);
  if (!account) throw refusal(404);
  // One to five capitals or digits: 'CH1' passes, 'ch1' and 'SAVING' do not. 'ALL' may not be used
  // as a nickname.
  if (!/^[A-Z0-9]{1,5}$/.test(alias) || alias === 'ALL') throw refusal(400);
  // The account itself is left out, so saving its present nickname again is no conflict.
  if (accountAliases.some((other) => other !== account && other.alias === alias)) throw refusal(409);
  // The alerts that watch this account hold the same object and show the new nickname at once.
  account.alias = alias;
}

function registerDevice(visit: Visit, { deviceId, deviceType, deviceTokenType, deviceToken }: Query): void {
  changeable(visit);
  // An unknown device type gives undefined, which equals no string. The pair is therefore refused
  // even when both types are missing.
  const isKnownType = TOKEN_TYPES.get(deviceType) === String(deviceTokenType);
  if (!deviceId || !deviceToken || !isKnownType) throw refusal(400);
  // Registering a device again replaces its token. The id is kept as it came, so later lookups
  // must send it in the same type.
  tokensOf(visit.member).set(deviceId, String(deviceToken));
}

/**
 * The name is chosen in the visit's language first, then set into both texts, of which say returns
 * the matching one.
 */
function agreement({ brand, say }: Visit): string {
  const name = say(...brands[brand].name);
  return say(
    `<p>With alerts, <strong>${name}</strong> tells you about your accounts by email, text message or push notification.</p>
    <ol>
      <li>Alerts go to the contacts that you choose. Please keep them up to date.</li>
      <li>An alert may arrive late or not at all, and does not replace your statement.</li>
      <li>Email and text messages are not encrypted: whoever can open them can read your alerts.</li>
      <li>Your carrier may charge you for text messages.</li>
      <li>We never ask for your PAC in an alert.</li>
    </ol>
    <p>You can stop any alert at any time.</p>`,
    `<p>Grâce aux alertes, la <strong>${name}</strong> vous renseigne sur vos comptes par courriel, texto ou notification poussée.</p>
    <ol>
      <li>Les alertes sont envoyées aux contacts de votre choix. Veuillez les tenir à jour.</li>
      <li>Une alerte peut arriver en retard ou ne pas arriver, et ne remplace pas votre relevé.</li>
      <li>Les courriels et les textos ne sont pas chiffrés&nbsp;: quiconque peut les ouvrir peut lire vos alertes.</li>
      <li>Votre fournisseur peut vous facturer les textos.</li>
      <li>Nous ne demandons jamais votre CAP dans une alerte.</li>
    </ol>
    <p>Vous pouvez mettre fin à une alerte en tout temps.</p>`,
  );
}
