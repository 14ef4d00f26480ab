/*
 * Lets a device sign a member in without the PAC, by means of a key that is replaced at each use.
 * A correct PAC sent to touchID enrols the device and hands out a loginKey and an encryptedPac1;
 * biometricLogin wants both back, signs the member in and answers with a fresh pair through enrol.
 * Enrolments are held for each bank by device id, so a device belongs to one member at a time and
 * a new enrolment replaces the earlier one. Wrong PACs are counted for each member, whichever
 * device they come from.
 */
import { randomUUID } from 'node:crypto';
import { refusal } from '../answer';
import { Bank } from '../bank';
import { HostFeature } from '../feature';
import { kept } from '../kept';
import { Member } from '../members';
import { signIn } from '../signIn';
import { Visit } from '../visit';

interface Enrolment {
  readonly member: Member;
  /** Stands for the member's PAC on the device; a new one replaces it at every sign-in. */
  readonly encryptedPac1: string;
}

const WRONG_PACS = 3;

/** The devices on which a member signs in by fingerprint or face, by device id. */
const enrolments = kept<Bank, Map<unknown, Enrolment>>(() => new Map());
const wrongPacs = kept<Member, { count: number }>(() => ({ count: 0 }));

export const biometric: HostFeature = {
  methods: {
    biometricSettings: {
      // Before a sign-in the device's own member counts as the one asking, so the login page can
      // show the nickname. Once somebody else has signed in, the device is reported as not enabled
      // and the loginKey stays empty.
      get: ({ bank, signedIn }, { deviceId }) => {
        const enrolled = enrolments(bank).get(deviceId)?.member;
        const isOwn = enrolled !== undefined && (signedIn ?? enrolled) === enrolled;
        return {
          isSupportedByCU: true,
          isBiometricLoginEnabled: isOwn,
          loginKey: isOwn ? enrolled.number : '',
          nickname: (signedIn ?? enrolled)?.nickname ?? '',
        };
      },
    },
    biometricLogin: {
      add: (visit, { deviceId, loginKey, encryptedPac1 }) => {
        const enrolment = enrolments(visit.bank).get(deviceId);
        // An unknown device and a loginKey of another member get the same refusal; 401 is left for
        // an outdated encryptedPac1.
        if (!enrolment || enrolment.member.number !== loginKey) throw refusal(431);
        if (enrolment.encryptedPac1 !== encryptedPac1) throw refusal(401);
        signIn(visit, enrolment.member, 'MOBILEAPP');
        // The key just used stops working here, so the device must store the one in this answer
        // for its next sign-in.
        return enrol(visit, enrolment.member, deviceId);
      },
    },
    biometricUpdatePac: {
      update: (visit, { deviceId }) => {
        // A device without an enrolment gives undefined, which differs from the member and is
        // refused as well.
        if (enrolments(visit.bank).get(deviceId)?.member !== visit.member) throw refusal(431);
        return enrol(visit, visit.member, deviceId);
      },
    },
    touchID: {
      add: (visit, { pac, deviceId }) => {
        const wrong = wrongPacs(visit.member);
        if (pac !== visit.member.pac) {
          // Counts 1, 2, 0: the first two wrong PACs in a row answer 430, the third answers 433
          // and the count starts again.
          wrong.count = (wrong.count + 1) % WRONG_PACS;
          throw refusal(wrong.count ? 430 : 433);
        }
        wrong.count = 0;
        return enrol(visit, visit.member, deviceId);
      },
      update: ({ bank, member }, { deviceId }) => {
        // Deleting an unknown device id does nothing, so the answer is the same whether or not the
        // device was enrolled.
        enrolments(bank).delete(deviceId);
        return { loginKey: member.number };
      },
    },
  },
  texts: {
    BiometricLogin: {
      files: ['core/data/biometric-login-error', 'biometric/data/biometric-text'],
      own: ({ say }) => ({
        'BiometricLoginAgreement.Text': say(
          '<p>With Face/Touch ID you sign in on this device without typing your Personal Access Code (PAC).</p><ul><li>Everybody whose face or fingerprint is registered on this device can then open your accounts.</li><li>Keep the device locked, and tell us at once when you lose it.</li></ul>',
          '<p>Avec Face/Touch ID, vous vous connectez sur cet appareil sans entrer votre code d’accès personnel (CAP).</p><ul><li>Toute personne dont le visage ou l’empreinte est enregistré sur cet appareil peut alors ouvrir vos comptes.</li><li>Gardez l’appareil verrouillé et avisez-nous dès que vous le perdez.</li></ul>',
        ),
        'BiometricPACDescription.Text': say(
          '<p>Enter your PAC once. It is sent to us and not kept on this device.</p>',
          '<p>Entrez votre CAP une seule fois. Il nous est transmis et n’est pas conservé sur cet appareil.</p>',
        ),
      }),
    },
  },
};

function enrol({ bank }: Visit, member: Member, deviceId: unknown) {
  const encryptedPac1 = randomUUID();
  enrolments(bank).set(deviceId, { member, encryptedPac1 });
  return { loginKey: member.number, encryptedPac1 };
}
